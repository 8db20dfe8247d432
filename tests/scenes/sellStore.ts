/*
 * Shows the clothes shop: trying on, search, cart, exchange and suits. Two small helpers build the
 * paths, both counting from zero.
 */
import { asMan } from '../asMan';
import { scenes } from '../Scene';
import { showSuitTab } from '../showSuitTab';

const offer = (index: number) => `.clothPanel.listCloth[${index}]`;
const kind = (index: number) => `.clothPanel.boxTabCon.under999[${index}]`;

export default scenes(
  { open: 'sellStore.SellStoreModule' },
  {
    hair: { taps: [offer(0), `${offer(1)}.btnCart`] },
    wings: { taps: [kind(4), offer(2)] },
    search: { taps: [offer(1), '.clothPanel.btnSearch', offer(1), offer(2)] },
    cart: { taps: [...[0, 1, 2].map((index) => `${offer(index)}.btnCart`), '.clothPanel.btnCart'] },
    exchange: { datum: 'clothExchange', taps: [offer(0)] },
    suits: { play: showSuitTab },
    suit: {
      async play(player) {
        // The suit panel must be showing before its second entry can be tapped.
        await showSuitTab(player);
        await player.tap('.suitPanel.list[1].btnCheck');
      },
    },
    man: { given: asMan, taps: [offer(4), kind(1), offer(1)] },
  },
);
