/** Calls `hook` with the previous and the new value whenever the field is set. Not in use yet. */
export function watch(
  object: object,
  name: string,
  caller: unknown,
  hook: (previous: any, value: any) => unknown,
): void {
  if (!object || !hook) return;
  const field = findField(object, name);
  if (!field) return;
  if (field.set) {
    console.warn(String(object), 'already have a set ');
    return;
  }
  if (!field.writable) console.warn(name, ' on ', String(object), ' is unWritable');
  let current = Reflect.get(object, name);
  Object.defineProperty(object, name, {
    enumerable: field.enumerable,
    configurable: field.configurable,
    get: () => current,
    set(value) {
      const previous = Reflect.get(object, name);
      current = value;
      hook.call(caller, previous, value);
    },
  });
}

/** Stops watching the field. */
export function unWatch(object: object, name: string): void {
  if (!object) return;
  const field = findField(object, name);
  if (!field) return;
  Object.defineProperty(object, name, {
    enumerable: field.enumerable,
    configurable: true,
    writable: true,
    value: Reflect.get(object, name),
  });
}

/** Finds the descriptor of a field, on the object itself or on its prototypes. */
function findField(object: object, name: string): PropertyDescriptor | undefined {
  for (let owner: object | null = object; owner; owner = Object.getPrototypeOf(owner)) {
    const field = Object.getOwnPropertyDescriptor(owner, name);
    if (field) return field;
  }
  console.warn('dont have prop ', name, 'on', String(object));
  return undefined;
}
