using static Pennyway.CardKit;

namespace Pennyway;

/// <summary>The diary as a scrapbook, which opens at the newest pages.</summary>
sealed class DiaryBook(MarketDirector shop) : HudPart(shop)
{
    const int OnPage = DiaryPage.Moments;                                 // moments
    const int OnSpread = 2 * OnPage;                                      // moments
    const int FoldStripes = 9;                                            // that darken a page towards the book's middle
    const float FoldSeconds = 0.17f;

    // Canvas units
    const float Left = 44;
    const float Top = 140;
    const float Wide = 1672;
    const float High = 790;
    const float PageWide = DiaryPage.Wide;
    const float PageHigh = DiaryPage.High;

    static readonly Color cover = Color.Hex("A480DC");
    static readonly Color paper = Color.Hex("FFF9EC");
    static readonly Color edge = Color.Hex("EADBC2");
    static readonly Color fold = new(0.35f, 0.2f, 0.1f, 0.026f);

    List<DiaryEntry> entries = [];
    RectNode book = null!, left = null!, right = null!;
    Button earlier = null!, later = null!;
    DiaryPage moments = null!;
    int spread;
    bool heldUp;                                                          // a photograph: its spread is shown again after it

    public static int PagesFor(int moments) => (moments + OnPage - 1) / OnPage;

    int Spreads => Math.Max(1, (entries.Count + OnSpread - 1) / OnSpread);

    // Places left free at the beginning, so that the newest pages are full.
    int Free => Spreads * OnSpread - entries.Count;

    /// <summary>Opens the book on a card. `back`: shows the card again after a photograph was held up.</summary>
    public void Show(RectNode card, Action back)
    {
        entries = [.. Shop.Diary.Pages];
        spread = heldUp ? Math.Min(spread, Spreads - 1) : Spreads - 1;
        heldUp = false;
        moments = new(Shop, () =>
        {
            heldUp = true;
            back();
        });
        book = Lay(UIBuild.Rect("Book", card), Left, Top, Wide, High);
        book.Add(new Image { Color = Clear });
        book.Add(new PageSwipe { Turned = Turn });
        Patch(book, "Shade", SheetShade.With(0.14f), 6, 12, Wide - 12, High - 6, 34);
        Patch(book, "Cover", cover, 0, 0, Wide, High - 4, 30);
        for (var i = 0; i < 3; i++)
            Patch(book, "Edges", i % 2 == 0 ? edge : paper, 14 + 5 * i, 12, Wide - 28 - 10 * i, High - 26, 18);
        (left, right) = (Page(2 * spread), Page(2 * spread + 1));
        (earlier, later) = (Arrow(CardKeys.Earlier, -28, 90, -1), Arrow(CardKeys.Later, Wide - 68, -90, 1));
        ShowArrows();
    }

    Button Arrow(string name, float x, float turned, int way)
    {
        var button = UIKit.RoundButton(name, book, Palette.Cream, null, () => Turn(way), 96);
        Lay(button.Rect, x, High / 2 - 48, 96, 96);
        Picture("Arrow", UIBuild.Face(button), Catalog.Icon("arrow"), Middle, default, 58).Rect.LocalRotation = Maths.Euler(0, 0, turned);
        return button;
    }

    void ShowArrows()
    {
        (earlier.Node.Active, later.Node.Active) = (spread > 0, spread < Spreads - 1);
        UIBuild.ToFront(earlier.Node);
        UIBuild.ToFront(later.Node);
    }

    // The old page folds away at the book's middle, then the next one unfolds on the other side.
    void Turn(int way)
    {
        if (spread + way < 0 || spread + way >= Spreads) return;
        spread += way;
        Voice?.Click();
        var (oldLeft, oldRight) = (left, right);
        (left, right) = (Page(2 * spread), Page(2 * spread + 1));
        var (goes, comes, below, covered) = way > 0 ? (oldRight, left, right, oldLeft) : (oldLeft, right, left, oldRight);
        foreach (var page in (RectNode[])[covered, below, goes, comes]) UIBuild.ToFront(page);
        comes.Scale = new(0, 1, 1);
        goes.ScaleTo(new Vector3(0, 1, 1), FoldSeconds).Ease(Ease.InQuad).Real().With(goes).OnDone(goes.Destroy);
        comes.ScaleTo(1, FoldSeconds).Ease(Ease.OutQuad).Delay(FoldSeconds).Real().With(comes).OnDone(covered.Destroy);
        ShowArrows();
    }

    RectNode Page(int number)
    {
        var onLeft = number % 2 == 0;
        var page = UIBuild.Rect("Page", book);
        (page.AnchorMin, page.AnchorMax, page.Pivot) = (TopLeft, TopLeft, new(onLeft ? 1 : 0, 1));
        (page.SizeDelta, page.Anchored) = (new(PageWide, PageHigh), new(Wide / 2, -14));
        Patch(page, "Paper", paper, 0, 0, PageWide, PageHigh, 16);
        for (var i = 0; i < FoldStripes; i++)                             // darker towards the book's middle
        {
            var wide = 70f * (FoldStripes - i) * (FoldStripes - i) / (FoldStripes * FoldStripes);
            Lay(Square("Fold", page, fold).Rect, onLeft ? PageWide - wide : 0, 0, wide, PageHigh);
        }
        Lay(Square("Rim", page, fold).Rect, onLeft ? 0 : PageWide - 7, 0, 7, PageHigh);

        var first = number * OnPage - Free;
        if (first + OnPage <= 0) moments.Writer(page);
        for (var i = Math.Max(0, -first); i < OnPage; i++)
            moments.Add(page, entries[first + i], first + i, i, mirrored: !onLeft, alone: first < 0);
        return page;
    }
}

/// <summary>Turns the book's page at a swipe over it.</summary>
sealed class PageSwipe : Component, IDrag
{
    const float Least = 0.05f;                                            // of the screen's height

    public required Action<int> Turned;

    public void Begin(Touch touch) { }
    public void Drag(Touch touch) { }

    public void End(Touch touch)
    {
        var way = touch.At.X - touch.Start.X;
        if (MathF.Abs(way) > Least * Screen.Height) Turned(way < 0 ? 1 : -1);
    }
}
