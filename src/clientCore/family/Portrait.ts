/*
 * Fetches a player's clothes and dresses a single reused figure in them.
 */
import { Person } from '#clientCore/person/Person';
import type { BaseModule } from '#core/base/BaseModule';
import { onCleanup } from '#core/base/lifetime';
import * as net from '#core/net/net';
import type { Sprite } from '#engine/Sprite';
import { pb } from '#pb';

const SCALE = 0.34;
const PLACE = { x: 169, y: 167 };

/** Shows a player's figure with their current clothes. `show` replaces the player who was shown before. */
export class Portrait {
  private person?: Person;
  private wanted = 0;

  constructor(
    private readonly screen: BaseModule,
    private readonly box: Sprite,
  ) {}

  async show(userid: number): Promise<void> {
    this.wanted = userid;
    const { userInfo } = await this.screen.wait(
      net.sendAndWait(new pb.cs_get_family_user_clothes({ userid })),
    );
    // Replies may overtake each other. After `show(1)` and `show(2)`, `wanted` is 2, so a late
    // reply for 1 is dropped.
    if (!userInfo || userid !== this.wanted) return;
    // The sex is fixed when a `Person` is constructed, so only a figure of the same sex can simply
    // change clothes.
    if (this.person?.sex !== userInfo.sex) this.clear();
    this.person ??= this.box.addChild(new Person(userInfo.sex)).scale(SCALE).pos(PLACE.x, PLACE.y);
    this.person.replaceByIdArr(userInfo.curClothes);
    onCleanup(this.screen, this, () => this.clear());
  }

  private clear(): void {
    this.person?.destroy();
    // Without this, `??=` in `show` would keep the destroyed figure.
    this.person = undefined;
  }
}
