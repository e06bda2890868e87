import {
  CylinderGeometry,
  DirectionalLight,
  HemisphereLight,
  LinearToneMapping,
  Mesh,
  MeshToonMaterial,
  PerspectiveCamera,
  Scene,
  WebGLRenderer,
} from 'three';

export interface Stage {
  renderer: WebGLRenderer;
  scene: Scene;
  camera: PerspectiveCamera;
  podium: Mesh;
  /** Takes on a size in layout pixels. */
  fit(width: number, height: number): void;
}

/** Brings a fully lit surface to its own colour, no darker and not washed out. */
const EXPOSURE = 1.9;

/** The lit podium that heroes are shown on, on a clear ground. */
export function buildStage(): Stage {
  const renderer = new WebGLRenderer({ antialias: true, alpha: true });
  renderer.setClearColor(0, 0);
  renderer.setPixelRatio(Math.min(devicePixelRatio, 2));
  renderer.shadowMap.enabled = true;
  renderer.toneMapping = LinearToneMapping;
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
  return {
    renderer,
    scene,
    camera,
    podium,
    fit(width, height) {
      renderer.setSize(width, height);
      camera.aspect = width / height;
      camera.position.set(0, 1.25, 5.6);
      camera.lookAt(0, 0.85, 0);
      camera.updateProjectionMatrix();
    },
  };
}
