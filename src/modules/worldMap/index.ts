export { WorldMapModule } from './WorldMapModule';
