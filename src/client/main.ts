import { GameMain } from './GameMain';

new GameMain();
