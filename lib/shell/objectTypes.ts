import { checkbox } from '../components/Checkbox/Checkbox.tsx';
import { componentInstance } from '../components/ComponentInstance/ComponentInstance.tsx';
import { column, row } from '../components/containers/containers.ts';
import { ellipse, line, shape } from '../components/containers/figures.tsx';
import { spacer } from '../components/containers/spacers.tsx';
import { datePicker } from '../components/DatePicker/DatePicker.tsx';
import { fileUpload } from '../components/FileUpload/FileUpload.tsx';
import { form } from '../components/Form/Form.tsx';
import { image } from '../components/Image/Image.tsx';
import { imageUpload } from '../components/ImageUpload/ImageUpload.tsx';
import { input } from '../components/Input/Input.tsx';
import { label } from '../components/Label/Label.tsx';
import { libraryComponent } from '../components/LibraryComponent/LibraryComponent.tsx';
import { list } from '../components/List/List.tsx';
import { locationInput } from '../components/LocationInput/LocationInput.tsx';
import { registerObjectTypes } from '../components/objects.tsx';
import { box } from '../components/responsive/Box.tsx';
import { BOX } from '../components/responsive/stack.ts';
import { layoutSection } from '../components/Section/LayoutSection.tsx';
import { section } from '../components/Section/Section.ts';
import { select } from '../components/Select/Select.tsx';
import { table } from '../components/Table/Table.tsx';
import { video } from '../components/Video/Video.tsx';
import { webView } from '../components/WebView/WebView.tsx';
import { objectTypes as types } from '../definition/screen.ts';

/** Everything that a screen can be made of. */
registerObjectTypes({
  [types.LIBRARY_COMPONENT]: libraryComponent,
  [types.LIST]: list,
  [types.IMAGE]: image,
  [types.TABLE]: table,
  [types.VIDEO]: video,
  [types.WEB_VIEW]: webView,
  [types.COMPONENT_INSTANCE]: componentInstance,
  [types.FORM]: form,
  [types.INPUT]: input,
  [types.SELECT]: select,
  [types.CHECKBOX]: checkbox,
  [types.DATE_PICKER]: datePicker,
  [types.IMAGE_UPLOAD]: imageUpload,
  [types.FILE_UPLOAD]: fileUpload,
  [types.LOCATION_INPUT]: locationInput,
  [types.LABEL]: label,
  [types.SECTION]: section,
  [types.LAYOUT_SECTION]: layoutSection,
  [types.WRAPPER]: column,
  [types.COLUMN]: column,
  [types.GROUP]: column,
  [types.ROW]: row,
  [BOX]: box,
  [types.ROW_SPACER]: spacer,
  [types.COLUMN_SPACER]: spacer,
  [types.LINE]: line,
  [types.ELLIPSE]: ellipse,
  [types.SHAPE]: shape,
});
