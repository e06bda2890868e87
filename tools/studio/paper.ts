import { Box3, DirectionalLight, HemisphereLight, Mesh, type Object3D, Vector3 } from 'three';
import { buildStage } from '../../preview/stage';

export const stage = buildStage();
stage.renderer.setPixelRatio(1);

/** A sheet of square photographs. */
export function sheet(columns: number, rows: number, cell: number) {
  const canvas = document.createElement('canvas');
  canvas.width = columns * cell;
  canvas.height = rows * cell;
  const pen = canvas.getContext('2d')!;
  pen.fillStyle = '#E9EEF6';
  pen.fillRect(0, 0, canvas.width, canvas.height);
  pen.fillStyle = '#26324A';
  pen.font = '16px sans-serif';
  stage.renderer.setSize(cell, cell);
  return {
    /** Draws the scene into the next place of a row. */
    take(column: number, row: number, title = '') {
      stage.renderer.render(stage.scene, stage.camera);
      pen.drawImage(stage.renderer.domElement, column * cell, row * cell);
      pen.fillText(title, column * cell + 6, row * cell + 18);
    },
    picture: () => canvas.toDataURL('image/png'),
  };
}

export function look(from: Vector3, at: Vector3, fov: number): void {
  stage.camera.fov = fov;
  stage.camera.position.copy(from);
  stage.camera.lookAt(at);
  stage.camera.updateProjectionMatrix();
}

/** Degrees the camera must open to show `reach` to each side of a point at a distance. */
export const opening = (reach: number, distance: number) => (Math.atan(reach / distance) * 360) / Math.PI;

const FAR = 12;

/** Looks at a thing from a direction, so close that it fills the picture but for a margin. */
export function closeIn(thing: Object3D, direction: Vector3, margin: number): void {
  thing.updateMatrixWorld(true);
  const middle = new Box3().setFromObject(thing, true).getCenter(new Vector3());
  const from = direction.clone().normalize().multiplyScalar(FAR).add(middle);
  look(from, middle, 10);
  stage.camera.updateMatrixWorld(true);
  let reach = 0;
  const corner = new Vector3();
  thing.traverse(node => {
    if (!(node instanceof Mesh)) return;
    // Corners that no triangle uses belong to what is not shown.
    const corners: Iterable<number> =
      node.geometry.index?.array ?? Array(node.geometry.getAttribute('position').count).keys();
    for (const i of new Set(corners)) {
      node.getVertexPosition(i, corner).applyMatrix4(node.matrixWorld).project(stage.camera);
      reach = Math.max(reach, Math.abs(corner.x), Math.abs(corner.y));
    }
  });
  look(from, middle, opening(Math.tan((5 * Math.PI) / 180) * reach * margin, 1));
}

/** A square photograph of the scene without the podium, on nothing and before nothing. */
export function photograph(side: number): string {
  stage.podium.visible = false;
  stage.renderer.setSize(side, side);
  stage.renderer.render(stage.scene, stage.camera);
  stage.podium.visible = true;
  return stage.renderer.domElement.toDataURL('image/png');
}

const VIEWS = {
  whole: { height: 0.95, fov: 22 },
  head: { height: 1.5, fov: 14 },
  torso: { height: 0.95, fov: 9 },
  feet: { height: 0.25, fov: 10 },
} as const;
export type View = keyof typeof VIEWS;

/** Looks at the hero on the podium from half right before him, or from behind. */
export function lookAtHero(view: View, behind: boolean, size = 1): void {
  const { height, fov } = VIEWS[view];
  const from = behind ? new Vector3(-2.4, height + 0.4, -5.2) : new Vector3(1.8, height + 0.4, 5.4);
  look(from.multiplyScalar(size), new Vector3(0, height * size, 0), fov);
}

export function lightAsInTheWorld(): void {
  stage.renderer.toneMappingExposure = 1.5;
  for (const light of stage.scene.children) {
    if (light instanceof DirectionalLight) light.intensity = 1.6;
    if (light instanceof HemisphereLight) light.intensity = 0.9;
  }
}
