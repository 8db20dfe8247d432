// Pictures for the sets of characters.
import { figure, half } from '../compositions';
import { role } from '../people/cast';
import { storyScene } from '../places/storyScenes';
import { type Drawing, nested } from '../svg';
import { fieldsOf } from '../tables';

/** Numbers of the story scenes behind the sets: meadow, lake, clouds and night. They are empty where the heads are. */
const PLACES = ['13', '7', '14', '3'];

/** The background of a set, scaled and cropped to the given size. */
export function boardGround(setId: number, width = 1750, height = 750): Drawing {
  const place = storyScene(PLACES[(setId - 1) % PLACES.length]);
  const scale = Math.max(width / place.width, height / place.height);
  const [wide, tall] = [place.width * scale, place.height * scale];
  return { width, height, body: nested(place, (width - wide) / 2, height - tall, wide, tall) };
}

export const boardFigure = (roleId: number): Drawing => ({
  ...figure(role(roleId)),
  width: 460,
  height: 690,
});

/** All characters of a set, side by side and close up. */
export function groupPhoto(setId: number, width: number, height: number): Drawing {
  const ids = fieldsOf('collectCharactercg', setId)?.characerID ?? [];
  const people = ids.map((id, index) => {
    const person = half(role(id), Math.min(width * 0.42, height * 0.8));
    const x = (index * (width - person.width)) / (ids.length - 1);
    return nested(person, x, height - person.height);
  });
  return { width, height, body: boardGround(setId, width, height).body + people.join('') };
}
