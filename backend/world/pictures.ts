import { appIcons } from '../../src/shared/icons/appIcons'

/** An SVG that covers its box. It is cropped instead of stretched. */
export const picture = (width: number, height: number, drawing: string) =>
  new Response(
    `<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 ${width} ${height}" width="${width}" height="${height}" preserveAspectRatio="xMidYMid slice">${drawing}</svg>`,
    { headers: { 'Content-Type': 'image/svg+xml; charset=utf-8', 'Cache-Control': 'max-age=3600' } },
  )

export const font = 'font-family="PingFang SC, Noto Sans CJK SC, Microsoft YaHei, sans-serif"'

export const drawCaptcha = (text: string) =>
  picture(
    96,
    32,
    `<rect width="96" height="32" fill="#F3F6FA"/><path d="M0 22Q24 4 48 18T96 12" stroke="#9DB4CE" fill="none"/>
    <text x="48" y="23" font-size="20" letter-spacing="3" text-anchor="middle" font-weight="600" fill="#27496D" ${font}>${text}</text>`,
  )

const avatarColours = ['#D97757', '#5B8DB8', '#6A9F71', '#B0729B', '#C79A3B', '#5F9EA0', '#8578B5', '#A0694B']

export const drawAvatar = (name: string) =>
  picture(
    96,
    96,
    `<rect width="96" height="96" fill="${avatarColours[(name.codePointAt(0) ?? 0) % avatarColours.length]}"/>
    <text x="48" y="64" font-size="44" text-anchor="middle" fill="#fff" ${font}>${escapeText(name.slice(0, 1))}</text>`,
  )

/** An icon of the client on a coloured background. */
export const drawIcon = (icon: keyof typeof appIcons, ground: string, ink: string) => {
  const paths = appIcons[icon].slice(-1).map(({ d }) => `<path d="${d}"/>`)
  return picture(
    96,
    96,
    `<rect width="96" height="96" fill="${ground}"/><g transform="translate(21 21) scale(2.25)" fill="none" stroke="${ink}" stroke-width="1.5" stroke-linecap="round" stroke-linejoin="round">${paths.join('')}</g>`,
  )
}

export const escapeText = (text: string) => text.replace(/[&<>"]/g, character => `&#${character.charCodeAt(0)};`)

export const drawShopLogo = (name: string, colour: string) =>
  picture(
    96,
    96,
    `<rect width="96" height="96" rx="16" fill="${colour}"/><path d="M20 44L48 22L76 44V50H20Z" fill="#fff" opacity=".9"/>
    <text x="48" y="78" font-size="24" text-anchor="middle" font-weight="700" fill="#fff" ${font}>${escapeText(name.slice(0, 2))}</text>`,
  )
