/*
 * Draws the moments on the pages that DiaryBook lays out, each as a picture beside its words. Add
 * chooses the sides and the height, then Show draws a photograph, a portrait or a kept scrap, and
 * Tell measures and writes the text. Tilts, colours and scribbles are computed from the moment's
 * number instead of drawn at random, so the same number looks the same each time its page is
 * rebuilt. DiaryBook calls Writer for a page on which no moment falls.
 */
using static Pennyway.CardKit;
using static Pennyway.PaperKit;

namespace Pennyway;

/// <summary>One page of the scrapbook:
/// two moments, each with its photograph or something that was kept of it, told in the cat's own hand.</summary>
sealed class DiaryPage(ShopDirector shop, Action back) : HudPart(shop)
{
    public const int Moments = 2;

    // Canvas units
    public const float PageWidth = 808;
    public const float PageHeight = 762;
    const float PhotoWidth = 380;
    const float PhotoHeight = 322;
    const float Margin = 34;
    const float RowPitch = 374;                                           // from one moment to the next
    /// <summary>
    /// What the photograph leaves over: 808 - 380 - 68 - 30 = 330.
    /// </summary>
    const float WordsWidth = PageWidth - PhotoWidth - 2 * Margin - 30;
    const float Padding = 20;                                             // of a slip
    const float LetterSize = 38;
    const float LeastLetterSize = 24;                                     // of letters
    const float DoodleSize = 84;                                          // of a doodle
    /// <summary>
    /// Just under PhotoHeight, as the piece takes a photograph's place.
    /// </summary>
    const float Kept = 318;                                               // of what was kept from that day

    const string Rosette = "rosette";
    const string Ticket = "ticket";
    const string Plant = "plant";

    static readonly Color dayInk = Color.Hex("8A63C4");
    static readonly Color pen = Color.Hex("4B4066");
    static readonly Color pawInk = new(0.54f, 0.39f, 0.77f, 0.28f);
    static readonly Color rule = Color.Hex("9FC3E6").With(0.28f);
    static readonly Color[] grounds =
        [Color.Hex("FFE6A8"), Color.Hex("CDEBDA"), Color.Hex("FAD3CC"), Color.Hex("D3E6F8"), Color.Hex("E6DAF6")];
    static readonly Color[] markers =
        [Color.Hex("FFE27A").With(0.75f), Color.Hex("BFE8CF").With(0.8f), Color.Hex("FBC7BF").With(0.8f), Color.Hex("C6DEF7").With(0.85f)];
    static readonly string[] scribbles = ["heart", "fish", "star", "yarn", "sun", "cat"];

    // By season. The four moments that lie open beside each other never have the same one.
    static readonly string[][] plants =
    [
        ["poppy", "daisy", "olive", "lavender"],
        ["lavender", "olive", "daisy", "poppy"],
        ["maple", "ginkgo", "olive", "fir"],
        ["fir", "flake", "ginkgo", "maple"],
    ];

    // What is kept of moments that can't be seen, by how the page's key begins.
    static readonly (string Piece, string[] Keys)[] papers =
    [
        (Rosette, ["rank_", "first_3stars", "clean_shop", "season_badge_", "first_license", "vip_first"]),
        ("clipping", ["star_"]),
        ("poster", ["thief_"]),
        ("receipt", ["best_", "first_sale", "first_task", "first_clerk_order"]),
        ("envelope", ["first_letter", "first_quest", "first_keepsake", "postman", "phone_first"]),
        (Ticket, ["customers_"]),
        ("flags", ["event_", "rush_first", "opening_week", "project_"]),
        ("cake", ["cat_birthday_", "anniversary_"]),
        ("sweet", ["first_holiday"]),
        (Plant, ["opened", "first_rain", "first_snow"]),
    ];

