import type { CatalogGift, GiftCatalogState, LanguageCode } from '@kelvo/protocol';
import { colourAt } from './colours';

/**
 * Id, name, English name, price, and the name in simplified letters where they differ. Two gifts share a name, and one
 * is known under more than one id.
 */
const GIFTS: readonly (readonly [string, string, string, number, string?])[] = [
  ['1001', '玫瑰', 'Rose', 1],
  ['1002', '小旗子', 'Little Flag', 1],
  ['1003', '加油', 'Go Go', 1],
  ['1004', '棒棒糖', 'Lollipop', 5],
  ['1005', '愛心手勢', 'Heart Sign', 5, '爱心手势'],
  ['1006', '香水', 'Perfume', 20],
  ['1007', '甜甜圈', 'Doughnut', 30],
  ['1008', '紙鶴', 'Paper Crane', 99, '纸鹤'],
  ['1009', '皇冠', 'Crown', 99],
  ['1010', '皇冠', 'Crown', 199],
  ['1011', '彩帶', 'Streamers', 100, '彩带'],
  ['1012', '麥克風', 'Microphone', 149, '麦克风'],
  ['1013', '太陽眼鏡', 'Sunglasses', 199, '太阳眼镜'],
  ['1014', '煙火棒', 'Sparkler', 299, '烟火棒'],
  ['1015', '熱氣球', 'Hot-Air Balloon', 500, '热气球'],
  ['1016', '星空', 'Starry Sky', 1000],
  ['1017', '旋轉木馬', 'Carousel', 1500, '旋转木马'],
  ['1018', '鯨魚', 'Whale', 2150, '鲸鱼'],
  ['1019', '火箭', 'Rocket', 20000],
  ['1020', '城堡', 'Castle', 34999],
];

const ALIASES: Readonly<Record<string, string[]>> = { 1001: ['2001', '2002'] };

/** The gifts that viewers of the local rooms send. */
export const GIFT_CATALOGUE: readonly CatalogGift[] = GIFTS.map(([id, name, nameEn, diamond], index) => ({
  id,
  ...(ALIASES[id] && { aliasIds: ALIASES[id] }),
  name,
  nameEn,
  diamond,
  icon: starOf(3 + (index % 7), colourAt(index)),
}));

/** Where TikTok has no name for a gift in the room's language, the English one holds. */
export function giftCatalogue(now: number, lang: LanguageCode): GiftCatalogState {
  const items = GIFT_CATALOGUE.map((gift, index) => {
    const names: { readonly [Lang in LanguageCode]?: string } = {
      'zh-TW': gift.name,
      'zh-CN': GIFTS[index]?.[4] ?? gift.name,
    };
    return { ...gift, name: names[lang] ?? gift.nameEn ?? gift.name };
  });
  return { items, loaded: true, lastFetchedAt: new Date(now).toISOString() };
}

/** Pictures that need neither a server nor a font for them: each gift is a star with rays and a colour of its own. */
function starOf(rays: number, colour: string): string {
  const corners = Array.from({ length: 2 * rays }, (_, index) => {
    const angle = (index * Math.PI) / rays - Math.PI / 2;
    const radius = index % 2 === 0 ? 22 : 11;
    return `${Math.round(24 + radius * Math.cos(angle))},${Math.round(24 + radius * Math.sin(angle))}`;
  });
  return svg(`<polygon points="${corners.join(' ')}" fill="${colour}"/>`);
}

/** A person's picture: a letter on a colour. */
export function portraitOf(letter: string, colour: string): string {
  const place = 'x="24" y="25" text-anchor="middle" dominant-baseline="middle"';
  const text = `<text ${place} font-family="sans-serif" font-size="26" fill="#fff">${letter}</text>`;
  return svg(`<rect width="48" height="48" fill="${colour}"/>${text}`);
}

function svg(content: string): string {
  const picture = `<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 48 48">${content}</svg>`;
  return `data:image/svg+xml,${encodeURIComponent(picture)}`;
}
