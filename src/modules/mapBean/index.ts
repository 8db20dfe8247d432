export { FamilyActivityBean } from './FamilyActivityBean';
export { FamilyActivityNoticeBean } from './FamilyActivityNoticeBean';
export { ScienceTreeBean } from './ScienceTreeBean';
