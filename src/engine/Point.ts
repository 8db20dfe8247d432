export { Point } from 'pixi.js';
