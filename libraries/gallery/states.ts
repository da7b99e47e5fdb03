import ActionButton from './states/ActionButton.ts';
import AppBar from './states/AppBar.ts';
import AudioPlayer from './states/AudioPlayer.ts';
import AvatarList from './states/AvatarList.ts';
import Button from './states/Button.ts';
import CardList from './states/CardList.ts';
import ChipList from './states/ChipList.ts';
import DynamicCalendar from './states/DynamicCalendar.ts';
import EmptyListWrapper from './states/EmptyListWrapper.ts';
import HorizontalImageList from './states/HorizontalImageList.ts';
import Icon from './states/Icon.ts';
import IconToggle from './states/IconToggle.ts';
import ImageList from './states/ImageList.ts';
import MaskedForm from './states/MaskedForm.ts';
import MultiselectDropdown from './states/MultiselectDropdown.ts';
import QrCodeScanner from './states/QrCodeScanner.ts';
import SimpleList from './states/SimpleList.ts';
import StarRating from './states/StarRating.ts';
import Switch from './states/Switch.ts';
import TabNavigator from './states/TabNavigator.ts';

export const states: { readonly [component: string]: { readonly [state: string]: object } } = {
  ActionButton,
  AppBar,
  AudioPlayer,
  AvatarList,
  Button,
  CardList,
  ChipList,
  DynamicCalendar,
  EmptyListWrapper,
  HorizontalImageList,
  Icon,
  IconToggle,
  ImageList,
  MaskedForm,
  MultiselectDropdown,
  QrCodeScanner,
  StarRating,
  Switch,
  TabNavigator,
  // A thousand rows long.
  SimpleList,
};
