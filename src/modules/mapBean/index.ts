export { ScienceTreeBean } from './ScienceTreeBean';
