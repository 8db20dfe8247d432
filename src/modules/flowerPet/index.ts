export { FlowerPetModule } from './FlowerPetModule';

/**
 * Lets `Scripts` know the exports of this folder as `flowerPet`.
 */
declare module '#core/base/moduleNames' {
  interface Scripts {
    flowerPet: typeof import('.');
  }
}