    /// <summary>Adds a moment to a page. `number`: of all that was ever written, so that a page looks the same whenever one turns to it;
    /// `mirrored`: pictures change sides from page to page.</summary>
    public void Add(RectNode page, DiaryEntry entry, int number, int row, bool mirrored, bool alone)
    {
        // On a left page the upper picture is on the left and the lower one on the right;
        // `mirrored` swaps both.
        bool upper = row == 0, pictureLeft = upper != mirrored;
        // Rows start at 30 and 404. A moment that is alone starts at 217, which puts its picture
        // near the middle of the page's 762.
        float x = pictureLeft ? Margin : PageWidth - PhotoWidth - Margin, y = 30 + RowPitch * (alone ? 0.5f : row);
        Show(page, entry, number, x, y);
        // Both ways leave 24 units between picture and words: these start at 438 beside a left
        // picture, or run from 40 to 370 beside a right one, which starts at 394.
        Tell(page, entry, number, pictureLeft ? x + PhotoWidth + 24 : Margin + 6, y + 6);
    }

    // Pictures --------------------------------------------------------------------------------------------------------------

    void Show(RectNode page, DiaryEntry entry, int number, float x, float y)
    {
        var (icon, friend) = (About(entry), Named(entry));
        // The first entry of `papers` with a fitting key wins. Without one, Find answers an empty
        // tuple, so `paper` is null and the moment gets a frame.
        var paper = Array.Find(papers, paper => Array.Exists(paper.Keys, key => Begins(entry, key))).Piece;
        // A photograph or a regular goes before a scrap: "first_letter" shows its regular if the
        // text names one, otherwise the envelope.
        if (entry.photo is { Length: > 0 } || friend != null || paper == null)
        {
            var frame = Polaroid(page, x, y, PhotoWidth, PhotoHeight, number);
            var taken = Shop.Photos.Mount(frame, entry, back);
            // Mount answered that it has no photograph to show, so the frame is filled with a
            // drawing.
            if (!taken) AddPortrait(frame, friend, icon, number);
            // Left out where AddPortrait has already drawn the icon large. It hangs on the frame's
            // parent, since the frame itself may be clipped.
            if (taken || friend != null) Symbol(frame.Parent!, icon, new(1, 0), new(-44, 42), 74, number);
            return;
        }
        // The season's number picks a row of `plants`, so those rows must keep the season's order.
        // Four moments in a row have four different remainders, and so take different columns.
        var scrap = paper switch
        {
            Plant => plants[(int)Year.At(entry.day)][number % 4],
            Rosette => Rosette + Number(number % 4),
            _ => paper,
        };
        // Layout counts y downwards from the page's top, anchored positions count upwards, hence
        // the minus signs. The piece is centred where the photograph would be.
        var piece = Picture("Kept", page, Scrap(scrap), TopLeft, new(x + PhotoWidth / 2, -y - PhotoHeight / 2), Kept);
        // From -6 to 6 degrees. 7 and 13 share no factor, so neighbours differ clearly: number 1
        // gives 1, number 2 gives -5.
        piece.Rect.LocalRotation = Maths.Euler(0, 0, number * 7 % 13 - 6);
        if (paper == Ticket)                                              // with the shopper's number
        {
            // The last part of the key: "customers_500" gives "500". The key can't be null here,
            // as it matched a beginning in `papers`.
            var shopper = entry.key!.Split('_')[^1];
            // Placed in shares of Kept, and as a child of the piece, so that it follows the
            // ticket's size and tilt.
            var label = Say(piece.Node, shopper, 76, 0.14f * Kept, 0.36f * Kept, 0.52f * Kept, 0.28f * Kept, GoldInk, Align.Center);
            (ByHand(label).Bold, label.Rect.LocalRotation) = (true, Maths.Euler(0, 0, 7));
            return;
        }
        // The rosette carries the icon in its middle and needs no second one at the corner.
        if (paper == Rosette)
        {
            Picture("Icon", piece.Node, icon, Middle, new(0, 0.08f * Kept), 0.34f * Kept);
            return;
        }
        if (paper == Plant) Tape(page, x + PhotoWidth / 2, y + PhotoHeight - 62, number);
        Symbol(page, icon, TopLeft, new(x + PhotoWidth - 52, -y - PhotoHeight + 56), 92, number);
    }

