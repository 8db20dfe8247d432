export { LoginModule } from './LoginModule';
