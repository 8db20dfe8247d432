import { scenes } from '../Scene';

export default scenes(
  { open: 'delivery.DeliveryModule' },
  { pots: {}, goods: { taps: ['.order_1.imgDetail'] } },
);
