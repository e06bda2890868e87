// How to add a creature
//
// 1. Write a record in the file of its family, `models/FAMILY.ts`, or in a new file there: every file exports its
//    `CREATURES`, and all files are found by themselves. Nobody needs to touch a file of another family.
// 2. Choose how it moves from `plans/`, and give the places of its joints. Bones with a left and a right end in L and
//    R; what is made for the left side (x above 0: the creature looks along z, and y is up) is mirrored by `pair` for
//    soft forms and `both` for crisp parts. Ears, tails and leaves are `dangling` bones.
// 3. Build the body from soft forms (`shapes.ts`), paint belly, socks and spots with `marks`, and add eyes, nose, mouth,
//    horns and hats as `parts` (`parts.ts`). Parts land on the skin by themselves: a place close to it will do.
//    The lowest point stands at y 0.
// 4. Look: `npx tsx tools/photograph_creatures.ts NAME`. When it is good, `npx tsx tools/make_creatures.ts` writes the
//    data, and `npx vitest run tools/creatures` holds it to what the world counts on.
//
// Names that begin with A_ have their colours in the corners; all others have them in a small picture, whose hues the
// world can turn. A model may take some 60 KB: `triangles` says how fine the soft skin is.

import { paint } from './borders';
import { type Corner, type Facet, lightFrom } from './facets';
import type { Point } from './geometry';
import { type GltfDocument, writeGltf } from './gltf';
import type { Plan } from './motion';
import type { Part } from './parts';
import type { Shape } from './shapes';
import { simplify } from './simplify';
import { boneShares, type Mark, type Skin, skinOf } from './skin';
import { layNet } from './surface_nets';

interface Body {
  /** Soft forms that flow together. */
  shapes: readonly Shape[];
  /** Paint over the forms' own colours, later over earlier. */
  marks?: readonly Mark[];
  /** How many triangles the soft skin may have. */
  triangles?: number;
}

/** What turns one model into someone else: a helmet, a crest of flames. */
export interface Role {
  parts: readonly Part[];
  /** Other colours for what the roles share. */
  paint?: Readonly<Record<string, string>>;
  /** Instead of all that the roles share; only the bones and their movements stay. */
  body?: Body;
}

/** What an artist says about a creature. */
export interface Creature extends Body {
  /** Its usual height in the world, which sets the pace of its steps. Model it at about this size, too. */
  height: number;
  plan: Plan;
  /** Crisp pieces: eyes, horns, hooves, hats. */
  parts?: readonly Part[];
  /** By the role that a look of the world names; `usual` is for looks that name none. */
  roles?: Readonly<Record<string, Role>>;
  /** Material names for colours that the world changes alone. */
  materials?: Readonly<Record<string, string>>;
  /** Colours that flames and turned hues leave as they are: eyes, a pale face, fire on a green phoenix. */
  steady?: readonly string[];
  /** The height of the model in its file, where the world counts on one. */
  nativeHeight?: number;
}

const CELLS_ACROSS = 52;
/** How much the shape counts around the eyes, and down where nobody looks. */
const CARE = { face: 1.6, feet: 0.3 };
/** Shading forgets folds finer than this share of the height, so that its steps run in clean lines. */
const SOFT = 0.025;

export function buildCreature(name: string, creature: Creature): GltfDocument {
  const { plan, parts = [], roles = {}, materials = {}, steady = [], height, nativeHeight } = creature;
  const skin = skinOf(creature);
  const facets = [
    ...[...skinFacets(skin, plan, creature), ...parts.flatMap(part => part(skin))].flatMap(facet =>
      repainted(facet, roles),
    ),
    ...Object.entries(roles).flatMap(([role, { parts, body }]) => {
      const own = body ? skinOf(body) : skin;
      return [...(body ? skinFacets(own, plan, body) : []), ...parts.flatMap(part => part(own))].map(
        facet => ({
          ...facet,
          roles: [role],
        }),
      );
    }),
  ];
  const heights = facets.flatMap(({ corners }) => corners.map(({ at }) => at[1]));
  const tall = heights.reduce((a, b) => Math.max(a, b)) - heights.reduce((a, b) => Math.min(a, b));
  return writeGltf({
    facets,
    bones: plan.bones,
    moves: plan.moves(speed => (speed * tall) / height),
    materials,
    steady,
    textured: !name.startsWith('A_'),
    scale: nativeHeight ? nativeHeight / tall : 1,
  });
}

/** One for each colour that the roles paint it in. */
function repainted(facet: Facet, roles: Readonly<Record<string, Role>>): Facet[] {
  const sharing = Object.entries(roles).filter(([, { body }]) => !body);
  const colorOf = ({ paint }: Role) => paint?.[facet.color] ?? facet.color;
  const colors = [...new Set(sharing.map(([, role]) => colorOf(role)))];
  if (colors.length < 2 && sharing.length === Object.keys(roles).length) return [facet];
  return colors.map(color => ({
    ...facet,
    color,
    roles: sharing.flatMap(([name, role]) => (colorOf(role) === color ? name : [])),
  }));
}

function skinFacets(skin: Skin, { bones }: Plan, { triangles = 850 }: Body): Facet[] {
  const net = layNet(skin, CELLS_ACROSS);
  const top = Math.max(...net.points.map(p => p[1]));
  const eyes = bones.find(({ name }) => name === 'Eyes')?.at;
  const care = ([x, y, z]: Point) =>
    y < top * 0.12 ? CARE.feet : eyes && Math.hypot(x, y - eyes[1], z - eyes[2]) < top * 0.2 ? CARE.face : 1;
  const { points, faces, colors } = simplify(paint(net, skin), triangles, care);

  const reach = top * 0.08;
  /** Corners where forms meet get less light. */
  const light = (p: Point, n: Point) => {
    const open = skin.distance(p[0] + n[0] * reach, p[1] + n[1] * reach, p[2] + n[2] * reach) / reach;
    return lightFrom(n) - 0.6 * Math.max(0, 1 - open);
  };
  const corners = points.map((p): Corner => {
    const at = skin.settle(p);
    const normal = skin.normal(at, top * SOFT);
    return { at, normal, bones: boneShares(skin, at, top), light: light(at, normal) };
  });
  return faces.map(([a, b, c], f) => ({
    color: colors[f]!,
    corners: [corners[a]!, corners[b]!, corners[c]!],
  }));
}
