#!/usr/bin/env python3
"""Lists the Chinese words of the table, at whose ends lines may break; run it when texts have been added. Needs Debian's package libicu."""
import csv
import ctypes
import ctypes.util
import pathlib
import re

here = pathlib.Path(__file__).parent
name = ctypes.util.find_library("icuuc")
library, version = ctypes.CDLL(name), name.split(".so.")[1]
begin, following, end = (getattr(library, f"ubrk_{what}_{version}") for what in ["open", "next", "close"])
begin.restype = ctypes.c_void_p


def words(text):
    letters, error = text.encode("utf-16-le"), ctypes.c_int(0)
    breaks = ctypes.c_void_p(begin(1, b"zh", letters, len(letters) // 2, ctypes.byref(error)))
    start = 0
    while (stop := following(breaks)) >= 0:
        yield letters[2 * start:2 * stop].decode("utf-16-le")
        start = stop
    end(breaks)


with open(here / "zh.csv", newline="") as table:
    texts = [re.sub(r"<[^>]+>|\\n", " ", row[1]) for row in csv.reader(table) if len(row) > 1]
found = {word for text in texts for word in words(text) if re.fullmatch("[\u4e00-\u9fff]{2,4}", word)}
(here / "zh.words").write_text(" ".join(sorted(found)))
