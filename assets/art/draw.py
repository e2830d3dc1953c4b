"""Draws the game's pictures, and lists them for Qt's resource compiler: draw.py <folder>"""

import sys
from pathlib import Path

import avatars
import borders
import cards
import city
import cloths
import icons
import lobby
import maps
import reactions
import souvenirs
import stickers
import surfaces
import treasures


def main(folder):
    entries = []
    for collection in (surfaces, cloths, icons, cards, avatars, borders, maps, lobby, reactions, treasures, souvenirs, city,
                       stickers):
        for name, picture in collection.pictures():
            file = folder / (name + ".svg")
            file.parent.mkdir(parents=True, exist_ok=True)
            file.write_text(picture.text(), encoding="utf-8")
            entries.append(f'<file alias="assets/{name}.svg">{name}.svg</file>')
    (folder / "pictures.qrc").write_text("<RCC><qresource prefix='/'>" + "\n".join(entries) + "</qresource></RCC>\n")


if __name__ == "__main__":
    sys.dont_write_bytecode = True
    main(Path(sys.argv[1]))
