import { scenes } from '../Scene';

export default scenes({ open: 'mapExpand.MapExpandModule' }, { tasks: { as: 'newcomer' } });
