import {
  Box3,
  CustomToneMapping,
  CylinderGeometry,
  DirectionalLight,
  HemisphereLight,
  Mesh,
  MeshToonMaterial,
  type Object3D,
  PerspectiveCamera,
  Scene,
  WebGLRenderer,
} from 'three';
import { defineTone } from '../world/core/tone';

interface Stage {
  renderer: WebGLRenderer;
  scene: Scene;
  camera: PerspectiveCamera;
  podium: Mesh;
  /** Takes on a size in layout pixels. */
  fit(width: number, height: number): void;
  /** Steps back from a hero who would not fit into the picture. */
  makeRoomFor(hero: Object3D): void;
}

/** Brings a fully lit surface to its own colour, no darker and not washed out. */
const EXPOSURE = 2.4;

/** Up to this height heroes stand in the picture; long ears need more room. */
const HEADROOM = 2.2;
const VIEW = { eye: 1.25, middle: 0.85, distance: 5.6, half: 1.4 };

function openRenderer(): WebGLRenderer {
  try {
    return new WebGLRenderer({ antialias: true, alpha: true });
  } catch (cause) {
    throw new Error('Героя не видно: 3D здесь не работает.', { cause });
  }
}

/** The lit podium that heroes are shown on, on a clear ground. */
export function buildStage(): Stage {
  const renderer = openRenderer();
  renderer.setClearColor(0, 0);
  renderer.setPixelRatio(Math.min(devicePixelRatio, 2));
  renderer.shadowMap.enabled = true;
  defineTone();
  renderer.toneMapping = CustomToneMapping;
  renderer.toneMappingExposure = EXPOSURE;

  const scene = new Scene();
  const sun = new DirectionalLight('#FFF4DC', 0.9);
  sun.position.set(2, 5, 4);
  sun.castShadow = true;
  sun.shadow.mapSize.set(1024, 1024);
  Object.assign(sun.shadow.camera, { left: -2, right: 2, top: 3, bottom: -1 });
  const podium = new Mesh(
    new CylinderGeometry(0.95, 1, 0.12, 40),
    new MeshToonMaterial({ color: '#FFE9A8' }),
  );
  podium.position.y = -0.06;
  podium.receiveShadow = true;
  scene.add(new HemisphereLight('#F2F8FF', '#9AB88A', 0.85), sun, podium);

  const camera = new PerspectiveCamera(28, 1, 0.1, 50);
  let extra = 0;
  const aim = () => {
    const { eye, middle, distance, half } = VIEW;
    camera.position.set(0, eye + extra / 2, distance * (1 + extra / 2 / half));
    camera.lookAt(0, middle + extra / 2, 0);
    camera.updateProjectionMatrix();
  };
  return {
    renderer,
    scene,
    camera,
    podium,
    fit(width, height) {
      renderer.setSize(width, height);
      camera.aspect = width / height;
      aim();
    },
    makeRoomFor(hero) {
      extra = Math.max(0, new Box3().setFromObject(hero).max.y - HEADROOM);
      aim();
    },
  };
}
