using static Pennyway.CardKit;

namespace Pennyway;

/// "Yorumlar": the day's stars, what was liked and what was missed, and the latest words.
sealed class ReviewsCard(Reviews reviews) : HudPart(reviews.Shop)
{
    const int Reasons = 3, Notes = 4, MoreNotes = 6;

    static readonly Color good = Color.Hex("E6F6EC"), bad = Color.Hex("FDE9E1");

    public void Show(ReviewsSave book)
    {
        var face = Hud.OpenModal(book.count < 1 ? new(1000, 560) : new(1240, 960));
        Header(face, "review", Tr.Get("Yorumlar"), Palette.Lilac);
        Hud.CloseThen(face, Shop.Reputation.Open);                        // from where it was opened
        if (book.count < 1)
        {
            Stars(face, 0, 310, 250, 92);
            Say(face, Tr.Get("Henüz yorum yok: müşteriler çıkarken yorum bırakır"), PlainText, 120, 340, 736, 120, SoftInk, Align.Center);
            return;
        }
        var average = Numbers.Tenths(book.stars / (float)book.count);
        Say(face, Numbers.Tenths(Shop.Sales.Rating), BigText, 44, 138, 130, 84).Bold = true;
        Stars(face, Shop.Sales.Rating, 214, 180, 62);
        var today = Shop.State.Day;
        Say(face, book.day == today ? Tr.F("Bugün {0} yorum · ortalama {1}", book.count, average) : book.day == today - 1 ? Tr.F("Dün {0} yorum · ortalama {1}", book.count, average)
            : Tr.F("{0}. gün: {1} yorum · ortalama {2}", book.day, book.count, average), SmallText, 600, 152, 584, 56, SoftInk, Align.Right);

        Column(face, book.good, ReviewReasons.Pluses, "Beğenilenler", 36, Palette.Mint, good, Mood.Delighted);
        Column(face, book.bad, ReviewReasons.Minuses, "Daha iyi olabilir", 624, Palette.Coral, bad, Mood.Doubtful);
        var worst = ReviewReasons.Minuses.MaxBy(reason => ReviewReasons.Tally(book.bad, reason));
        var times = ReviewReasons.Tally(book.bad, worst);
        var advises = times >= ReviewReasons.AdviceAt;
        var notes = reviews.Latest().Take(advises ? Notes : MoreNotes).ToArray();
        for (var i = 0; i < notes.Length; i++) Note(face, notes[i].Note, notes[i].Line, i);

        if (!advises || ReviewReasons.Icon(Catalog, worst, null) is not { } picture) return;
        var strip = Tile(face, "Advice", 36, 806, 1156, 112, NotePaper);
        Picture(strip, picture, 72, 52, 78);
        var help = Help(worst);
        Say(strip, book.day == today - 1 && reviews.Advice(worst, times) is { } advice ? advice : $"<b>{ReviewReasons.Theme(worst)}</b> ×{Number(times)}", 32, 136, 8, help == null ? 980 : 660, 90);
        if (help is not var (place, open)) return;
        Beckon(Act(strip, "Help", Tr.Get(place), Palette.Coral, 816, 10, 320, 90, () =>
        {
            Hud.CloseModal(quiet: true);
            open();
        }));
    }

    /// Where the worst complaint is mended.
    (string Place, Action Open)? Help(int reason) => reason switch
    {
        ReviewReasons.Missing or ReviewReasons.Wilted => ("Toptancı", Shop.Ordering.OpenOrders),
        ReviewReasons.LongWait or ReviewReasons.NoCoffee when reviews.MayHireAgainst(reason) => ("Personel", () => Shop.Hiring.Open()),
        ReviewReasons.TooDear => ("Fiyatlar", Shop.Pricing.Open),
        _ => null,
    };

    /// The last one is filled as far as it is earned.
    static void Stars(Node parent, float earned, float x, float y, float size)
    {
        for (var i = 0; i < 5; i++)
        {
            float middle = x + i * 1.08f * size, part = Math.Clamp(earned - i, 0, 1);
            Picture(parent, Pictures.Icon("star"), middle, y, size).Color = part < 1 ? StarOff : Color.White;
            if (part is 0 or 1) continue;
            var window = Lay(UIBuild.Rect("Part", parent), middle - size / 2, y - size / 2, size * part, size);
            window.Add(new ClipMask());
            Picture(window, Pictures.Icon("star"), size / 2, size / 2, size);
        }
    }

    /// One of those who come in often speaks for all; another one grumbles.
    RegularDefinition? Neighbour(Mood mood)
    {
        RegularDefinition[] known = [.. Shop.Regulars.All.Where(Shop.Regulars.Met)];
        return known.Length < 2 ? null : known[(Shop.State.Day + (mood == Mood.Delighted ? 0 : known.Length / 2)) % known.Length];
    }

    /// Those who say so pull the face that goes with it.
    void Column(RectNode face, List<int> tally, int[] reasons, string title, float x, Color colour, Color paper, Mood mood)
    {
        var column = Patch(face, "Column", paper, x, 228, 568, 296, 32);
        Guest.Put(column, 478, 190, 212).Show(Neighbour(mood), mood);
        Say(column, Tr.Get(title), SmallText, 26, 12, 400, 42, SoftInk).Bold = true;
        int most = Math.Max(1, reasons.Max(reason => ReviewReasons.Tally(tally, reason))), row = 0;
        foreach (var reason in reasons.OrderByDescending(reason => ReviewReasons.Tally(tally, reason)).Take(Reasons))
        {
            var (y, times) = (60 + 76f * row++, ReviewReasons.Tally(tally, reason));
            Picture(column, ReviewReasons.Icon(Catalog, reason, null), 56, y + 36, 62);
            Say(column, ReviewReasons.Theme(reason), SmallText, 100, y, 290, 40);
            Lay(UIKit.Bar(column, colour, out var fill), 100, y + 40, 220, 24);
            UIKit.SetBar(fill, times / (float)most);
            Say(column, Number(times), PlainText, 334, y + 26, 60, 52).Bold = true;
        }
    }

    void Note(RectNode face, ReviewNote note, string line, int index)
    {
        var product = Catalog.Product(note.product);
        var (name, portrait) = reviews.Writer(note);
        var cell = Tile(face, "Review", 36 + index % 2 * 588, 546 + index / 2 * 122, 568, 112);
        var picture = Picture(cell, portrait ?? reviews.Face(note) ?? ReviewReasons.Icon(Catalog, note.reason, product), 60, 52, 84);
        if (portrait == null && note.worn != null && reviews.Face(note) == null && Screen.Live) picture.Node.Add(new InTurn { Do = () => picture.Sprite = reviews.Photograph(note) ?? picture.Sprite });
        Say(cell, name, SmallText, 114, 8, 262, 40, SoftInk);
        Stars(cell, note.stars, 404, 28, 31);
        Say(cell, line, SmallText, 114, 50, 440, 44, ReviewReasons.Plus(note.reason) ? null : WeakInk);
    }
}
