import { Container, Matrix, Sprite as Picture, Text } from 'pixi.js';

/**
 * Copies all visible pictures and texts of a scene into one container, at the same positions. `moving` lists the copies
 * of the pictures and texts inside `movers`.
 */
export function copyOf(
  scene: Container,
  movers: Container,
): { root: Container; moving: Container[]; count: number } {
  const root = new Container();
  const moving: Container[] = [];
  const copy = (node: Container, moves: boolean) => {
    if (!node.visible) return;
    const shown = node instanceof Text ? new Text({ text: node.text, style: node.style }) : pictureOf(node);
    if (shown) {
      const { a, b, c, d, tx, ty } = node.worldTransform;
      const scale = new Matrix(shown.scale.x, 0, 0, shown.scale.y, 0, 0);
      shown.setFromMatrix(new Matrix(a, b, c, d, tx, ty).append(scale));
      root.addChild(shown);
      if (moves) moving.push(shown);
    }
    for (const child of node.children) copy(child, moves || node === movers);
  };
  copy(scene, false);
  return { root, moving, count: root.children.length };
}

function pictureOf(node: Container): Picture | undefined {
  if (!(node instanceof Picture) || node.texture.width <= 1) return undefined;
  const picture = new Picture(node.texture);
  const { minX, maxX, minY, maxY } = node.bounds;
  picture.setSize(maxX - minX, maxY - minY);
  return picture;
}
