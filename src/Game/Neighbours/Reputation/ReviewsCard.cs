/*
 * Builds the card that Reviews.Show opens, from the tallies and notes in the book. Without
 * reviews, a neighbour fills a smaller card; otherwise Show stacks the rating, the two sides with
 * their commonest reasons, the latest notes in pairs and, if one complaint is frequent enough, a
 * strip of advice with a button to where it is mended. The figures are read once while the card is
 * built, so later reviews appear when it is next shown. Only the writers' photographed faces come
 * in afterwards.
 */
using static Pennyway.CardKit;

namespace Pennyway;

/// <summary>"Ne dediler?": the day's stars, what was liked and what was missed, and the latest words.</summary>
sealed class ReviewsCard(Reviews reviews) : HudPart(reviews.Shop)
{
    const int MostReasons = 3;                                            // on either side, at most
    const int NotesBesideAdvice = 4;                                      // beside advice
    /// <summary>
    /// Notes stand two to a row, so this makes three rows, against two above the advice strip. Even
    /// numbers keep the rows full.
    /// </summary>
    const int NotesAlone = 6;

    static readonly Color good = Color.Hex("E6F6EC");
    static readonly Color bad = Color.Hex("FDE9E1");

    public void Show(ReviewsSave book)
    {
        var face = Hud.OpenModal(book.count < 1 ? new(1000, 560) : new(1480, 960));
        Header(face, "review", Tr.Get("Ne dediler?"), Palette.Lilac);
        Hud.AddCross(face, Shop.Reputation.Open);                         // from where it was opened
        var body = Body(Column(face, 14));
        // Has to come before Count, which divides by the number of reviews.
        if (book.count < 1)
        {
            Nobody(Space(body));
            return;
        }
        var head = Row(body, 28);
        // This is the shop's overall rating; the average of the book's own day stands at the
        // right, from Count.
        Line(head, Numbers.Tenths(Shop.Sales.Rating), 70).Bold = true;
        Stars(head, Shop.Sales.Rating, 66);
        Filling(Line(head, Count(book), 32, SoftInk, Align.Right).Rect, 70);

        var sides = Filling(Row(body), 302);
        Side(sides, book.good, ReviewReasons.Pluses, "Beğendikleri", Palette.Mint, good, Mood.Delighted);
        Side(sides, book.bad, ReviewReasons.Minuses, "Dert yandıkları", Palette.Coral, bad, Mood.Doubtful);
        // On a tie the first in Minuses wins: three Missing and three LongWait give Missing. With
        // no complaints it is Missing as well, but its tally of 0 then stays below AdviceFrom.
        var worst = ReviewReasons.Minuses.MaxBy(reason => ReviewReasons.Tally(book.bad, reason));
        bool advises = ReviewReasons.Tally(book.bad, worst) >= ReviewReasons.AdviceFrom;
        foreach (var pair in reviews.Latest().Take(advises ? NotesBesideAdvice : NotesAlone).Chunk(2))
        {
            var row = Filling(Row(body));
            foreach (var (note, line) in pair) Note(row, note, line);
            // An odd last note gets an empty neighbour, so that it stays half a row wide like the
            // others.
            if (pair.Length < 2) Space(row);
        }
        if (advises) Advice(body, book, worst);
    }

    string Count(ReviewsSave book)
    {
        // The cast keeps the fraction: 13 stars from 3 reviews are 4.33, where whole numbers would
        // give 4.
        var average = Numbers.Tenths(book.stars / (float)book.count);
        // The book starts afresh only with a new day's first review, so until then it still holds
        // an earlier day. On day 9, a book of day 8 says "Dün" and one of day 6 names its day.
        return (Shop.State.Day - book.day) switch
        {
            0 => Tr.F("Bugün {0} yorum · ortalama {1}", book.count, average),
            1 => Tr.F("Dün {0} yorum · ortalama {1}", book.count, average),
            _ => Tr.F("{0}. gün: {1} yorum · ortalama {2}", book.day, book.count, average),
        };
    }

    // The worst complaint, and the way to where it is mended.
    void Advice(RectNode body, ReviewsSave book, int worst)
    {
        if (ReviewReasons.Icon(Catalog, worst, null) is not { } picture) return;
        int times = ReviewReasons.Tally(book.bad, worst);
        bool ofYesterday = book.day == Shop.State.Day - 1;
        // The advice sentences speak of yesterday, so they suit only yesterday's book. For any
        // other day the strip shows the complaint's title and how often it came.
        var words = ofYesterday ? reviews.Advice(worst, times) : null;
        words ??= $"<b>{ReviewReasons.Theme(worst)}</b> ×{Number(times)}";
        var strip = UIBuild.Stretch(Row(Filling(Cell(body, "Advice", NotePaper, touch: false).Rect, 120), 24), 26, 18, 6, 12);
        Picture(strip, picture, 88);
        Filling(Line(strip, words, PlainText).Rect, 96);
        // Some complaints have no button: Dark has no place to go to, and LongWait and NoCoffee
        // have none until the shop may hire the right person. The words then stand alone.
        if (HelpFor(worst) is not var (place, open)) return;
        Main(Act(strip, "Help", Tr.Get(place), Palette.Coral, 360, 100, () => Hud.Lead(open, Shop.Reviews.Show), 42));
    }

