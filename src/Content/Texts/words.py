#!/usr/bin/env python3
"""Lists the Chinese words and the Japanese phrases of the tables, at whose ends lines may break; run it when texts have been added. Needs Debian's packages libicu, mecab and mecab-jumandic-utf8."""
import csv
import ctypes
import ctypes.util
import pathlib
import re
import subprocess

here = pathlib.Path(__file__).parent
longest = 12  # letters
unknown = ["骑手", "取名", "好卖", "猫抓柱", "集章卡"]  # to the Chinese dictionary


def texts(language):
    with open(here / f"{language}.csv", newline="") as table:
        return [line for row in csv.reader(table) if len(row) > 1 for line in re.sub("<[^>]+>", "", row[1]).split("\\n")]


def chinese():
    name = ctypes.util.find_library("icuuc")
    library, version = ctypes.CDLL(name), name.split(".so.")[1]
    begin, following, end = (getattr(library, f"ubrk_{what}_{version}") for what in ["open", "next", "close"])
    begin.restype = ctypes.c_void_p
    for text in texts("zh"):
        letters, error = text.encode("utf-16-le"), ctypes.c_int(0)
        breaks = ctypes.c_void_p(begin(1, b"zh", letters, len(letters) // 2, ctypes.byref(error)))
        start = 0
        while (stop := following(breaks)) >= 0:
            yield letters[2 * start:2 * stop].decode("utf-16-le")
            start = stop
        end(breaks)


def japanese():
    """A name stands at each number in brackets."""
    lines = "\n".join(re.sub(r"\{[^}]*\}", "〇", text) for text in texts("ja"))
    phrase, before = "", None
    for line in subprocess.run(["mecab", "-d", "/var/lib/mecab/dic/juman-utf8"], input=lines, capture_output=True, text=True, check=True).stdout.splitlines():
        word, _, kind = line.partition("\t")
        kind = kind.split(",") if kind else None
        short = len(word) == 1 and kind and kind[0] == "名詞" and phrase.endswith("の") and len(phrase) < 6
        if not kind or not before or not short and begins(word, kind, *before):
            yield phrase
            phrase = ""
        phrase += word if kind else ""
        before = (word, kind) if kind else None


def begins(word, kind, last, was):
    """Whether a phrase begins with this word; names of kinds are the dictionary's."""
    if "特殊" in (kind[0], was[0]):
        return True
    leans = kind[0] in ("助詞", "助動詞", "判定詞", "接尾辞") or kind[1] in ("形式名詞", "副詞的名詞") or kind[4] in ("する", "できる") and was[0] == "名詞"
    short = was[0] == "名詞" and len(last) == 1 and last != "〇" or kind[0] == "名詞" and len(word) == 1 and was[0] in ("名詞", "接尾辞")
    return not (leans or short and kind[0] in ("名詞", "動詞") or was[0] == "接頭辞" or was[1] == "数詞" or last == word)


for language, words in [("zh", [*chinese(), *unknown]), ("ja", japanese())]:
    found = {word for word in words if re.fullmatch("[\u3041-\u30ff\u4e00-\u9fff々]{2,%d}" % longest, word)}
    (here / f"{language}.words").write_text("\n".join(sorted(found)))
