import { button, round, type SkinBook } from '../recipes';

export default {
  new: button('pink', 'small', '新'),
  chosen: round('yes', 'green'),
} satisfies SkinBook;
