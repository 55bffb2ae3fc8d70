/*
 * Draws food, toys and small objects in fixed colours of their own, so the methods take the
 * surface alone and leave out the palette. Each picture is built from back to front around 0, 0,
 * with a later shape often hiding the unfinished edge of an earlier one. Two of them embed another
 * picture at a reduced scale: one from this same object, and one from the creatures module, which
 * is handed a filler palette. The separate export at the end draws a disc with a question mark and
 * stands outside the collection.
 */
import { DARK, darker, faded, GOLD, WHITE } from '../canvas/colour';
import { circle, ellipse, line, path, polygon, rect, star } from '../canvas/shape';
import { lit, scatter, solid, type Thing } from './brush';
import { creatures } from './creatures';

/** Things to eat and small things that fall out of machines. */
export const treats = {
  dumpling(canvas) {
    solid(
      canvas,
      path('M-40 34 Q-52 0 -16 -14 Q-8 -22 0 -36 Q8 -22 16 -14 Q52 0 40 34 Q0 46 -40 34Z'),
      '#fff0dc',
    );
    canvas.stroke(path('M-4 -26 Q-22 -6 -28 14 M0 -24 Q0 -4 0 14 M4 -26 Q22 -6 28 14'), 3, '#d9b98a');
  },
  pineappleCake(canvas) {
    solid(canvas, rect(-40, -26, 80, 56, 10), '#f2b44d');
    solid(canvas, ellipse(0, 2, 15, 18), '#ffd166', 2.5);
    canvas.stroke(path('M-11 -8 L11 12 M11 -8 L-11 12'), 2, '#c98a2b');
    for (const turn of [-0.08, 0, 0.08])
      canvas.at(
        0,
        -14,
        0.4,
        () => solid(canvas, path('M0 4 Q-12 -14 0 -32 Q12 -14 0 4Z'), '#5fb34a', 3),
        turn,
      );
  },
  bubbleTea(canvas) {
    // The straw is painted before the cup and lid, which hide its lower end and make it look
    // pushed in.
    canvas.stroke(line([6, -20], [16, -52]), 8, '#ff6f91');
    const cup = polygon([-28, -26], [28, -26], [21, 46], [-21, 46]);
    solid(canvas, cup, '#d9a87a');
    canvas.within(cup, () => {
      // Pearls fill rows of five from the bottom: 0 to 4 at y 40, 5 to 9 at y 30, and 10 and 11 at
      // y 20. The cup is narrower than a full row at the bottom, so the clip trims the outer
      // pearls to its walls.
      for (let pearl = 0; pearl < 12; pearl++)
        canvas.fill(circle(-20 + (pearl % 5) * 10, 40 - Math.floor(pearl / 5) * 10, 4.8), '#4a2a1c');
    });
    solid(canvas, rect(-32, -32, 64, 9, 4), '#fff6ea', 2.5);
  },
  mangoIce(canvas) {
    solid(canvas, path('M-36 8 Q-34 -40 0 -42 Q34 -40 36 8Z'), '#fff0c2');
    for (const [x, y] of [
      [-16, -14],
      [4, -26],
      [18, -8],
      [-2, -4],
      [-24, 2],
    ] as const)
      solid(canvas, rect(x - 7, y - 7, 14, 13, 3), '#ffb02e', 2);
    // The bowl comes last so that its rim at y 8 covers the lower edge of the mound and the cubes.
    solid(canvas, path('M-46 8 H46 Q40 44 0 46 Q-40 44 -46 8Z'), '#8fd0f2');
  },
  daifuku(canvas) {
    solid(canvas, path('M-26 -16 Q0 -60 26 -16 Q20 2 0 4 Q-20 2 -26 -16Z'), '#f2485f');
    for (const [x, y] of [
      [-8, -20],
      [8, -22],
      [0, -10],
    ] as const)
      canvas.fill(ellipse(x, y, 1.8, 2.8), '#ffe08a');
    solid(
      canvas,
      path('M-44 24 Q-44 -10 -20 -8 Q0 2 20 -8 Q44 -10 44 24 Q40 42 0 42 Q-40 42 -44 24Z'),
      '#fff2f5',
    );
  },
  riceBall(canvas) {
    solid(
      canvas,
      path('M0 -42 Q14 -42 24 -22 L42 16 Q50 40 24 40 H-24 Q-50 40 -42 16 L-24 -22 Q-14 -42 0 -42Z'),
      '#fdfdfa',
    );
    canvas.fill(rect(-17, 8, 34, 32, 4), '#2f4a3a');
    for (const x of [-13, 13]) canvas.fill(circle(x, -6, 3.6), DARK);
  },
  sushi(canvas) {
    solid(canvas, rect(-42, 0, 84, 34, 16), '#fdfdfa');
    solid(canvas, path('M-48 6 Q-46 -30 0 -30 Q46 -30 48 6 Q24 14 0 8 Q-24 14 -48 6Z'), '#ff8f5f');
    for (const x of [-24, -4, 16]) canvas.stroke(path(`M${x} -22 Q${x + 10} -8 ${x + 4} 4`), 4, '#ffd0b5');
  },
  takoyaki(canvas) {
    solid(canvas, circle(0, 4, 39), '#c98045');
    solid(
      canvas,
      path('M-36 -4 Q-26 -38 4 -34 Q36 -28 36 0 Q26 12 16 0 Q8 14 -4 2 Q-16 16 -22 2 Q-32 8 -36 -4Z'),
      '#6b3a1e',
      2,
    );
    canvas.stroke(path('M-22 -14 L-8 -26 L0 -12 L14 -26 L22 -10'), 4, '#fff2cf');
    for (const [x, y] of [
      [-14, -4],
      [8, -6],
      [22, -2],
    ] as const)
      canvas.fill(circle(x, y, 3), '#5fb34a');
  },
  milk(canvas) {
    solid(canvas, rect(-26, -14, 52, 58, 4), '#ffd0dc');
    solid(canvas, polygon([-26, -14], [-14, -36], [14, -36], [26, -14]), '#ff9fb8', 3);
    solid(canvas, rect(-14, -46, 28, 11, 2), '#ffd0dc', 3);
    // Goes through the object's own name, which is ready by the time a picture is drawn. One
    // argument is enough because satisfies, unlike a type annotation, keeps the strawberry's own
    // one-parameter signature. At scale 0.36 its tip at y 46 lands at 18 + 16.6, about 35, inside
    // the carton that ends at 44.
    canvas.at(0, 18, 0.36, () => treats.strawberry(canvas));
  },
  strawberry(canvas) {
    solid(canvas, path('M0 46 Q-42 14 -36 -16 Q-20 -34 0 -22 Q20 -34 36 -16 Q42 14 0 46Z'), '#f2485f');
    for (const [x, y] of [
      [-16, -4],
      [4, -8],
      [18, 4],
      [-6, 14],
      [8, 24],
    ] as const)
      canvas.fill(ellipse(x, y, 3, 4.5), '#ffe08a');
    canvas.fill(star(0, -24, 20, 5, 8), '#4fb36a');
  },
  daruma(canvas) {
    solid(canvas, path('M-42 8 Q-42 -42 0 -42 Q42 -42 42 8 Q40 44 0 44 Q-40 44 -42 8Z'), '#e0433d');
    solid(canvas, ellipse(0, -8, 28, 21), '#fff2df', 2);
    for (const x of [-11, 11])
      canvas
        .fill(circle(x, -8, 7), WHITE)
        .fill(circle(x, -8, 4), DARK)
        .stroke(line([x - 7, -20], [x + 7, -20]), 4, DARK);
    canvas.stroke(path('M-16 28 Q0 36 16 28'), 5, GOLD);
  },
  foxMask(canvas) {
    solid(canvas, path('M-40 -44 L-16 -26 H16 L40 -44 Q46 6 0 46 Q-46 6 -40 -44Z'), '#fdfaf5');
    for (const side of [-1, 1]) {
      canvas.fill(polygon([34 * side, -36], [20 * side, -22], [34 * side, -14]), '#e0433d');
      canvas
        .stroke(path(`M${8 * side} 2 Q${18 * side} -10 ${28 * side} -8`), 5, DARK)
        .stroke(path(`M${14 * side} 18 L${28 * side} 12`), 3, '#e0433d');
    }
    canvas.fill(circle(0, 30, 5), DARK).fill(circle(0, -14, 5), '#e0433d');
  },
  ema(canvas) {
    canvas.stroke(path('M-14 -26 Q0 -54 14 -26'), 4, '#e0433d');
    solid(canvas, polygon([-44, -8], [0, -32], [44, -8], [44, 38], [-44, 38]), '#e8c08a');
    // The palette constant is declared further down, which works because this body runs when the
    // picture is drawn, after the module has loaded. A call during loading would throw.
    canvas.at(0, 12, 0.34, () => creatures.luckyCat(canvas, NO_PALETTE));
  },
  bell(canvas) {
    canvas.stroke(circle(0, -38, 8), 5, '#e0433d');
    solid(canvas, circle(0, 6, 38), GOLD);
    canvas
      .stroke(line([-37, 2], [37, 2]), 5, darker(GOLD, 0.35))
      .fill(circle(0, 18, 7), DARK)
      .stroke(line([0, 20], [0, 42]), 5, DARK);
  },
  ufo(canvas) {
    // The beam is painted first and translucent, so the saucer covers its upper end and the light
    // seems to come from underneath.
    canvas.fill(polygon([-18, 14], [18, 14], [34, 50], [-34, 50]), '#ffe08a', 0.45);
    solid(canvas, path('M-24 -8 Q-22 -38 0 -38 Q22 -38 24 -8Z'), '#8fe0ff');
    solid(canvas, ellipse(0, 2, 46, 15), '#a8b4d0');
    for (const x of [-28, -10, 10, 28]) canvas.fill(circle(x, 4, 4), GOLD);
  },
  moon(canvas) {
    solid(canvas, circle(0, 0, 42), '#f2e6b8');
    for (const [x, y, size] of [
      [-14, -12, 9],
      [16, 4, 12],
      [-8, 20, 7],
      [14, -24, 5],
    ] as const)
      canvas.fill(circle(x, y, size), '#d9c68a');
  },
  shootingStar(canvas) {
    for (const [y, colour] of [
      [-10, '#ff8fb8'],
      [2, '#ffe08a'],
      [14, '#8fd0ff'],
    ] as const)
      canvas.stroke(line([-46, y + 26], [14, y - 8]), 8, colour);
    solid(canvas, star(20, -12, 30, 5, 14), GOLD);
  },
  mushroom(canvas) {
    solid(canvas, path('M-16 6 L-20 42 Q0 50 20 42 L16 6Z'), '#fff2df');
    solid(canvas, path('M-46 10 Q-42 -44 0 -44 Q42 -44 46 10 Q0 20 -46 10Z'), '#e8485a');
    for (const [x, y, size] of [
      [-20, -12, 8],
      [6, -26, 9],
      [26, -4, 7],
      [0, 0, 5],
    ] as const)
      canvas.fill(circle(x, y, size), WHITE);
  },
  spellBook(canvas) {
    solid(canvas, rect(-34, -42, 68, 84, 6), '#6a3fb5');
    canvas.fill(rect(-28, 30, 62, 9, 2), '#fff2df').stroke(rect(-26, -35, 52, 60, 4), 2.5, GOLD);
    solid(canvas, star(0, -5, 18, 6, 9), GOLD, 2);
  },
  feather(canvas) {
    solid(canvas, path('M-34 44 Q-40 0 -4 -30 Q20 -48 40 -44 Q46 -16 26 10 Q4 38 -34 44Z'), '#ff7a2e');
    canvas
      .fill(path('M-20 30 Q-10 0 34 -38 Q30 -10 10 10 Q-4 24 -20 30Z'), '#ffd166')
      .stroke(path('M-42 50 Q-16 10 30 -34'), 4, '#a83212');
  },
  microphone(canvas) {
    // Everything is drawn upright and then turned as one by 0.09, about 32 degrees, so the grille
    // lines and collar can keep level coordinates.
    canvas.at(
      0,
      0,
      1,
      () => {
        solid(canvas, polygon([-12, -2], [12, -2], [7, 48], [-7, 48]), '#6a6f8f');
        solid(canvas, circle(0, -22, 24), '#c9cede');
        for (const y of [-34, -22, -10]) canvas.stroke(line([-19, y], [19, y]), 2, '#8a90a8');
        canvas.fill(rect(-15, -3, 30, 7, 2), GOLD);
      },
      0.09,
    );
  },
  headphones(canvas) {
    canvas.stroke(path('M-36 12 Q-40 -42 0 -42 Q40 -42 36 12'), 10, '#5a4be0');
    // A rectangle is placed by its left edge, so multiplying by side would not mirror it: -28
    // would give a cup from -28 to -8. Starting at -48 gives -48 to -28, the mirror of 28 to 48.
    for (const side of [-1, 1]) solid(canvas, rect(side < 0 ? -48 : 28, 0, 20, 38, 9), '#ff6f91');
  },
  clover(canvas) {
    canvas.stroke(path('M0 0 Q8 26 18 46'), 6, '#2f8f4a');
    // The extra 0.125 turns each leaf by 45 degrees, so the four lie on the diagonals. All pivot
    // on 0, -6, where their points meet.
    for (let leaf = 0; leaf < 4; leaf++)
      canvas.at(
        0,
        -6,
        0.5,
        () => solid(canvas, path('M0 0 C-50 -24 -30 -68 0 -48 C30 -68 50 -24 0 0Z'), '#4fc96a', 5),
        leaf / 4 + 0.125,
      );
  },
  seven(canvas) {
    const digit = path('M-28 -34 H28 L-6 42');
    // One line stroked 22 wide and then 14 leaves a dark rim of 4 all round the digit.
    canvas
      .stroke(digit, 22, '#8f140f')
      .stroke(digit, 14, lit('#ff4d3d'))
      .stroke(path('M-26 -37 H20'), 3, WHITE, 0.7);
  },
  bar(canvas) {
    solid(canvas, rect(-46, -20, 92, 40, 6), '#2a3350');
    for (const y of [-9, 9]) canvas.stroke(line([-36, y], [36, y]), 8, GOLD);
  },
  cherries(canvas) {
    canvas.stroke(path('M-18 16 Q-6 -20 14 -40 Q16 -10 22 10'), 6, '#3f9a4a');
    for (const [x, y] of [
      [-20, 24],
      [22, 20],
    ] as const) {
      solid(canvas, circle(x, y, 20), '#e0283c');
      canvas.stroke(path(`M${x - 10} ${y - 4} Q${x - 8} ${y - 11} ${x - 1} ${y - 12}`), 3.5, WHITE, 0.8);
    }
  },
  bubbles(canvas) {
    // The highlight is placed in fractions of the size, so it keeps its position on a bubble of
    // any radius while its line stays 3.5 wide. For the bubble at -14, 10 with size 28 it starts
    // at -28, 7.2 and ends at -16.8, -5.4.
    for (const [x, y, size] of [
      [-14, 10, 28],
      [22, -16, 18],
      [26, 28, 11],
    ] as const)
      canvas
        .fill(circle(x, y, size), '#9fe0ff', 0.45)
        .stroke(circle(x, y, size), 3, '#d8f4ff')
        .stroke(
          path(
            `M${x - size * 0.5} ${y - size * 0.1} Q${x - size * 0.45} ${y - size * 0.5} ${x - size * 0.1} ${y - size * 0.55}`,
          ),
          3.5,
          WHITE,
        );
  },
} satisfies Record<string, Thing>;

/** For things whose colours are their own. */
const NO_PALETTE = {
  ground: ['#000000', '#000000'],
  panel: '#000000',
  accent: '#000000',
  second: '#000000',
  ink: WHITE,
} as const;

/** The outline of a prize that nobody has won yet. */
export const hidden: Thing = (canvas) => {
  solid(canvas, circle(0, 0, 42), '#5a6480');
  // The hook and the dot are one path: the dot is a line just one unit long, made visible by the
  // stroke's width of 8.
  canvas.at(0, 0, 1.3, () =>
    canvas.stroke(path('M-12 -10 C-12 -30 14 -30 13 -11 C12 0 0 0 0 12 M0 24 L0 25'), 8, faded(WHITE, 0.92)),
  );
  // Seeds 0 to 4 give x and 9 to 13 give y, so the two are independent and the dots keep their
  // places from one drawing to the next. Subtracting 30 centres the spread: a scatter value of 0.5
  // lands on 0 and 0.75 on 15.
  for (let dot = 0; dot < 5; dot++)
    canvas.fill(circle(60 * scatter(dot) - 30, 60 * scatter(dot + 9) - 30, 1.5), WHITE, 0.5);
};
