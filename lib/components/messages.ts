import { RequestError, statusOf } from '../data/http.ts';
import { messageOf } from '../data/toasts.ts';
import { getUserLanguageCode } from '../platform/language.ts';

export type Message = { readonly title?: string; readonly body: string };
type LocalizedMessageTable = { readonly [language: string]: Message };

/** The entry in the device's language, else the English one. */
export const getLocalizedText = (table: LocalizedMessageTable): Message => table[getUserLanguageCode()] ?? table.en!;

/** What the server says about a failure stands in place of the usual text. */
export const getFailureText = (table: LocalizedMessageTable, error: unknown): Message => {
  // A proxy doesn't say how large a file may be.
  if (statusOf(error) === 413) return { title: getLocalizedText(fileTooLargeMessages).title, body: messageOf(error) };
  const { title, body } = getLocalizedText(table);
  // What this device can't read has nothing to do with the connection.
  return { title, body: error instanceof RequestError ? messageOf(error) || body : (error as Error).message };
};

const languages = ['en', 'es', 'fr', 'de', 'it', 'pt', 'ru', 'ja', 'zh', 'ko', 'hi', 'ar', 'he', 'id'];

/** One text in every language, in the order above. */
const texts = (bodies: string, titles?: string): LocalizedMessageTable => {
  const title = titles?.split(' | ');
  return Object.fromEntries(bodies.split(' | ').map((body, i) => [languages[i], title ? { title: title[i], body } : { body }]));
};

export const closeMessages = texts(
  'Close | Cerrar | Fermer | Schließen | chiudere | Fechar | Закрыть | 閉じる | 关闭 | 닫힌 | बंद करें | لإغلاق | סגור | Menutup',
);
export const cancelMessages = texts(
  'Cancel | Cancelar | Annuler | Abbrechen | annullare | Cancelar | Отменить | キャンセル | 取消 | 취소 | रद्द करें | إلغاء | לבטל | Membatalkan',
);
export const removeMessages = texts(
  'Remove | Eliminar | Retirer | Entfernen | Rimuovere | Remover | Удалить | 削除 | 移除 | 삭제 | हटाएँ | إزالة | הסר | Hapus',
);
export const currentLocationMessages = texts(
  'Current Device Location | Tu ubicación | Votre position | Mein Standort | La tua posizione | Local onde se encontra | Мое местоположение | 現在地 | 您的位置 | 내 위치 | आपकी जगह | موقعك | המיקום שלך | Lokasi Anda',
);
export const photoVideoMessages = texts(
  'Photo/Video | Foto/Vídeo | Photo/Vidéo | Foto/Video | Foto/Video | Foto/Vídeo | Фото/видео | 写真/ビデオ | 照片/视频 | 사진/비디오 | तस्वीर/वीडियो | صورة/فيديو | תמונה/וידאו | Foto/Video',
);
export const choosePhotoMessages = texts(
  'Choose Photo | Escoge una foto | Choisissez la photo | Wähle ein Foto aus | Scegli la foto | Escolher Foto | Выбрать фото | 写真を選択 | 选择照片 | 사진 선택 | तस्विर का चयन करो | اختر الصورة | בחר תמונה | Pilih foto',
);
export const changePhotoMessages = texts(
  'Change Photo | Cambiar foto | Changer la photo | Foto ändern | Cambia la foto | Mudar Foto | Изменить фото | 写真を変更 | 更改照片 | 사진 변경 | तस्विर बदलो | تغيير الصورة | שנה תמונה | Ganti foto',
);
export const takePhotoMessages = texts(
  'Take Photo | Tomar foto | Prendre une photo | Foto aufnehmen | Scatta la foto | Tirar Foto | Сделать фото | 写真を撮る | 拍照 | 사진 찍기 | तस्विर ले | اتخاذ صورة | צלם תמונה | Ambil foto',
);
export const chooseFromLibraryMessages = texts(
  'Choose From Library | Escoge de la biblioteca | Choisir dans la bibliothèque | Aus der Bibliothek auswählen | Scegli dalla libreria | Escolher da Biblioteca | Выбрать из библиотеки | ライブラリから選択 | 从图库中选择 | 라이브러리에서 선택 | पुस्तकालय से चुनें | اختر من المكتبة | בחר מהספריה | Pilih dari Bibliotek',
);
export const youCanChooseOneImageMessages = texts(
  'You can choose one image | Puedes escoger una imagen | Vous pouvez choisir une image | Du kannst nur ein Bild auswählen | Puoi scegliere una foto | Você pode escolher uma imagem | Вы можете выбрать одно изображение | 写真を1枚まで選択できます | 你可以选择一张图片 | 사진을 1장 선택 할 수 있습니다 | आप एक तस्वीर का चयन कर सकते हैं | يمكنك اختيار صورة واحدة | אתה יכול לבחור אחת מהתמונות | Anda dapat memilih satu gambar',
);
export const chooseFileMessages = texts(
  'Choose File | Elegir archivo | Choisir un fichier | Datei auswählen | Scegli il file | Escolher arquivo | Выбрать файл | ファイルを選択 | 选择文件 | 파일 선택 | फ़ाइल चुनें | اختر ملفًا | בחר קובץ | Pilih file',
);
export const chooseFileTypeMessages = texts('Choose a File Type');
export const fileMessages = texts('File');
export const missingFileMessages = texts('File Not Found');

