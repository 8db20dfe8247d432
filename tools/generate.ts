// Turns proto/*.proto into generated/pb.js (the types at run time) and generated/pb.d.ts (their fields).
import { mkdirSync, readdirSync, writeFileSync } from 'node:fs';
import { dirname, join } from 'node:path';
import { fileURLToPath } from 'node:url';
import protobuf from 'protobufjs';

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

function loadProtocol(): protobuf.Root {
  const protocol = new protobuf.Root();
  const folder = join(root, 'proto');
  const files = readdirSync(folder).filter((name) => name.endsWith('.proto'));
  protocol.loadSync(
    files.map((name) => join(folder, name)),
    { keepCase: true },
  );
  protocol.resolveAll();
  return protocol;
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
  const fields = type.fieldsArray.map((field) => ({
    name: field.name,
    type: fieldType(field),
    orNull: isRecord(field) ? ' | null' : '',
  }));
  const given = fields.map((field) => `${field.name}?: ${field.type}${field.orNull}`).join('; ');
  const held = fields.map((field) => `    ${field.name}: ${field.type}${field.orNull};\n`).join('');
  const reply = type.name.startsWith('cs_')
    ? `    /** Never set: names the reply's type. */\n    readonly $reply?: sc_${type.name.slice(3)};\n`
    : '';
  return `  class ${type.name} {\n    constructor(fields?: { ${given} });\n${held}${reply}  }\n`;
}

export function generate(): void {
  const protocol = loadProtocol();
  const types = protocol.nestedArray.filter((item) => item instanceof protobuf.Type);
  const enums = protocol.nestedArray.filter((item) => item instanceof protobuf.Enum);
  const requests = types.filter((type) => type.name.startsWith('cs_')).map((type) => type.name.slice(3));

  const declarations = `export declare namespace pb {
${types.map(declare).join('')}${enums.map((item) => `  const ${item.name}: Record<string, number> & Record<number, string>;\n`).join('')}}
/** Request and reply by base name. */
export interface Requests {
${requests.map((name) => `  ${name}: [pb.cs_${name}, pb.sc_${name}];\n`).join('')}}
`;
  const code = `import protobuf from 'protobufjs/light.js';
export const pb = {};
const root = protobuf.Root.fromJSON(${JSON.stringify(protocol.toJSON())});
for (const item of root.nestedArray) {
  Object.defineProperty(pb, item.name, {
    enumerable: true,
    get: () => item.ctor ?? { ...item.values, ...item.valuesById },
  });
}
`;
  mkdirSync(join(root, 'generated'), { recursive: true });
  writeFileSync(join(root, 'generated/pb.d.ts'), declarations);
  writeFileSync(join(root, 'generated/pb.js'), code);
}

if (process.argv[1]?.endsWith('generate.ts')) generate();
