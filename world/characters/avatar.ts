/*
 * Builds the animated hero from simple solids hung on a skeleton, and takes him apart again. The
 * look is resolved into styles and colours, the skeleton is turned and grounded, and its T-pose is
 * captured in a `Fitting`, the shared state through which the leg, trunk, arm and head builders
 * place their pieces. Then the opaque pieces are baked bone by bone, and the mixer, clips and face
 * timer are set up. No clip may move the bones before the pieces are on, because their places are
 * worked out from the T-pose.
 */
import {
  AnimationMixer,
  Group,
  InstancedMesh,
  LoopOnce,
  type Material,
  Matrix4,
  Mesh,
  SkinnedMesh,
  Vector3,
} from 'three';
import type { Look } from '../../common/look';
import type {
  Avatar,
  BottomStyle,
  Fitting,
  FullLook,
  Replaced,
  SkinnedParts,
  TopStyle,
} from './avatar_parts';
import { bakeBone } from './bake';
import { BONE_NAMES, type BoneName, type Bones, type Side } from './bones';
import { faceTimer, passingFace } from './face';
import { buildHead } from './head';
import { fullLook } from './hero_looks';
import { playClip } from './motion';
import { buildClips, buildSkeleton } from './rig';
import { addBlob, addLimb, toonMaterial } from './toon';
import { bottomStyle, dressArm, dressHips, dressLeg, dressTorso, topStyle } from './wear/clothes';

const ONE_SHOT_CLIPS: readonly string[] = ['jumpStart', 'land', 'punch', 'interact', 'roll'];
const SIDES: readonly Side[] = ['l', 'r'];
const SOLE_HEIGHT = 0.07;
const SLIM_BODY = 0.84;
const SLIM_LIMBS = 0.78;
const SLIM_HANDS = 0.85;

/** Turns the rig's toes to +z and sets its feet on the ground. */
function standUp(rig: Group, bones: Bones): void {
  const foot = new Vector3();
  const ball = new Vector3();
  const measure = () => {
    rig.updateMatrixWorld(true);
    foot.setFromMatrixPosition(bones.foot_l.matrixWorld);
    ball.setFromMatrixPosition(bones.ball_l.matrixWorld);
  };
  measure();
  // Undoes the angle between +z and the line from foot to ball: toes along +x give atan2(1, 0) =
  // 90°, so the rig turns by -90°.
  rig.rotation.y = -Math.atan2(ball.x - foot.x, ball.z - foot.z);
  measure();
  if (ball.z < foot.z) rig.rotation.y += Math.PI;
  // The rig is still at height 0 when measured, so a lowest joint at -0.9 lifts it to 0.97. The
  // last measuring is there to refresh the world matrices that `startFitting` reads.
  rig.position.y = SOLE_HEIGHT - Math.min(foot.y, ball.y);
  measure();
}

/** The hero in the T-pose, ready to be dressed. */
function startFitting(g: Group, bones: Bones, look: FullLook, replaced: Replaced): Fitting {
  const group = new Group();
  g.add(group);
  // The inverses are taken once, so `attach` is right only while the bones keep this pose.
  const intoBone = new Map<BoneName, Matrix4>(
    BONE_NAMES.map(name => [name, new Matrix4().copy(bones[name].matrixWorld).invert()]),
  );
  const at = (bone: BoneName) => new Vector3().setFromMatrixPosition(bones[bone].matrixWorld);
  const torso = at('spine_02').lerp(at('spine_03'), 0.5);
  const [hips, neck] = [at('pelvis').y, at('neck_01').y];
  // With hips at 0.9 and neck at 1.4 the centre is 1.17 and the half height 0.29, so the torso
  // runs from 0.88 to 1.46 and overlaps both joints.
  torso.y = (hips + neck) / 2 + 0.02;
  const body = look.slim ? SLIM_BODY : 1;
  return {
    group,
    look,
    replaced,
    body,
    limb: look.slim ? SLIM_LIMBS : 1,
    torso,
    girth: new Vector3(0.21 * body, (neck - hips) / 2 + 0.04, 0.17 * body),
    bones,
    at,
    // The piece's local matrix serves as its world matrix, which holds for direct children of the
    // untransformed group; under a moved node that node's offset would be lost.
    attach(bone, piece) {
      piece.updateMatrix();
      piece.matrix.premultiply(intoBone.get(bone)!).decompose(piece.position, piece.quaternion, piece.scale);
      bones[bone].add(piece);
      return piece;
    },
    effects: [],
  };
}