    // Fills an empty card: a neighbour says when the first reviews come.
    void Nobody(RectNode room)
    {
        const float faceSize = 370;                                       // canvas units
        const float wordsLeft = 350;                                      // canvas units
        const float wordsWidth = 540;                                     // canvas units
        var neighbour = CardNeighbour.Put(room, faceSize / 2, 400 - faceSize / 2, faceSize);
        neighbour.Says(wordsLeft, 20, wordsWidth, 176);
        neighbour.Show(TeaBreak.Friend(Shop), Mood.Content, Tr.Get("Daha kimse bir şey demedi: müşteriler çıkarken söyler"));
        Stars(Lay(Column(room, align: Align.Center), wordsLeft, 232, wordsWidth, 110), 0, 96);
    }

    // Where the worst complaint is mended.
    (string Place, Action Open)? HelpFor(int reason) => reason switch
    {
        ReviewReasons.Missing or ReviewReasons.Wilted => ("Toptancı", Shop.Ordering.OpenOrders),
        ReviewReasons.LongWait or ReviewReasons.NoCoffee when reviews.MayHireAgainst(reason) => ("Ekip", () => Shop.Hiring.Open()),
        ReviewReasons.TooDear => ("Fiyatlar", Shop.Pricing.Open),
        _ => null,
    };

    // The last one is filled as far as it is earned.
    static void Stars(Node stack, float earned, float size)
    {
        var row = Row(stack, 0.08f * size);
        for (var i = 0; i < 5; i++)
        {
            // This star's share of what is earned: 3.5 gives 1, 1, 1, 0.5 and 0.
            var part = Math.Clamp(earned - i, 0, 1);
            var star = Picture(row, Pictures.Icon("star"), size);
            // A star earned in part is dimmed as well, because its bright part is laid over it
            // below.
            star.Color = part < 1 ? StarOff : Color.White;
            if (part is 0 or 1) continue;
            // The window is as wide as the share, 33 for half a star of 66, while the picture
            // inside keeps its full size. The mask thus cuts the star off instead of squeezing it.
            var window = Lay(UIBuild.Rect("Part", star.Node), 0, 0, size * part, size);
            window.Add(new ClipMask());
            PictureAt(window, star.Sprite, size / 2, size / 2, size);
        }
    }

    // One of those who come in often speaks for all; another one grumbles.
    RegularDefinition? Neighbour(Mood mood)
    {
        RegularDefinition[] known = [.. Shop.Regulars.All.Where(Shop.Regulars.Met)];
        // One acquaintance alone would have to stand on both sides, as half of 1 rounds down to 0.
        if (known.Length < 2) return null;
        // Half the list apart, the two sides never get the same person. With five known on day 7,
        // the delighted one is number 2 and the other (7 + 2) % 5 = 4. The day moves both along.
        int from = mood == Mood.Delighted ? 0 : known.Length / 2;
        return known[(Shop.State.Day + from) % known.Length];
    }

    // Those who say so pull the face that goes with it.
    void Side(RectNode sides, List<int> tally, int[] reasons, string title, Color color, Color paper, Mood mood)
    {
        const float faceSize = 216;
        var row = UIBuild.Stretch(Row(Patch(sides, "Side", paper, 0, 0, 32), 20, Align.Bottom), 26, 8);
        var column = Filling(Padded(Column(row, 8, Align.Left), 0, 14));
        OneLine(column, Tr.Get(title), 32, SoftInk).Bold = true;
        // Bars are measured against this side's own commonest reason: tallies of 4 and 2 fill 1
        // and 0.5. At least 1, so that a side without any votes shows empty bars instead of
        // dividing by zero.
        int most = Math.Max(1, reasons.Max(reason => ReviewReasons.Tally(tally, reason)));
        // The sort is stable, so equal tallies keep the order of the array. Reasons with a tally
        // of 0 are listed too.
        foreach (var reason in reasons.OrderByDescending(reason => ReviewReasons.Tally(tally, reason)).Take(MostReasons))
        {
            var times = ReviewReasons.Tally(tally, reason);
            var line = Filling(Row(column));
            // A tally covers many products, so the picture is the one without a product.
            Picture(line, ReviewReasons.Icon(Catalog, reason, null), 66);
            var told = Filling(Column(line, 2, Align.Left));
            OneLine(told, ReviewReasons.Theme(reason), 32);
            Gauge(told, color, times / (float)most, "", 0, 26);
            Sized(Line(line, Number(times), 44).Rect, 52, 66).Get<Label>()!.Bold = true;
        }
        CardNeighbour.Put(Space(row, faceSize, faceSize), faceSize / 2, faceSize / 2, faceSize).Show(Neighbour(mood), mood);
    }

    void Note(RectNode notes, ReviewNote note, string line)
    {
        var product = Catalog.Product(note.product);
        var (name, portrait) = reviews.Writer(note);
        var row = UIBuild.Stretch(Row(Filling(Cell(notes, "Review", touch: false).Rect)), 20, 20, 4, 10);
        // A regular's portrait or a VIP's crown goes first, then a face already photographed, then
        // the reason's picture.
        var picture = Picture(row, portrait ?? reviews.Face(note) ?? ReviewReasons.Icon(Catalog, note.reason, product), 92);
        bool unseen = portrait == null && note.worn != null && reviews.Face(note) == null;
        // Photographing is slow, so the card opens with the reason's picture and each face follows
        // in its turn. If none comes of it, the picture stays.
        if (unseen && Screen.Live)
            picture.Node.Add(new InTurn { Do = () => picture.Sprite = reviews.Photograph(note) ?? picture.Sprite });
        var told = Filling(Column(row, 2, Align.Left));
        var head = Row(told, 10);
        Filling(Line(head, name, 30, SoftInk).Rect, 40);
        Stars(head, note.stars, 34);
        Line(told, line, 32, ReviewReasons.Plus(note.reason) ? null : WeakInk);
    }
}
