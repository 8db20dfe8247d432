export { GoodsRowUI as TaskItemUI } from '../../commonUI/errandParts';