function buildLeg(fit: Fitting, side: Side, bottom: BottomStyle): void {
  const { group, look, replaced, limb, at, attach } = fit;
  const [thigh, calf, foot] = [at(`thigh_${side}`), at(`calf_${side}`), at(`foot_${side}`)];
  // A boot has a slimmer ankle than a child.
  if (replaced.shoes) foot.lerp(calf, 0.55);
  // Shorts colour the thigh and leave the calf bare; under a skirt the thigh is skin whatever the
  // length.
  const upper = bottom.length === 'none' || bottom.skirt ? look.skin : look.bottomC;
  const lower = bottom.length === 'full' ? look.bottomC : look.skin;
  attach(`thigh_${side}`, addLimb(group, thigh, calf, (bottom.tight ? 0.085 : 0.1) * limb, upper));
  attach(`calf_${side}`, addLimb(group, calf, foot, (bottom.tight ? 0.08 : 0.09) * limb, lower));
  // The sock ends 45% of the way from ankle to knee. Its 0.095 exceeds the widest shin's 0.09, so
  // the leg does not show through.
  if (look.socks && !replaced.shoes) {
    const top = foot.clone().lerp(calf, 0.45);
    attach(`calf_${side}`, addLimb(group, top, foot, 0.095 * limb, look.socks));
  }
  dressLeg(fit, side, bottom);
}

function buildTrunk(fit: Fitting, top: TopStyle, bottom: BottomStyle): void {
  const { group, look, body, limb, torso, girth, at, attach } = fit;
  const pelvis = at('pelvis');
  const neck = at('neck_01');
  // Without a bottom the top covers the hips too: nobody walks about bare.
  const hips = bottom.length === 'none' ? look.topC : look.bottomC;
  attach('pelvis', addBlob(group, hips, pelvis.x, pelvis.y, pelvis.z, 0.2 * body, 0.15, 0.16 * body));
  dressHips(fit, top, bottom);
  attach('spine_02', addBlob(group, look.topC, ...torso.toArray(), ...girth.toArray()));
  dressTorso(fit, top);
  attach('neck_01', addLimb(group, neck, at('Head'), 0.06 * limb, look.skin));
}

function buildArm(fit: Fitting, side: Side, top: TopStyle): void {
  const { group, look, limb, at, attach } = fit;
  const [shoulder, elbow, wrist] = [at(`upperarm_${side}`), at(`lowerarm_${side}`), at(`hand_${side}`)];
  const upper = top.sleeve === 'none' ? look.skin : look.topC;
  const lower = top.sleeve === 'long' ? look.topC : look.skin;
  // Transparent paint keeps these sleeves out of the merged mesh: `bakeBone` leaves them as meshes
  // of their own.
  const sheer = top.leotard
    ? toonMaterial('#C9D8F8', { transparent: true, opacity: 0.6, depthWrite: false })
    : null;
  attach(`upperarm_${side}`, addBlob(group, upper, shoulder.x, shoulder.y, shoulder.z, 0.075 * limb));
  attach(`upperarm_${side}`, addLimb(group, shoulder, elbow, 0.065 * limb, sheer ?? upper));
  attach(`lowerarm_${side}`, addLimb(group, elbow, wrist, 0.058 * limb, sheer ?? lower));
  dressArm(fit, side, top);
  // The palm lies 0.05 past the wrist in line with the forearm. The clones keep `wrist` itself
  // from being changed by the vector sums.
  const palm = wrist.clone().addScaledVector(wrist.clone().sub(elbow).normalize(), 0.05);
  const size = look.slim ? 0.07 * SLIM_HANDS : 0.07;
  attach(`hand_${side}`, addBlob(group, look.gloves ?? look.skin, palm.x, palm.y, palm.z, size));
}

