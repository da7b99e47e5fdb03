import type { AppDefinition } from '../lib/definition/app.ts';
import AudioPlayer from './audio-player/src/AudioPlayer/manifest.ts';
import DynamicCalendar from './dynamic-calendar/src/DynamicCalendar/manifest.ts';
import MaskedForm from './masked-form/src/MaskedForm/manifest.ts';
import ActionButton from './material-components/src/ActionButton/manifest.ts';
import AppBar from './material-components/src/AppBar/manifest.ts';
import AvatarList from './material-components/src/AvatarList/manifest.ts';
import Button from './material-components/src/Button/manifest.ts';
import CardList from './material-components/src/CardList/manifest.ts';
import ChipList from './material-components/src/ChipList/manifest.ts';
import EmptyListWrapper from './material-components/src/EmptyListWrapper/manifest.ts';
import HorizontalImageList from './material-components/src/HorizontalImageList/manifest.ts';
import Icon from './material-components/src/Icon/manifest.ts';
import IconToggle from './material-components/src/IconToggle/manifest.ts';
import ImageList from './material-components/src/ImageList/manifest.ts';
import SimpleList from './material-components/src/SimpleList/manifest.ts';
import TabNavigator from './material-components/src/TabNavigator/manifest.ts';
import MultiselectDropdown from './multiselect-dropdown/src/MultiselectDropdown/manifest.ts';
import QrCodeScanner from './qr-code-scanner/src/QrCodeScanner/manifest.ts';
import StarRating from './star-rating/src/StarRating/manifest.ts';
import Switch from './switch/src/Switch/manifest.ts';

/** What every component can be given, by library key and component name. Plain data: server and tools read it without a component. */
export const manifests = {
  'dynamic-calendar': { DynamicCalendar },
  '@zarvo/audio-player': { AudioPlayer },
  switch: { Switch },
  'multiselect-dropdown': { MultiselectDropdown },
  'qr-code-scanner': { QrCodeScanner },
  '@vavododor/material-components': {
    ActionButton,
    AppBar,
    AvatarList,
    Button,
    CardList,
    ChipList,
    EmptyListWrapper,
    HorizontalImageList,
    Icon,
    IconToggle,
    ImageList,
    SimpleList,
    TabNavigator,
  },
  'dq-masked-form': { MaskedForm },
  'star-rating': { StarRating },
} satisfies AppDefinition['libraryComponentManifests'];
