export { RoleCreateModule } from './RoleCreateModule';
