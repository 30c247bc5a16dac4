/*
 * Shows the diary's entries as a book of two-page spreads, turned by arrows or a swipe. Show
 * copies the entries, chooses the spread and builds the book; Page then works out which entries
 * fall on a page and has DiaryPage draw them. Turn builds the next two pages and folds them in
 * over the old ones. Show has to run first, as the rest relies on the nodes, entries and DiaryPage
 * that it sets.
 */
using static Pennyway.CardKit;

namespace Pennyway;

/// <summary>The diary as a scrapbook, which opens at the newest pages.</summary>
sealed class DiaryBook(ShopDirector shop) : HudPart(shop)
{
    const int MomentsOnPage = DiaryPage.Moments;
    const int MomentsOnSpread = 2 * MomentsOnPage;
    const int FoldStripes = 9;                                            // that darken a page towards the book's middle
    /// <summary>
    /// For one half of a turn: folding away and unfolding follow each other, so a whole turn takes
    /// 0.34 seconds.
    /// </summary>
    const float FoldSeconds = 0.17f;

    // Canvas units
    const float BookLeft = 44;
    const float BookTop = 140;
    const float BookWidth = 1672;
    const float BookHeight = 790;
    const float PageWidth = DiaryPage.PageWidth;
    const float PageHeight = DiaryPage.PageHeight;

    static readonly Color cover = Color.Hex("A480DC");
    static readonly Color paper = Color.Hex("FFF9EC");
    static readonly Color edge = Color.Hex("EADBC2");
    static readonly Color fold = new(0.35f, 0.2f, 0.1f, 0.026f);

    /// <summary>
    /// A copy made by Show. Diary.Write may add a page or drop old ones meanwhile, which would
    /// shift the places that Page counts on.
    /// </summary>
    List<DiaryEntry> entries = [];
    RectNode book = null!, left = null!, right = null!;
    Button earlier = null!, later = null!;
    DiaryPage moments = null!;
    /// <summary>
    /// Counted from 0 at the oldest entries; Spreads - 1 is the newest.
    /// </summary>
    int spread;
    bool photoHeldUp;                                                     // a photograph: its spread is shown again after it

    /// <summary>
    /// Rounded up: 5 moments need 3 pages. The page without a moment that may open the book isn't
    /// counted.
    /// </summary>
    public static int PagesFor(int moments) => (moments + MomentsOnPage - 1) / MomentsOnPage;

    int Spreads => Math.Max(1, (entries.Count + MomentsOnSpread - 1) / MomentsOnSpread);

    // Places left free at the beginning, so that the newest pages are full.
    int FreeMoments => Spreads * MomentsOnSpread - entries.Count;

    /// <summary>Opens the book on a card. `back`: shows the card again after a photograph was held up.</summary>
    public void Show(RectNode card, Action back)
    {
        entries = [.. Shop.Diary.Pages];
        // After a photograph the same spread opens again, held within the range in case the diary
        // has shrunk. Spreads is at least 1, so an empty diary gives spread 0.
        spread = photoHeldUp ? Math.Min(spread, Spreads - 1) : Spreads - 1;
        photoHeldUp = false;
        moments = new(Shop, () =>
        {
            // Set before `back`, which leads to Show again, where the flag is read and cleared.
            photoHeldUp = true;
            back();
        });
        book = Lay(UIBuild.Rect("Book", card), BookLeft, BookTop, BookWidth, BookHeight);
        book.Add(new Image { Color = Clear });
        book.Add(new PageSwipe { Turned = Turn });
        PatchAt(book, "Shade", SheetShade.With(0.14f), 6, 12, BookWidth - 12, BookHeight - 6, 34);
        PatchAt(book, "Cover", cover, 0, 0, BookWidth, BookHeight - 4, 30);
        // Each layer starts 5 units further in than the one beneath, at 14, 19 and 24. The pages
        // begin at 28, so a strip of each layer stays visible.
        for (var i = 0; i < 3; i++)
            PatchAt(book, "Edges", i % 2 == 0 ? edge : paper, 14 + 5 * i, 12, BookWidth - 28 - 10 * i, BookHeight - 26, 18);
        (left, right) = (Page(2 * spread), Page(2 * spread + 1));
        (earlier, later) = (Arrow(CardKeys.Earlier, -28, 90, -1), Arrow(CardKeys.Later, BookWidth - 68, -90, 1));
        ShowArrows();
    }

