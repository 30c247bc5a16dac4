using static Pennyway.CardKit;

namespace Pennyway;

/// <summary>Photographs as the player sees them: a fresh one beside the shop, small ones in the diary, and one held up close.</summary>
sealed class Polaroids(ShopDirector shop) : HudPart(shop)
{
    const float FreshWidth = 320;                                         // canvas units
    const float CloseWidth = 760;                                         // canvas units, held up close
    const float ShownSeconds = 3.4f;
    const float LeaveSeconds = 0.35f;
    const float ForgottenAfter = 1;                                       // seconds without a card, after which small ones are let go

    // Over the notebook's button, from the middle of the screen's right edge
    static readonly Vector2 place = new(-214, -166);
    static readonly Vector2 besideRoutines = new(-490, -166);

    static readonly Color waiting = Color.Hex("#ECE4D8");

    // Small ones that the open card shows; let go once no card is open.
    readonly Dictionary<string, Texture> known = new(StringComparer.Ordinal);
    readonly List<(RawImage Frame, string File)> undeveloped = [];
    readonly FacesInView faces = new(shop);
    RectNode? fresh;
    bool leaves;
    float closedFor;

    public bool Showing => fresh.Alive;

    /// <summary>Reads one picture a frame, and lets the fresh one go when it is time.</summary>
    public void Step()
    {
        closedFor = Hud.ModalOpen ? 0 : closedFor + Time.RealDelta;
        if (!leaves && fresh.Alive && (Hud.ModalOpen || Shop.Mode != ShopMode.Roam)) Leave(fresh);
        if (closedFor > ForgottenAfter && known.Count + undeveloped.Count > 0) Release();
        while (undeveloped.Count > 0)
        {
            var (frame, file) = undeveloped[0];
            undeveloped.RemoveAt(0);
            if (!frame.Alive) continue;
            if (Load(file) is { } photo) (frame.Texture, frame.Color) = (photo, Color.White);
            return;
        }
    }

    public void Release()
    {
        undeveloped.Clear();
        foreach (var photo in known.Values) photo.Destroy();
        known.Clear();
    }

    Texture? Load(string file)
    {
        if (known.TryGetValue(file, out var photo)) return photo;
        if (Files.Read(DiaryPhotos.FileOf(file)) is not { } bytes || Texture.Decode(bytes) is not { } read) return null;
        return known[file] = read;
    }

    /// <summary>Shows a fresh photograph: it pops up over the notebook and slips into it by itself,
    /// at once when the player turns to other work; the photograph goes with it.</summary>
    public void Pop(Texture photo, string caption, int day)
    {
        fresh.IfAlive?.Destroy();
        var card = fresh = Polaroid(Hud.Board, photo, Diary.FirstSentence(caption), day, FreshWidth);
        card.Add(new WhenGone { Gone = photo.Destroy });
        (card.AnchorMin, card.AnchorMax, card.Pivot) = (new(1, 0.5f), new(1, 0.5f), Middle);
        card.Anchored = FreePlace(card.SizeDelta);
        (card.Scale, card.LocalRotation) = (Vector3.Zero, Maths.Euler(0, 0, -5));
        card.ScaleTo(1, 0.45f).Ease(Ease.OutBack).Real().With(card);
        card.TurnTo(Maths.Euler(0, 0, 4), 0.6f).Ease(Ease.OutCubic).Real().With(card);
        leaves = false;
        Tween.After(ShownSeconds, () =>
        {
            if (Hud.ScreenOf("Notebook") is { } book && Hud.Board.FromScreen(book, out var there))
            {
                var rightEdge = new Vector2(Hud.Board.Area.Max.X, Hud.Board.Area.Center.Y);
                card.SlideTo(there - rightEdge, LeaveSeconds).Ease(Ease.InCubic).Real().With(card);
            }
            Leave(card);
        }, card).Real();
    }

