import { registerRootComponent } from 'expo';
import { Gallery } from './Gallery.tsx';

registerRootComponent(Gallery);
