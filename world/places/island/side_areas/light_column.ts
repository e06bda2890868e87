import { CylinderGeometry, DoubleSide, Mesh, MeshBasicMaterial } from 'three';

interface Column {
  color: string;
  opacity: number;
  /** Radius at the top and at the bottom. */
  top: number;
  bottom: number;
  height: number;
}

/** A standing ray of light, soft at its sides and ends. It shows over water too. */
export function lightColumn({ color, opacity, top, bottom, height }: Column): Mesh {
  const material = new MeshBasicMaterial({
    color,
    opacity,
    transparent: true,
    depthWrite: false,
    side: DoubleSide,
    toneMapped: false,
  });
  material.onBeforeCompile = shader => {
    shader.vertexShader =
      `varying vec3 side;\nvarying vec3 sight;\nvarying float rise;\n${shader.vertexShader}`.replace(
        '#include <project_vertex>',
        `#include <project_vertex>
      side = normalMatrix * normal;
      sight = mvPosition.xyz;
      rise = uv.y;`,
      );
    shader.fragmentShader =
      `varying vec3 side;\nvarying vec3 sight;\nvarying float rise;\n${shader.fragmentShader}`.replace(
        '#include <map_fragment>',
        `diffuseColor.a *= pow(abs(dot(normalize(side), normalize(sight))), 1.5)
          * smoothstep(0.0, 0.15, rise) * smoothstep(1.0, 0.85, rise);`,
      );
  };
  const column = new Mesh(new CylinderGeometry(top, bottom, height, 32, 1, true), material);
  column.renderOrder = 1;
  return column;
}