const tryAgain =
  'Please check your connection and try again. | Comprueba tu conexión e inténtalo de nuevo. | Vérifiez votre connexion et réessayez. | Bitte prüfe deine Verbindung und versuche es noch einmal. | Controlla la connessione e riprova. | Verifique sua conexão e tente novamente. | Проверьте подключение и повторите попытку. | 接続を確認して、もう一度お試しください。 | 请检查网络连接后重试。 | 연결을 확인하고 다시 시도하세요. | अपना कनेक्शन जाँचें और फिर कोशिश करें। | تحقق من الاتصال وحاول مرة أخرى. | בדוק את החיבור ונסה שוב. | Periksa koneksi Anda lalu coba lagi.';
export const errorUploadingImageMessages = texts(
  tryAgain,
  'Photo Not Uploaded | La foto no se ha subido | La photo n’a pas été envoyée | Foto nicht hochgeladen | Foto non caricata | A foto não foi enviada | Фото не загружено | 写真をアップロードできませんでした | 照片未上传 | 사진을 업로드하지 못했습니다 | फ़ोटो अपलोड नहीं हुई | لم يتم رفع الصورة | התמונה לא הועלתה | Foto tidak terunggah',
);
export const errorUploadingFileMessages = texts(
  tryAgain,
  'File Not Uploaded | El archivo no se ha subido | Le fichier n’a pas été envoyé | Datei nicht hochgeladen | File non caricato | O arquivo não foi enviado | Файл не загружен | ファイルをアップロードできませんでした | 文件未上传 | 파일을 업로드하지 못했습니다 | फ़ाइल अपलोड नहीं हुई | لم يتم رفع الملف | הקובץ לא הועלה | File tidak terunggah',
);
export const fileTooLargeMessages = texts(
  'Please choose a file of less than 50 MB. | Elige un archivo de menos de 50 MB. | Choisissez un fichier de moins de 50 Mo. | Bitte wähle eine Datei unter 50 MB. | Scegli un file di meno di 50 MB. | Escolha um arquivo com menos de 50 MB. | Выберите файл меньше 50 МБ. | 50 MB未満のファイルを選択してください。 | 请选择小于 50 MB 的文件。 | 50MB 미만의 파일을 선택하세요. | 50 MB से छोटी फ़ाइल चुनें। | اختر ملفًا أصغر من 50 ميغابايت. | בחר קובץ קטן מ-50 MB. | Pilih file yang lebih kecil dari 50 MB.',
  'File Too Large | El archivo es demasiado grande | Fichier trop volumineux | Datei zu groß | File troppo grande | Arquivo grande demais | Файл слишком большой | ファイルが大きすぎます | 文件过大 | 파일이 너무 큽니다 | फ़ाइल बहुत बड़ी है | الملف كبير جدًا | הקובץ גדול מדי | File terlalu besar',
);
export const cameraPermissionsMessages = texts(
  'Please allow the camera for this app in the settings. | Permite el uso de la cámara en los ajustes. | Autorisez l’appareil photo dans les réglages. | Bitte erlaube die Kamera in den Einstellungen. | Consenti l’uso della fotocamera nelle impostazioni. | Permita o uso da câmera nas configurações. | Разрешите доступ к камере в настройках. | 設定でカメラの使用を許可してください。 | 请在设置中允许使用相机。 | 설정에서 카메라 사용을 허용하세요. | सेटिंग में कैमरे की अनुमति दें। | اسمح باستخدام الكاميرا من الإعدادات. | אפשר גישה למצלמה בהגדרות. | Izinkan kamera di pengaturan.',
  'No Access to the Camera | Sin acceso a la cámara | Pas d’accès à l’appareil photo | Kein Zugriff auf die Kamera | Nessun accesso alla fotocamera | Sem acesso à câmera | Нет доступа к камере | カメラを使用できません | 无法使用相机 | 카메라에 접근할 수 없습니다 | कैमरे की पहुँच नहीं है | لا يمكن الوصول إلى الكاميرا | אין גישה למצלמה | Tidak ada akses ke kamera',
);
