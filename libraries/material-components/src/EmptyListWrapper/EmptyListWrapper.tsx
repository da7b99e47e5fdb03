import { StyleSheet, View } from 'react-native';
import type { PropsOf } from '../../../../lib/definition/library.ts';
import { Picture } from '../../../kit/Picture.tsx';
import { Text } from '../../../kit/Text.tsx';
import { elevation, radius, shade, space } from '../../../tokens.ts';
import { Button } from '../Button/Button.tsx';
import type manifest from './manifest.ts';

type Props = PropsOf<typeof manifest> & { readonly color?: string };

/** An empty stage with the light left on: what is missing, and the one thing that helps. Quiet, it is a few words among other things. */
export function EmptyListWrapper({ quiet, textTitleDisplay, emptyStateImageStatus, buttonType = 'noButton', styles: given, color, ...props }: Props) {
  const title = textTitleDisplay !== 'noText' && props.title?.trim();
  const subtitle = textTitleDisplay !== 'noText' && textTitleDisplay !== 'titleOnly' && props.subtitle;
  const image = emptyStateImageStatus !== 'noImage' && props.imageSource;
  const button = buttonType !== 'noButton' && buttonType;
  if (!title && !subtitle && !image && !button) return null;
  return (
    <View style={styles.stage}>
      {/* Light words stand out by themselves. */}
      {!color && !quiet && <View style={styles.light} />}
      {image && <Picture source={image} contentFit="contain" style={styles.image} />}
      {title && (
        <Text kind={quiet ? 'body' : 'title'} color={color ?? (quiet ? shade.quiet : undefined)} center style={!quiet && given?.title}>
          {title}
        </Text>
      )}
      {subtitle && (
        <Text kind="label" color={shade.quiet} center>
          {subtitle}
        </Text>
      )}
      {button && (
        <Button
          type={button}
          text={props.buttonText}
          icon={props.buttonIcon}
          action={props.buttonAction}
          primaryColor={props.buttonPrimaryColor}
          contrastColor={props.buttonContrastColor}
          shadow={props.buttonShadow}
          upperCase={props.buttonUpperCase}
          borderRadius={props.buttonBorderRadius}
        />
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  stage: { alignItems: 'center', gap: space.s, padding: space.xl },
  light: {
    position: 'absolute',
    bottom: 16,
    width: 12,
    height: 12,
    borderRadius: radius.pill,
    transform: [{ scaleX: 6 }],
    backgroundColor: shade.lamp,
    boxShadow: elevation.pool,
  },
  image: { width: 160, height: 160 },
});
