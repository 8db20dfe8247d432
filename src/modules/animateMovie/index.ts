export { AnimateMovieModule } from './AnimateMovieModule';
