/*
 * Builds a flat pane whose basic material gets extra shader text: the vertex part lengthens the
 * pane and the fragment part whitens its colour along a turning spiral.
 */
import { type ColorRepresentation, DoubleSide, Mesh, MeshBasicMaterial, PlaneGeometry } from 'three';
import { waterTime } from '../drawing/materials';

/** The glass of a portal, 1 by 3 units: light that turns slowly and flows down to the threshold. */
export function makePortalGlass(color: ColorRepresentation): Mesh<PlaneGeometry, MeshBasicMaterial> {
  const material = new MeshBasicMaterial({
    color,
    transparent: true,
    opacity: 0.75,
    side: DoubleSide,
    forceSinglePass: true,
    toneMapped: false,
  });
  material.onBeforeCompile = shader => {
    // The uniform object is shared, not its number, so panes follow the clock without another
    // compile.
    shader.uniforms.waterTime = waterTime;
    // The lower corners sink from y -1.5 to -2, while `spot` keeps the unmoved place.
    shader.vertexShader = `varying vec2 spot;\n${shader.vertexShader}`.replace(
      '#include <begin_vertex>',
      `#include <begin_vertex>
      spot = position.xy;
      if (position.y < 0.0) transformed.y -= 0.5;`,
    );
    // Doubling the angle gives two arms and hides the seam of atan, where the jump becomes two
    // whole turns.
    shader.fragmentShader = `uniform float waterTime;\nvarying vec2 spot;\n${shader.fragmentShader}`.replace(
      '#include <map_fragment>',
      `vec2 arm = vec2(2.0 * spot.x, 0.75 * spot.y);
        float turn = 2.0 * atan(arm.y, arm.x) + 7.0 * length(arm) - 1.6 * waterTime;
        float glow = 0.45 * smoothstep(0.1, 1.0, sin(turn)) + 0.5 * exp(-5.0 * dot(arm, arm));
        diffuseColor.rgb = mix(diffuseColor.rgb, vec3(1.0), min(glow, 0.75));`,
    );
  };
  return new Mesh(new PlaneGeometry(1, 3), material);
}
