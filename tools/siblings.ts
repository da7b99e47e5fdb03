import { registerHooks } from 'node:module';

// Where a module has siblings for the platforms, what is imported after this gets the browser's.
registerHooks({
  resolve(name, context, next) {
    const found = (ending: string) => {
      try {
        return next(name + ending, context);
      } catch {}
    };
    const isSibling = name.startsWith('.') && !/\.\w+$/.test(name);
    return (isSibling && (found('.web.ts') ?? found('.ts'))) || next(name, context);
  },
});