    Button Arrow(string name, float x, float turned, int way)
    {
        var button = UIKit.RoundButton(name, book, Palette.Cream, null, () => Turn(way), 96);
        Lay(button.Rect, x, BookHeight / 2 - 48, 96, 96);
        Picture("Arrow", UIBuild.Face(button), Catalog.Icon("arrow"), Middle, default, 58).Rect.LocalRotation = Maths.Euler(0, 0, turned);
        return button;
    }

    void ShowArrows()
    {
        (earlier.Node.Active, later.Node.Active) = (spread > 0, spread < Spreads - 1);
        // New pages are added to the book after the arrows and would cover them, so this must
        // follow whatever adds or reorders pages.
        UIBuild.ToFront(earlier.Node);
        UIBuild.ToFront(later.Node);
    }

    // The old page folds away at the book's middle, then the next one unfolds on the other side.
    void Turn(int way)
    {
        // The arrows are hidden at either end, but a swipe still gets here.
        if (spread + way < 0 || spread + way >= Spreads) return;
        spread += way;
        Voice?.Click();
        var (oldLeft, oldRight) = (left, right);
        (left, right) = (Page(2 * spread), Page(2 * spread + 1));
        // Forwards, the old right page folds away over the new right one, then the new left page
        // unfolds over the old left one. Backwards, the sides are swapped. The list below runs
        // from the bottom to the top.
        var (goes, comes, below, covered) = way > 0 ? (oldRight, left, right, oldLeft) : (oldLeft, right, left, oldRight);
        foreach (var page in (RectNode[])[covered, below, goes, comes]) UIBuild.ToFront(page);
        // Flat until its delayed turn comes, or it would hide the old page from the start.
        comes.Scale = new(0, 1, 1);
        goes.ScaleTo(new Vector3(0, 1, 1), FoldSeconds).Ease(Ease.InQuad).Real().With(goes).OnDone(goes.Destroy);
        // The covered page stays until the new one hides it fully; destroyed sooner, it would bare
        // the cover.
        comes.ScaleTo(1, FoldSeconds).Ease(Ease.OutQuad).Delay(FoldSeconds).Real().With(comes).OnDone(covered.Destroy);
        ShowArrows();
    }

    RectNode Page(int number)
    {
        // Even numbers lie on the left. The pivot sits on the edge at the book's middle, so that
        // Turn's scaling folds a page towards it.
        var onLeft = number % 2 == 0;
        var page = UIBuild.Rect("Page", book);
        (page.AnchorMin, page.AnchorMax, page.Pivot) = (TopLeft, TopLeft, new(onLeft ? 1 : 0, 1));
        (page.SizeDelta, page.Anchored) = (new(PageWidth, PageHeight), new(BookWidth / 2, -14));
        PatchAt(page, "Paper", paper, 0, 0, PageWidth, PageHeight, 16);
        for (var i = 0; i < FoldStripes; i++)                             // darker towards the book's middle
        {
            // Widths shrink by the square: 70 for the first stripe, about 22 for the fifth, under
            // 1 for the last. They overlap at the middle, where their faint tints add up.
            var width = 70f * (FoldStripes - i) * (FoldStripes - i) / (FoldStripes * FoldStripes);
            Lay(Square("Fold", page, fold).Rect, onLeft ? PageWidth - width : 0, 0, width, PageHeight);
        }
        Lay(Square("Rim", page, fold).Rect, onLeft ? 0 : PageWidth - 7, 0, 7, PageHeight);

        // Negative while free places come before the first entry. 9 entries fill 3 spreads with 3
        // places free: page 0 starts at -3 and shows the writer, page 1 at -1 and shows entry 0
        // alone, page 5 at 7 with entries 7 and 8.
        var first = number * MomentsOnPage - FreeMoments;
        if (first + MomentsOnPage <= 0) moments.Writer(page);
        for (var i = Math.Max(0, -first); i < MomentsOnPage; i++)
            moments.Add(page, entries[first + i], first + i, i, mirrored: !onLeft, alone: first < 0);
        return page;
    }
}

/// <summary>Turns the book's page at a swipe over it.</summary>
sealed class PageSwipe : Component, IDrag
{
    const float LeastSwipe = 0.05f;                                       // of the screen's height

    public required Action<int> Turned;

    /// <summary>
    /// The page doesn't follow the finger; it turns once the finger lifts.
    /// </summary>
    public void Begin(Touch touch) { }
    public void Drag(Touch touch) { }

    public void End(Touch touch)
    {
        // Sideways distance alone counts. On a screen 1080 high, 54 or less does nothing; a swipe
        // to the left is negative and turns forwards.
        var way = touch.At.X - touch.Start.X;
        if (MathF.Abs(way) > LeastSwipe * Screen.Height) Turned(way < 0 ? 1 : -1);
    }
}
