/*
 * Writes a ZIP archive by hand: each text is deflated behind its own header, then a directory
 * repeats the headers with their positions, and an end record tells where the directory lies.
 */
import { crc32, deflateRawSync } from 'node:zlib';

/** Packs texts under their paths, as office documents are packed. */
export function zip(files: Record<string, string>): Buffer {
  const bodies: Buffer[] = [];
  const directory: Buffer[] = [];
  let offset = 0;
  for (const [name, text] of Object.entries(files)) {
    const path = Buffer.from(name);
    const data = Buffer.from(text);
    const packed = deflateRawSync(data);
    // These 26 bytes stand alike in the local header and in the directory, so they are filled once
    // and used twice.
    const about = Buffer.alloc(26);
    about.writeUInt16LE(20, 0); // version that can read it
    about.writeUInt16LE(0x0800, 2); // names are UTF-8
    about.writeUInt16LE(8, 4); // deflated
    about.writeUInt16LE(0x21, 8); // 1 January 1980
    about.writeUInt32LE(crc32(data), 10);
    about.writeUInt32LE(packed.length, 14);
    about.writeUInt32LE(data.length, 18);
    about.writeUInt16LE(path.length, 22);
    bodies.push(Buffer.from('PK\x03\x04'), about, path, packed);

    const rest = Buffer.alloc(14);
    rest.writeUInt32LE(offset, 10);
    directory.push(Buffer.from('PK\x01\x02\x14\x00'), about, rest, path);
    // 4 counts the signature. A path of 5 bytes with 7 packed bytes moves the offset by 4 + 26 + 5
    // + 7 = 42; after the loop it is where the directory starts.
    offset += 4 + about.length + path.length + packed.length;
  }
  const list = Buffer.concat(directory);
  const end = Buffer.alloc(18);
  const count = Object.keys(files).length;
  end.writeUInt16LE(count, 4);
  end.writeUInt16LE(count, 6);
  end.writeUInt32LE(list.length, 8);
  end.writeUInt32LE(offset, 12);
  return Buffer.concat([...bodies, list, Buffer.from('PK\x05\x06'), end]);
}
