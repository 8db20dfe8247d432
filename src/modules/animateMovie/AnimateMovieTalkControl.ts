import { AnimateMovieTalkControl as TalkControl } from '#clientCore/story/AnimateMovieTalkControl';

/** Reads a story silently, with the speakers in brackets. */
export class AnimateMovieTalkControl extends TalkControl {
  protected override asPlate(name: string): string {
    return `[${name}]`;
  }

  protected override playVoice(): undefined {}

  protected override pointAt(): void {}
}
