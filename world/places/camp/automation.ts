/*
 * Gathers handles on the running camp in one object, through which its state, light and meshes can
 * be read, a round started and the bench menu opened. What is replaced during play is read through
 * getters.
 */
import { benchMenu } from './bench';
import { camp } from './camp';
import { dayK } from './daylight';
import { fire } from './fire';
import { load, lying } from './logs_scene';
import { isOver } from './news';
import { models } from './wolves';

export const members = {
  CAMP: {
    on: true,
    get s() {
      return camp.state;
    },
    set s(state) {
      camp.state = state;
    },
    get over() {
      return isOver;
    },
    get dayK() {
      return dayK;
    },
    logMeshes: lying.shown,
    wolfMeshes: models.shown,
    get carryMeshes() {
      return load?.children.filter(({ visible }) => visible) ?? [];
    },
    // `fire` has no value until campfireBuild has run.
    get fireLight() {
      return fire.light;
    },
    get flames() {
      return fire.flames;
    },
  },
  campSend: camp.sendRead.bind(camp),
  benchMenu,
  lobbyStart: () => camp.send({ a: 'start' }),
};
