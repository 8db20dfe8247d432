import { AnimateMovieTalkControl as TalkControl } from '#clientCore/story/AnimateMovieTalkControl';

/** Shows a story's lines without voices, and the speaker's name in brackets. */
export class AnimateMovieTalkControl extends TalkControl {
  protected override nameOnPlate(name: string): string {
    return `[${name}]`;
  }

  protected override playVoice(): undefined {}

  protected override showArrow(): void {}
}
