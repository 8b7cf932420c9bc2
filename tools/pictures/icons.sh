#!/bin/sh
# Renders resources/icons/colour from the open Fluent Emoji set; the PNG files are committed, so only new icons need this.
# Run it from the project's folder. Needs npm, node and rsvg-convert (Debian: librsvg2-bin).
set -eu
out=$PWD/resources/icons/colour
work=$(mktemp -d)
trap 'rm -rf "$work"' EXIT
(cd "$work" && npm init -y >/dev/null && npm install --silent @iconify-json/fluent-emoji >/dev/null)

cat >"$work/pick.js" <<'JS'
const fs = require("fs"), set = require("@iconify-json/fluent-emoji/icons.json").icons;
const [, , out] = process.argv;
// Each use of an icon gets ids of its own, so that two of them can stand in one picture.
const body = (name, prefix = "") => set[name].body.replace(/id="/g, `id="${prefix}`).replace(/url\(#/g, `url(#${prefix}`).replace(/href="#/g, `href="#${prefix}`);
const write = (name, inner) => fs.writeFileSync(`${out}/${name}.svg`, `<svg xmlns="http://www.w3.org/2000/svg" xmlns:xlink="http://www.w3.org/1999/xlink" viewBox="0 0 32 32">${inner}</svg>`);
const turned = (name, degrees, strength = 1) => `<filter id="turn" color-interpolation-filters="sRGB"><feColorMatrix type="hueRotate" values="${degrees}"/><feColorMatrix type="saturate" values="${strength}"/></filter><g filter="url(#turn)">${body(name)}</g>`;

for (const name of `1st-place-medal 2nd-place-medal 3rd-place-medal balloon books check-mark-button cloud
  door egg firecracker fireworks framed-picture grinning-face handshake hatching-chick high-voltage identification-card
  loudspeaker magnifying-glass-tilted-left memo mobile-phone prohibited red-heart satellite-antenna shield
  shopping-bags speech-balloon sports-medal stopwatch sun television video-game warning wastebasket`.split(/\s+/)) write(name, body(name));
write("hand", body("backhand-index-pointing-up"));
write("rocket-blue", turned("rocket", -130));
write("rocket-purple", turned("rocket", -65));
write("butterfly-golden", `<filter id="gold" color-interpolation-filters="sRGB"><feColorMatrix type="saturate" values="0"/><feComponentTransfer>
  <feFuncR type="table" tableValues=".42 .96 1 1 1"/><feFuncG type="table" tableValues=".20 .62 .84 .93 1"/><feFuncB type="table" tableValues=".06 .10 .30 .55 .8"/></feComponentTransfer></filter><g filter="url(#gold)">${body("butterfly")}</g>`);
write("no-ads", `<g transform="translate(0 .5) scale(.86)">${body("television", "t")}</g><g transform="translate(14.5 14.5) scale(.54)">${body("prohibited", "p")}</g>`);
JS
NODE_PATH=$work/node_modules node "$work/pick.js" "$work"
for svg in "$work"/*.svg; do
  rsvg-convert -w 192 -h 192 "$svg" -o "$out/$(basename "$svg" .svg).png"
done
