// Generates the message classes (generated/pb.js) and their types (generated/pb.d.ts) from proto/*.proto. Also
// generates a TypeScript file for each table, story and map, so that the compiler checks them. The classes are created
// from a descriptor when they are first used: as code they would add some 8 MB to the page.
import { existsSync, mkdirSync, readdirSync, readFileSync, renameSync, rmSync, writeFileSync } from 'node:fs';
import { dirname, join, sep } from 'node:path';
import { fileURLToPath } from 'node:url';
import protobuf from 'protobufjs';
import { leaveOut } from '../base/leaveOut.ts';

const root = join(dirname(fileURLToPath(import.meta.url)), '..');

const SCALARS: Record<string, string> = {
  double: 'number',
  float: 'number',
  int32: 'number',
  uint32: 'number',
  sint32: 'number',
  fixed32: 'number',
  sfixed32: 'number',
  bool: 'boolean',
  string: 'string',
  bytes: 'Uint8Array',
};

/** Reads the messages of all `.proto` files in a folder. Skips broken files, and files that use their messages. */
export function loadProtocol(folder: string): protobuf.Root {
  const files = new Set(readdirSync(folder).filter((name) => name.endsWith('.proto')));
  for (;;) {
    const protocol = new protobuf.Root();
    let file = '';
    try {
      const typesOf = new Map<string, protobuf.Type[]>();
      for (file of files) {
        const before = protocol.nestedArray.length;
        protobuf.parse(readFileSync(join(folder, file), 'utf8'), protocol, { keepCase: true });
        typesOf.set(
          file,
          protocol.nestedArray.slice(before).filter((item) => item instanceof protobuf.Type),
        );
      }
      for (file of files) {
        const types = typesOf.get(file)!;
        for (const field of types.flatMap((type) => type.fieldsArray)) fieldType(field.resolve());
        for (const { name } of types) {
          const reply = name.replace(/^cs_/, 'sc_');
          if (!protocol.get(reply)) throw new Error(`${name} needs a reply, ${reply}, even if that is empty`);
        }
      }
      return protocol;
    } catch (error) {
      leaveOut(`proto/${file}`, error);
      files.delete(file);
    }
  }
}

function fieldType(field: protobuf.Field): string {
  const scalar = SCALARS[field.type];
  if (!scalar && !field.resolvedType) {
    throw new Error(
      `${field.parent?.name}.${field.name}: ${field.type} can't be used. 64-bit numbers decode to objects, which break keys and comparison; double holds times and ids exactly.`,
    );
  }
  const single =
    scalar ?? (field.resolvedType instanceof protobuf.Enum ? 'number' : field.resolvedType!.name);
  if (field instanceof protobuf.MapField) return `Record<string, ${single}>`;
  return field.repeated ? `${single}[]` : single;
}

function declare(type: protobuf.Type): string {
  const isRecord = (field: protobuf.Field) =>
    field.resolvedType instanceof protobuf.Type && !field.repeated && !(field instanceof protobuf.MapField);
  const mark = (field: protobuf.Field) => (field.getOption('proto3_optional') ? '?' : '');
  const fields = type.fieldsArray.map(
    (field) => `    ${field.name}${mark(field)}: ${fieldType(field)}${isRecord(field) ? ' | null' : ''};\n`,
  );
  const reply = type.name.startsWith('cs_')
    ? `    /** Never set: names the reply's type. */\n    readonly $reply?: sc_${type.name.slice(3)};\n`
    : '';
  return `  interface ${type.name} {\n${fields.join('')}${reply}  }\n  const ${type.name}: MessageClass<${type.name}>;\n`;
}

export function generate(): void {
  const protocol = loadProtocol(join(root, 'proto'));
  const types = protocol.nestedArray.filter((item) => item instanceof protobuf.Type);
  const enums = protocol.nestedArray.filter((item) => item instanceof protobuf.Enum);
  const requests = types.filter((type) => type.name.startsWith('cs_')).map((type) => type.name.slice(3));

  const declarations = `import type { MessageClass } from '#proto/fields';
export declare namespace pb {
${types.map(declare).join('')}${enums.map((item) => `  const ${item.name}: Record<string, number> & Record<number, string>;\n`).join('')}}
/** Request and reply by base name. */
export interface Requests {
${requests.map((name) => `  ${name}: [pb.cs_${name}, pb.sc_${name}];\n`).join('')}}
`;
  const code = `import protobuf from 'protobufjs/light.js';
export const pb = {};
// Each message has all fields as its own properties. By default, empty ones are on the prototype, and copies lose them.
protobuf.Type.generateConstructor = (type) => {
  const make = protobuf.util.codegen(['given']);
  for (const field of type.fieldsArray.filter((each) => !each.getOption('proto3_optional')))
    make('this.%s=%j', field.name, field.map ? {} : field.repeated ? [] : field.resolve().defaultValue);
  return make('for(const name of Object.keys(given??{}))if(given[name]!=null)this[name]=given[name]');
};
const root = protobuf.Root.fromJSON(${JSON.stringify(protocol.toJSON())});
for (const item of root.nestedArray) {
  Object.defineProperty(pb, item.name, {
    enumerable: true,
    get: () => item.ctor ?? { ...item.values, ...item.valuesById },
  });
}
`;
  write('pb.d.ts', declarations);
  write('pb.js', code);
}

/** The TypeScript type of each kind of data file, by its path in `res`. */
const DATA: [path: RegExp, type: string][] = [
  [/^config\/xls\/(\w+)/, "import('#rules/tables').Row<'$1'>[]"],
  [/^json\/animate\/\d+/, "import('#clientCore/story/StoryScript').StoryScript"],
  [/^map\/\w+\/layout/, "import('#rules/mapGround').MapLayout"],
];

/**
 * Copies tables, stories and maps to `generated/res`, where the compiler checks their types. Line numbers stay the
 * same: an error in `generated/res/config/xls/shop.json.ts` is in the same line of `res/config/xls/shop.json`.
 */
export function generateData(): void {
  const filesIn = (folder: string, ending: string) =>
    readdirSync(join(root, folder), { recursive: true, encoding: 'utf8' })
      .filter((name) => name.endsWith(ending))
      .map((name) => name.replaceAll(sep, '/'));
  mkdirSync(join(root, 'generated/res'), { recursive: true });
  const left = new Set(filesIn('generated/res', '.ts'));
  for (const file of filesIn('res', '.json')) {
    const kind = DATA.find(([path]) => path.test(file));
    if (!kind) continue;
    const type = kind[1].replace('$1', kind[0].exec(file)![1]);
    const content = readFileSync(join(root, 'res', file), 'utf8').trimEnd();
    write(`res/${file}.ts`, `(${content}) satisfies ${type};\n`);
    left.delete(`${file}.ts`);
  }
  for (const file of left) rmSync(join(root, 'generated/res', file), { force: true });
}

/** Replaces a file in one step, since other servers and test runs may be reading it. */
function write(name: string, content: string): void {
  const file = join(root, 'generated', name);
  if (existsSync(file) && readFileSync(file, 'utf8') === content) return;
  mkdirSync(dirname(file), { recursive: true });
  writeFileSync(`${file}.${process.pid}`, content);
  renameSync(`${file}.${process.pid}`, file);
}

if (process.argv[1]?.endsWith('generate.ts')) {
  generate();
  generateData();
}
