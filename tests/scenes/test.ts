/*
 * Defines scenes of the test module: its plain window, a suit worn by typing its id, and the debug
 * dialog.
 */
import { scenes } from '../Scene';

export default scenes(
  {},
  {
    window: { open: 'test.TestModule' },
    clothes: {
      open: 'test.TestModule',
      taps: ['.btnCloth'],
      async play(player) {
        await player.write('dialog.txtSuit', '2100011');
        await player.tap('dialog.btnSuit');
      },
    },
    gm: {
      once: true,
      // The keys must be bound in the page before the shortcuts are pressed, or nothing would
      // react to them.
      async play(player) {
        await player.page.evaluate(() => window.game.bindDebugKeys());
        await player.page.keyboard.press('Shift+Digit1');
        await player.page.keyboard.press('Shift+B');
        await player.waitFor('dialog.btnSend');
        await player.page.getByText('FPS').waitFor();
      },
    },
  },
);
