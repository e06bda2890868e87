/*
 * Takes pictures of the race at chosen screen sizes, after steps given from outside. SZ picks the
 * sizes by letter, and STEPS must hold a JSON list of pairs, each a name and the code to run in
 * the page before the picture.
 */
import { test } from 'vitest';
import { PLAYED, useGame, shot } from './harness';
import { worldOf } from './play';
const game = useGame();
const sizes:any = {d:{size:{width:1280,height:800}}, p:{size:{width:390,height:844},touch:true}, l:{size:{width:844,height:390},touch:true}};
for (const k of (process.env.SZ??'d,p,l').split(',')) test('shots '+k, {timeout:600000}, async () => {
  const page = await game.open({ profile: {...PLAYED, carrots: 60000, race:{own:['k0','s0','w0','k1','s4'],slots:{kart:3,scoot:2,wake:2},turbo:4}} as any, ...sizes[k], painted: true, before: () => localStorage.setItem('lorvi-gfx', '2') });
  await page.click('[data-game="race"]');
  await page.getByRole('button', { name: 'Играть сейчас' }).click();
  const world = await worldOf(page, 'race');
  await world.evaluate("document.querySelector('#rotate')?.remove()");
  // The index in `put` wraps around, so -1 means the last point. Two animation frames pass with a
  // drawing in between, so the picture shows the new state. An empty name takes no picture.
  const go = async (code: string, name: string) => { const r=await world.evaluate(`(async()=>{const w=__world,run=w.run;const key=(c,d=1)=>dispatchEvent(new KeyboardEvent(d?'keydown':'keyup',{code:c}));const put=(i,v=0)=>{const r=w.RACE.cur,m=r.me,T=r.T;m.idx=(i+T.N)%T.N;m.x=T.S[m.idx].x;m.z=T.S[m.idx].z;m.yaw=Math.atan2(T.Tn[m.idx].x,T.Tn[m.idx].z);m.v=v;w.setCam(m.yaw+Math.PI,0.3,7.5)}; let out; ${code}; await new Promise(r=>requestAnimationFrame(()=>{w.getRenderer().render(w.scene,w.getCamera());requestAnimationFrame(r)})); return out})()`); if(r!==undefined) console.log(name, r); if(name) await shot(page, `${k}-${name}`); };
  for (const [n,c] of JSON.parse(process.env.STEPS!)) await go(c,n);
});
