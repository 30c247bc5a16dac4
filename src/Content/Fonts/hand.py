#!/usr/bin/env python3
"""Makes the diary's hand out of the npm package @fontsource/playpen-sans: one plain face for Latin, Vietnamese and Cyrillic letters.

Run it in the unpacked package; needs Debian's packages python3-fonttools and python3-brotli.
"""
import pathlib
import tempfile

from fontTools import merge, subset
from fontTools.ttLib import TTFont

here = pathlib.Path(__file__).parent
with tempfile.TemporaryDirectory() as folder:
    parts = []
    for script in ["latin", "latin-ext", "cyrillic", "vietnamese"]:
        part = TTFont(f"files/playpen-sans-{script}-500-normal.woff2")
        part.flavor = None
        for table in ["GSUB", "GPOS", "GDEF", "STAT", "gasp", "prep"]:
            if table in part:
                del part[table]
        parts.append(f"{folder}/{script}.ttf")
        part.save(parts[-1])
    face = merge.Merger().merge(parts)
letters = subset.Subsetter(subset.Options(hinting=False, layout_features=[], name_IDs=[0, 1, 2, 5, 13, 14]))
letters.populate(unicodes=[code for code in face.getBestCmap() if code < 0x250 or 0x300 <= code < 0x460 or 0x1EA0 <= code < 0x2200])
letters.subset(face)
face.save(here / "Playpen.ttf")
