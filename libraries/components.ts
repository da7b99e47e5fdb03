import { AudioPlayer } from './audio-player/src/AudioPlayer/AudioPlayer.tsx';
import { DynamicCalendar } from './dynamic-calendar/src/DynamicCalendar/DynamicCalendar.tsx';
import type { manifests } from './manifests.ts';
import { MaskedForm } from './masked-form/src/MaskedForm/MaskedForm.tsx';
import { ActionButton } from './material-components/src/ActionButton/ActionButton.tsx';
import { AppBar } from './material-components/src/AppBar/AppBar.tsx';
import { AvatarList } from './material-components/src/AvatarList/AvatarList.tsx';
import { Button } from './material-components/src/Button/Button.tsx';
import { CardList } from './material-components/src/CardList/CardList.tsx';
import { ChipList } from './material-components/src/ChipList/ChipList.tsx';
import { EmptyListWrapper } from './material-components/src/EmptyListWrapper/EmptyListWrapper.tsx';
import { HorizontalImageList } from './material-components/src/HorizontalImageList/HorizontalImageList.tsx';
import { Icon } from './material-components/src/Icon/Icon.tsx';
import { IconToggle } from './material-components/src/IconToggle/IconToggle.tsx';
import { ImageList } from './material-components/src/ImageList/ImageList.tsx';
import { SimpleList } from './material-components/src/SimpleList/SimpleList.tsx';
import { TabNavigator } from './material-components/src/TabNavigator/TabNavigator.tsx';
import { MultiselectDropdown } from './multiselect-dropdown/src/MultiselectDropdown/MultiselectDropdown.tsx';
import { QrCodeScanner } from './qr-code-scanner/src/QrCodeScanner/QrCodeScanner.tsx';
import { StarRating } from './star-rating/src/StarRating/StarRating.tsx';
import { Switch } from './switch/src/Switch/Switch.tsx';

/** The components that screens place, by library key and component name. Only the app's entry loads them. */
export const components = {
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
} satisfies { readonly [L in keyof typeof manifests]: { readonly [C in keyof (typeof manifests)[L]]: unknown } };
