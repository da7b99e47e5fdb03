import { settings } from '../../lib/shell/settings.ts';
import { type Components, object } from '../object.ts';

const own = (name: string, more?: object) => ({ imageType: 'uploaded', filename1x: name, ...more });
export const placeholder = { options: { placeholderImageEnabled: true, placeholderImage: 'event' } };
const wide = { layout: { height: 180 } };
export const video = (more: object) => object('video', { videoType: 'url', videoURL: 'curtain.mp4', borderRadius: 10, ...own('event'), ...more }, wide);

export const media: Components = {
  Image: {
    'Fills its frame': object('image', own('velvet', { borderRadius: 10 }), wide),
    'Fits into it': object('image', own('event', { imageResize: 'contain', backgroundColor: '#000', borderRadius: 10 }), wide),
    'Another one for none': object(
      'image',
      { imageType: 'dynamic', imageBinding: { type: 'imageBinding', binding: undefined, ...placeholder }, borderRadius: 40 },
      { layout: { width: 80, height: 80 } },
    ),
  },
  Video: {
    'Waits for a tap': video({ videoAutoPlay: false }),
    'Plays by itself, over and over, without controls': video({ videoAutoPlay: true, videoLoop: true, videoControls: false }),
  },
  'Web view': { 'A page': object('webView', { uri: `${settings.fileUploadsBaseURL}/programme.txt`, name: 'Programme', height: 200 }) },
};
