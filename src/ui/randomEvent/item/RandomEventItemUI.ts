export { GoodsRowUI as RandomEventItemUI } from '../../commonUI/errandParts';
