import type { HeroId } from '../../common/heroes';
import type { Look } from '../../common/look';
import { type FittingRoom, fittingRoom } from './fitting_room';

/** The living hero of the shop. Its frame is loaded when it is first wanted and then stays, whatever is shown. */
export class Mirror {
  private room: FittingRoom | undefined;

  constructor(
    private readonly place: HTMLElement,
    readonly hero: HeroId,
  ) {}

  show(look: Look): void {
    if (!this.room) {
      this.room = fittingRoom();
      this.place.append(this.room.frame);
    }
    this.room.frame.hidden = false;
    this.room.show(this.hero, look);
  }

  hide(): void {
    if (this.room) this.room.frame.hidden = true;
  }
}