    // Where it hides least of people: on the right, or else on the left or further in.
    Vector2 FreePlace(Vector2 size)
    {
        var usual = Hud.ShownControl("Routines") == null ? place : besideRoutines;
        var screen = Hud.Root.Area;
        faces.Look();
        return ((Vector2[])[usual, new(-screen.Width - place.X, place.Y), usual - new Vector2(size.X, 0)])
            .MinBy(at => faces.HiddenUnder(new(screen.Width + at.X - size.X / 2, screen.Height / 2 + at.Y - size.Y / 2, size.X, size.Y)));
    }

    void Leave(RectNode card)
    {
        if (card == fresh) leaves = true;
        card.ScaleTo(0, LeaveSeconds).Ease(Ease.InBack).Real().With(card).OnDone(card.Destroy);
    }

    /// <summary>Fills a frame of the diary; false when the page has no picture.</summary>
    public bool Mount(RectNode frame, DiaryEntry page, Action back)
    {
        if (page.photo is not { Length: > 0 } file) return false;
        if (!known.ContainsKey(file) && !Files.Exists(DiaryPhotos.FileOf(file))) return false;
        var photo = UIBuild.Stretch(UIBuild.Rect("Photo", frame));
        undeveloped.Add((photo.Add(new RawImage { Color = waiting, TakesTouches = false }), file));
        Tappable(frame.Add(new Image { Color = Clear }), () =>
        {
            Voice?.Click();
            HoldUp(page, file, back);
        });
        return true;
    }

    void HoldUp(DiaryEntry page, string file, Action back)
    {
        if (Load(file) is not { } photo) return;
        var dim = Hud.OpenDim();
        var card = Polaroid(dim, photo, TrReverse.TextOf(page) ?? "", page.day, CloseWidth);
        (card.AnchorMin, card.AnchorMax, card.Pivot, card.Anchored) = (Middle, Middle, Middle, new(0, 40));
        card.LocalRotation = Maths.Euler(0, 0, -2);
        Juice.PopIn(card, 0.35f);
        var close = UIBuild.Button("Close", dim, Tr.Get("Kapat"), Palette.Cream, 40, () =>
        {
            Hud.CloseModal(quiet: true);
            back();
        });
        UIBuild.Anchor(close.Rect, new(0.5f, 0), new(0, 30), new(300, 92));
    }

    // A white card with its picture, the caption and the day below.
    static RectNode Polaroid(Node parent, Texture photo, string caption, int day, float width)
    {
        float edge = 0.06f * width, picture = width - 2 * edge;
        float low = 0.018f * width, tall = MathF.Max(0.05f * width, 24);  // of the day
        float above = MathF.Max(0.075f * width, low + tall);
        var outer = UIBuild.Rect("Polaroid", parent);
        outer.SizeDelta = new(width, above + 0.235f * width + edge + 0.75f * picture);
        outer.Add(new Image { Color = PhotoShade, TakesTouches = false });
        var card = UIBuild.Stretch(Square("Card", outer, PolaroidWhite).Rect, -6, 6, 8, -8);
        var film = UIBuild.Anchor(UIBuild.Rect("Photo", card), TopMiddle, new(0, -edge), new(picture, 0.75f * picture));
        film.Add(new RawImage { Texture = photo, Color = Color.White, TakesTouches = false });
        var words = UIBuild.Text("Caption", card, caption, 0.052f * width, Palette.Ink);
        UIBuild.Anchor(words.Rect, BottomMiddle, new(0, above), new(picture, 0.22f * width));
        WrapText(words, MathF.Max(0.03f * width, 18), MathF.Max(0.052f * width, 24), -12);
        var date = UIBuild.Text("Day", card, Tr.F("{0}. gün", day), MathF.Max(0.036f * width, 20), Faded, Align.Right);
        UIBuild.Anchor(date.Rect, new(1, 0), new(-edge, low), new(0.5f * picture, tall));
        return outer;
    }
}
