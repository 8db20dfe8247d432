import { icon, type SkinBook, size } from '../recipes';

export default {
  flowerpot: size(220, 220, icon('potted-plant')),
  red: size(56, 56, icon('wrapped-gift')),
  yellow: size(56, 56, icon('package')),
  green: size(56, 56, icon('check-mark-button')),
} satisfies SkinBook;
