#!/usr/bin/env python3
"""Cuts the faces for Japanese, Korean and Chinese down to the letters that the game needs; run it when a test misses one.

Needs Debian's packages fonts-noto-cjk, fonts-noto-cjk-extra and python3-fonttools.
"""
import pathlib
import subprocess

FACES = "/usr/share/fonts/opentype/noto/NotoSansCJK-{}.ttc"
MARKS = "、。・ー～〜…—‥「」『』【】〈〉《》〔〕！？：；，．（）％＋－／＝　"

here = pathlib.Path(__file__).resolve().parent
names = next(here.parents[1].rglob("PeopleNames.cs")).read_text()


def table(encoding, first, last):
    """What people commonly write, and so may type: rows of a national table of letters."""
    pairs = (bytes([row, place]) for row in range(first, last) for place in range(0xA1, 0xFF))
    return "".join(pair.decode(encoding, "ignore") for pair in pairs)


kana = "".join(map(chr, [*range(0x3041, 0x3097), *range(0x30A1, 0x30FB)]))
for number, language, common in [
    (0, "ja", kana + table("euc_jp", 0xB0, 0xD0)),
    (1, "ko", table("euc_kr", 0xB0, 0xC9)),
    (2, "zh", table("gb2312", 0xB0, 0xD8)),
]:
    texts = (here.parent / "Texts" / f"{language}.csv").read_text()
    letters = sorted({letter for letter in texts + names + common + MARKS if ord(letter) > 0x2E7F})
    for weight in ["Medium", "Bold"]:
        subprocess.run([
            "/usr/bin/python3", "-m", "fontTools.subset", FACES.format(weight), f"--font-number={number}", f"--text={''.join(letters)}",
            f"--output-file={here / f'Noto-{language}-{weight}.otf'}", "--no-hinting", "--layout-features=", "--name-IDs=0,1,2,3,4,5,6,13,14",
            "--drop-tables+=vhea,vmtx,VORG,BASE,GSUB,GPOS,GDEF",
        ], check=True)
