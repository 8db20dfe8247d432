export { MeadowModule } from './MeadowModule';
export { SeedModule } from './SeedModule';
