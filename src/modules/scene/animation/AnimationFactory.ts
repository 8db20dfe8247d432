import { BoneRender, type PlayOptions } from './BoneRender';

/** Creates effects that play at the battle's speed and dispose of themselves at the end. The caller places them. */
export class AnimationFactory {
  /** Plays an effect. Calls `onLabel` when the clip reaches the label that is named `label`. */
  static playEffect(path: string, onLabel?: () => void, label?: string): BoneRender {
    return play(path, { onLabel, label });
  }

  /** Plays an effect. Calls `onLabel` at the first label of the clip. */
  static getLabelEffect(path: string, onLabel: () => void, onStop: () => void): BoneRender {
    return play(path, { onLabel, onStop });
  }

  /** An effect that loops stays until its owner disposes of it. */
  static getBoneEffect(path: string, loop = false, onStop?: () => void): BoneRender {
    return play(path, { loop, onStop });
  }
}

function play(path: string, options: PlayOptions): BoneRender {
  const render = new BoneRender(path);
  const onStop = () => {
    render.dispose();
    options.onStop?.();
  };
  render.playAni(0, { ...options, onStop });
  return render;
}
