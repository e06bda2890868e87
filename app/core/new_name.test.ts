// @vitest-environment happy-dom
import { expect, test } from 'vitest';
import { rename } from './new_name';
import { S } from './profile';

test('greetings and arcade records come along to a new name', () => {
  S.name = 'Маша';
  localStorage.setItem('lorvi-guide:Маша', '{"island":1}');
  // The new name already has a guide record, so that one must be merged, while the arcade record
  // is simply copied.
  localStorage.setItem('lorvi-guide:Маша 6', '{"park":1}');
  localStorage.setItem('lorvi-arcade:Маша', '{"snake":{"points":7,"text":"7"}}');
  rename(() => {
    S.pubName = 'Маша 6';
  });
  expect(JSON.parse(localStorage.getItem('lorvi-guide:Маша 6')!)).toEqual({ island: 1, park: 1 });
  // Comparing both entries also shows that the old name keeps its record.
  expect(localStorage.getItem('lorvi-arcade:Маша 6')).toBe(localStorage.getItem('lorvi-arcade:Маша'));
});
