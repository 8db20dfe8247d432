export { AnimateMovieModule } from './AnimateMovieModule';

/**
 * Adds the type of this module's exports to Scripts as animateMovie.
 */
declare module '#core/base/moduleNames' {
  interface Scripts {
    animateMovie: typeof import('.');
  }
}
