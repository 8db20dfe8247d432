/*
 * Builds an offer's stage, figures, portraits and title around one suit.
 */
import { bust, headline, lit, loose, model, podium } from '../offers';
import { icon, type SkinBook, size } from '../recipes';
import { nameOf } from '../tables';

/**
 * Feeds the figures, the portraits and the name in the title, so they change together.
 */
const SUIT = 2100071;

export default {
  'unpack/stage': lit('pink', [0.5, 0.45], podium),
  'unpack/woman': model(SUIT, 1),
  'unpack/man': model(SUIT, 2),
  title: loose(headline(`充值任意金额，即送「${nameOf('suits', SUIT)}」`, 315, 48, 42, 'yellow')),
  female: size(78, 78, bust(SUIT, 1)),
  male: size(78, 78, bust(SUIT, 2)),
  family: icon('castle'),
} satisfies SkinBook;
