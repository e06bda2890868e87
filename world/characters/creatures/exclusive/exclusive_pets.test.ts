/*
 * Exercises the registry of giants with its clock driven by hand: a pet is built, put in a scene
 * and ticked, and then its halo, hand or place in the list is read. No renderer runs. The list is
 * shared by the whole module, so pets of earlier tests stay in it until the last test empties it.
 */
import { Scene, Texture, Vector3 } from 'three';
import { beforeAll, expect, test, vi } from 'vitest';
import rigData from '../../../../data/rig.json';
import { setRigData } from '../../rig';
import { buildExclusivePet, exclusiveModels, tickExclusiveModels } from './exclusive_pets';

// Vitest hoists these calls above the imports, so the builders load without painting real faces or
// textures.
vi.mock('../../face', () => ({ faceMaterial: () => undefined, faceTimer: () => () => undefined }));
vi.mock('../../../drawing/painted_texture', () => ({ paintTexture: () => new Texture() }));

beforeAll(() => setRigData(rigData));

/**
 * One full pulse in seconds: sin(2.4 * t) peaks at a quarter of it and is lowest at three
 * quarters.
 */
const TURN = (Math.PI * 2) / 2.4;

test('only giants are built here; their halos pulse in step', () => {
  expect(buildExclusivePet('unicorn')).toBeNull();
  const scene = new Scene();
  for (const [id, dim, bright] of [
    ['whale', 0.43, 0.67],
    ['mammoth', 0.43, 0.67],
    ['giraffe', 0.43, 0.67],
    ['archangel', 0.08, 0.32],
  ] as const) {
    const pet = buildExclusivePet(id)!;
    // A pet without a parent is skipped by the tick, and its opacity would not change.
    scene.add(pet);
    const { material } = pet.userData.exc.h;
    tickExclusiveModels(TURN * 0.25, 0.01);
    expect(material.opacity, id).toBeCloseTo(bright);
    tickExclusiveModels(TURN * 0.75, 0.01);
    expect(material.opacity, id).toBeCloseTo(dim);
  }
});

test('the archangel holds the sword at any size', () => {
  const pet = buildExclusivePet('archangel')!;
  pet.scale.setScalar(8);
  pet.position.set(5, 0, 9);
  pet.rotation.y = 1;
  new Scene().add(pet);
  for (let i = 0; i < 60; i++) tickExclusiveModels(i / 60, 1 / 60);
  // With a step of 0 the figure's own update is skipped, while the pet still moves to t = 1.
  tickExclusiveModels(1, 0);
  const sword = pet.children.find(({ name }) => name === 'sword')!;
  const hand = pet.userData.exc.kid!.bones.hand_r.getWorldPosition(new Vector3());
  expect(hand.distanceTo(sword.getWorldPosition(new Vector3()))).toBeLessThan(0.06 * 8);
});

test('one that has long been out of the scene is forgotten', () => {
  exclusiveModels.length = 0;
  const whale = buildExclusivePet('whale')!;
  const wait = (frames: number) => {
    for (let i = 0; i < frames; i++) tickExclusiveModels(0, 0.01);
  };
  // 600 frames outside are still allowed. The one frame in the scene then sets the count back to
  // 0, else the second wait would drop the whale at once.
  wait(600);
  const scene = new Scene().add(whale);
  wait(1);
  scene.remove(whale);
  wait(600);
  expect(exclusiveModels).toEqual([whale]);
  wait(1);
  expect(exclusiveModels).toEqual([]);
});
