/*
 * Starts the game after the modules imported for their effects.
 */
import './olderBrowsers';
import './emptyBuffer';
import { GameMain } from './GameMain';

new GameMain();
