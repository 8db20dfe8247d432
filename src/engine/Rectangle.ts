export { Rectangle } from 'pixi.js';
