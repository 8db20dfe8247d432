import './olderBrowsers';
import { GameMain } from './GameMain';

new GameMain();