    // What the page tells of: a plant from the garden, a good, or an icon.
    Sprite? About(DiaryEntry entry) =>
        Seed.Of(entry.icon) is { } seed ? SeedCard.Portrait(seed, Catalog) : Catalog.Picture(entry.icon) ?? Catalog.Icon("star");

    /// <summary>
    /// A missing key begins with nothing, so it counts as false.
    /// </summary>
    static bool Begins(DiaryEntry entry, string key) => entry.key?.StartsWith(key, StringComparison.Ordinal) == true;

    // What the moment was about, a little askew.
    static void Symbol(Node on, Sprite? icon, Vector2 corner, Vector2 at, float size, int number) =>
        Picture("Icon", on, icon, corner, at, size).Rect.LocalRotation = Maths.Euler(0, 0, 9 - number * 11 % 18);

    static Sprite? Scrap(string name) => Assets.Get<Sprite>("scrap/" + name);

    // Pages that tell of a regular show them, also where nobody took a photograph.
    RegularDefinition? Named(DiaryEntry entry)
    {
        if (entry.key is not ("first_regular" or "first_letter" or "first_quest" or "first_keepsake" or "phone_first")) return null;
        // The entry has no field for the regular, so the name is looked for in its text. If
        // several names occur, the first in Shop.Regulars.All wins; with none, Show goes on
        // without a friend.
        if (TrReverse.TextOf(entry) is not { } text) return null;
        return Shop.Regulars.All.FirstOrDefault(one => text.Contains(one.Name, StringComparison.Ordinal));
    }

    // Draws a portrait in place of a photograph.
    void AddPortrait(RectNode frame, RegularDefinition? friend, Sprite? icon, int number)
    {
        // Steps of 3 through five colours run 0, 3, 1, 4, 2, so five moments in a row have
        // different grounds.
        var ground = UIBuild.Stretch(Square("Ground", frame, grounds[number * 3 % grounds.Length]).Rect);
        // The rays are 560 across and the friend reaches 14 units below the edge; unclipped, both
        // would spill out of the frame.
        frame.Add(new ClipMask());
        if (Catalog.Icon("rays") is { } rays) Picture("Rays", ground, rays, Middle, default, 560).Color = Color.White.With(0.5f);
        if (friend == null)
        {
            Picture("Icon", ground, icon, Middle, default, 178);
            return;
        }
        var face = UIBuild.Anchor(UIBuild.Rect("Friend", ground), BottomMiddle, new(0, -14), new(270));
        Photograph(face.Add(new Image { KeepAspect = true, TakesTouches = false }), friend, Color.White);
    }

    static void Tape(RectNode page, float x, float y, int number)
    {
        var tape = Square("Tape", page, markers[number % markers.Length]);
        // The strip is 124 wide, so this centres it on `x`.
        Lay(tape.Rect, x - 62, y, 124, 32);
        tape.Rect.LocalRotation = Maths.Euler(0, 0, 5 - number * 5 % 11);
    }

    // Words -----------------------------------------------------------------------------------------------------------------