/**
 * Builds a hero of his own from a Look: skeleton, body, clothes, face, hair and hat, standing in "idle". Missing or
 * senseless fields take their defaults. What is `replaced` is left out, and the hair makes room for the other hat.
 * Dispose of the hero with `disposeHero`.
 */
export function buildAvatar(appearance: Look, replaced: Replaced = {}): Avatar<SkinnedParts> {
  const look = fullLook(appearance);
  const top = topStyle(look.top);
  // A dress or leotard overrules the chosen bottom, which bares the legs and gives the hips the
  // top's colour.
  const bottom = bottomStyle(top.dress || top.leotard ? 'none' : look.bottom);
  if (top.spacesuit) look.topC = '#F4F6FB';

  const g = new Group();
  const rig = new Group();
  const bones = buildSkeleton();
  rig.add(bones.root);
  g.add(rig);
  standUp(rig, bones);

  const fit = startFitting(g, bones, look, replaced);
  for (const side of SIDES) buildLeg(fit, side, bottom);
  buildTrunk(fit, top, bottom);
  for (const side of SIDES) buildArm(fit, side, top);
  const { head, face } = buildHead(fit);
  fit.group.removeFromParent();
  // `attach` sets only local transforms, while the baking reads world matrices.
  g.updateMatrixWorld(true);
  // With a minimum of 1 even a lone opaque piece is rebuilt and outlined. Only the pelvis passes
  // on the drape's way of making the mesh.
  for (const name of BONE_NAMES) bakeBone(bones[name], name === 'pelvis' ? fit.drape?.hang : undefined, 1);

  const mixer = new AnimationMixer(rig);
  const acts = new Map([...buildClips()].map(([name, clip]) => [name, mixer.clipAction(clip)]));
  for (const name of ONE_SHOT_CLIPS) {
    const action = acts.get(name);
    if (!action) continue;
    action.setLoop(LoopOnce, 1);
    // Holds the last frame until another clip takes over, instead of falling back to the rest
    // pose.
    action.clampWhenFinished = true;
  }
  const parts: SkinnedParts = { mixer, acts, bones, head, cur: null, rig, fx: fit.effects, t: 0 };
  // The timer reads `parts.cur` through a closure, so it follows later clip changes. When
  // `passingFace` gives null the present face stays.
  parts.fx.push(
    faceTimer(
      () => parts.cur,
      state => {
        const next = passingFace(look, state);
        if (next) face.material = next;
        return next !== null;
      },
    ),
  );
  playClip(parts, 'idle', 0);
  return { g, parts };
}

/** Takes a hero out of the scene and frees what was made for him alone; what heroes share stays. */
export function disposeHero({ g, parts }: Avatar): void {
  g.removeFromParent();
  const free = (own: { userData: Record<string, unknown>; dispose(): void }) => {
    if (!own.userData['shared']) own.dispose();
  };
  g.traverse(node => {
    if (!(node instanceof Mesh)) return;
    if (node instanceof InstancedMesh) node.dispose();
    if (node instanceof SkinnedMesh) node.skeleton.dispose();
    free(node.geometry);
    for (const material of [node.material as Material | Material[]].flat()) {
      // Disposing of a material does not free its texture, so the map goes first; a shared
      // material keeps its map.
      if (!material.userData['shared'] && 'map' in material)
        (material.map as { dispose(): void } | null)?.dispose();
      free(material);
    }
  });
  // Only the skinned hero has a mixer. Its actions are stopped before the cache for the rig, the
  // mixer's root, is dropped.
  if (parts.mixer) {
    parts.mixer.stopAllAction();
    parts.mixer.uncacheRoot(parts.rig);
  }
}
