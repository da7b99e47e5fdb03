import { use, useMemo } from 'react';
import { View } from 'react-native';
import { ScreenContext } from '../contexts.ts';
import { Objects, type ObjectType } from '../objects.tsx';
import { useServices } from '../useStore.ts';

/** Draws a component that several screens share, with the records around its place. If its objects have been laid out already, they are the children. */
export const componentInstance: ObjectType = {
  Draw: function ComponentInstance({ object, children }) {
    const screen = use(ScreenContext);
    const component = useServices().getApp().components[object.attributes?.componentId];
    const handle = useMemo(() => component && { ...screen, component }, [screen, component]);
    return (
      handle && (
        <View style={object.layout}>
          <ScreenContext value={handle}>{children ?? <Objects objects={handle.component.layout.body} />}</ScreenContext>
        </View>
      )
    );
  },
};