    // Some are written on a slip of paper that was glued in.
    void Tell(RectNode page, DiaryEntry entry, int number, float x, float y)
    {
        const float top = 66, foot = 18, inside = WordsWidth - 2 * Padding;
        var (day, text) = (Tr.F("{0}. gün", entry.day), TrReverse.TextOf(entry) ?? "");
        var holder = UIBuild.Rect("Words", page);
        // Written before the holder has its place, because the holder's height depends on how tall
        // this text turns out.
        var told = Written(holder, text, LetterSize, pen);
        WrapText(told, LeastLetterSize, LetterSize, -10);
        // At most 322 - 66 - 18 = 238, so that words never grow taller than the picture beside
        // them. Text that measures 120 makes the holder 204 high.
        var lines = MathF.Min(told.Preferred(text, inside).Y, PhotoHeight - top - foot);
        var height = top + lines + foot;
        Lay(holder, x, y, WordsWidth, height);
        // Two of three moments get a slip; the third is written straight onto the page.
        if (number % 3 != 0) Slip(holder, number, height);

        var head = Written(holder, day, 40, dayInk);
        head.Bold = true;
        var marked = MathF.Min(head.Preferred(day).X, inside) + 18;
        // One colour further than Tape uses for the same number, so the two differ on a moment
        // that has both.
        var marker = Lay(Square("Marker", holder, markers[(number + 1) % markers.Length]).Rect, Padding - 8, 36, marked, 20);
        marker.LocalRotation = Maths.Euler(0, 0, -1);
        // The slip and the marker were added after the text and would otherwise cover it.
        UIBuild.ToFront(head.Node);
        UIBuild.ToFront(told.Node);
        Lay(Fitted(head).Rect, Padding, 10, inside, 50);
        Lay(told.Rect, Padding, top, inside, lines);

        // A scribble needs 94 units below the words: a height of 204 leaves room, one of 228 or
        // more doesn't.
        if (height + DoodleSize + 10 >= PhotoHeight) return;
        // Shifted left by 0 to 109 units, depending on the number, and 12 units clear of the
        // words.
        var free = new Vector2(x + WordsWidth - 60 - number * 37 % 110, -y - height - 12 - DoodleSize / 2);
        var scribble = Picture("Scribble", page, Scrap("scribble_" + scribbles[number % scribbles.Length]), TopLeft, free, DoodleSize);
        scribble.Rect.LocalRotation = Maths.Euler(0, 0, number * 17 % 30 - 15);
    }

    /// <summary>
    /// Expects a holder that has its place and size. The holder itself is tilted, so the words on
    /// it turn along with the paper.
    /// </summary>
    static void Slip(RectNode holder, int number, float height)
    {
        const float squareSize = 27;
        // Remainder 2 gives squared paper and remainder 1 plain note paper; Tell doesn't call this
        // for 0.
        bool fromSumBook = number % 3 == 2;                               // out of a sum book
        holder.LocalRotation = Maths.Euler(0, 0, number % 2 == 0 ? -1.2f : 1);
        Lay(Square("Shade", holder, PhotoShade.With(0.12f)).Rect, 5, 7, WordsWidth, height);
        Lay(Square("Slip", holder, fromSumBook ? PolaroidWhite : NotePaper).Rect, 0, 0, WordsWidth, height);
        if (!fromSumBook) return;
        // Starts one square in, so no line falls on the upper edge. A slip 204 high gets 7 lines
        // across, and its width of 330 gets 12 downwards.
        for (var line = squareSize; line < height; line += squareSize) Lay(Square("Rule", holder, rule).Rect, 0, line, WordsWidth, 2);
        for (var line = squareSize; line < WordsWidth; line += squareSize) Lay(Square("Rule", holder, rule).Rect, line, 0, 2, height);
    }

    static Label Written(Node parent, string text, float size, Color color) =>
        ByHand(UIBuild.Text("Text", parent, text, size, color, Align.TopLeft));

    /// <summary>Writes on the first page whose book it is.</summary>
    public void Writer(RectNode page)
    {
        PictureAt(page, Catalog.Icon("cat"), PageWidth / 2, 270, 300);
        ByHand(Say(page, Tr.Get("{cat} büyük günleri buraya yazar"), 44, 130, 440, PageWidth - 260, 120, pen, Align.Center));
        // Five prints from x 130 to 642, every other one 46 lower, like the two sides of a walk.
        for (var i = 0; i < 5; i++) Paw(page, pawInk, 130 + 128 * i, 640 + (i % 2 == 0 ? 0 : 46), 62, -70);
    }
}
