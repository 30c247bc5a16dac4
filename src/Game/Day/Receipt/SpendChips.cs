using static Pennyway.CardKit;

namespace Pennyway;

/// <summary>Small chips under the coin pill: who just spent the shop's money, and who left a tip.</summary>
public sealed class SpendChips(ShopDirector shop) : HudPart(shop)
{
    const float ChipHeight = 60;                                          // canvas units
    const float ChipPitch = 70;                                           // canvas units from one to the next
    const float StaySeconds = 2.2f;
    const float UnderPurse = 10;                                          // canvas units
    const float WidestChip = 460;                                         // canvas units
    const int MostChips = 2;

    readonly Dictionary<string, (int Cents, Sprite? Icon, Color Tint)> untold = [];      // waiting bills, by who spent the money
    readonly List<Chip> shown = [];                       // oldest first
    readonly Stack<Chip> free = new();
    RectNode? layer;
    Vector2 top;
    bool wasEntering;                                     // the layer's things, when last looked

    public void Show(int cents, Sprite? icon, Color tint, string who)
    {
        if (cents < 1 || Shop.Day.Over) return;                            // the receipt names what the staff spent
        untold[who] = (untold.GetValueOrDefault(who).Cents + cents, icon, tint);
    }

    /// <summary>Shows the bills that wait. They do so under an open card, and while somebody pays us;
    /// by then they may have become one.</summary>
    public void Step()
    {
        if (wasEntering) MakeWay();                                       // for what comes down from the upper edge
        wasEntering = Hud.Entering;
        if (untold.Count == 0 || Hud.ModalOpen || Shop.TillView.Paying) return;
        foreach (var (who, (cents, icon, tint)) in untold)
            Float(icon, tint, $"{who}  <color=#D9473F><b>{Money.Signed(-cents)}</b></color>");
        untold.Clear();
    }

    public void ShowEarned(string from, int cents) => ShowEarned($"{from}  <color=#3C8474><b>{Money.Signed(cents)}</b></color>");

    /// <summary>Tells on a chip why the purse has just grown; not over an open card, whose cross lies there.</summary>
    public void ShowEarned(string text)
    {
        if (!Hud.ModalOpen) Float(Catalog.Heart, Palette.Mint, text);
    }

    public int Count => shown.Count;
    public RectNode this[int index] => shown[index].Rect;

    /// <summary>How far to the right there is room for what reaches so high: beside the purse, the chips below it, a run of scans and the arrow to a thief.
    /// Both are shares of the picture.</summary>
    public float FreeWidthAt(float height)
    {
        float room = 1;
        if (Shop.Tills.Purse is { } purse) Narrow(purse.Rect);
        for (int i = 0; i < shown.Count; i++) Narrow(shown[i].Rect);
        if (Hud.Combo.Shown is { } run) Narrow(run);
        if (Shop.Thieves.ArrowAtRight is { } arrow) Narrow(arrow);
        return room;

        void Narrow(RectNode piece)
        {
            var there = ScreenRect(piece);
            if (height * Screen.Height > there.Y) room = MathF.Min(room, there.X / Screen.Width);
        }
    }

    void Float(Sprite? icon, Color tint, string text)
    {
        if (!Hud.Board.Alive) return;
        if (!layer.Alive)
        {
            layer = UIBuild.Stretch(UIBuild.Rect("SpendChips", Hud.Board));
            UIBuild.OwnCanvas(layer, clicks: false);
        }
        UIBuild.ToFront(layer);
        while (shown.Count >= MostChips) Retire(shown[0]);

        var chip = free.Count > 0 ? free.Pop() : Build(layer);
        chip.Rect.Active = true;
        chip.Disc.Color = tint;
        (chip.Icon.Sprite, chip.Icon.Node.Active, chip.Dot.Active) = (icon, icon.Alive, !icon.Alive);
        chip.Text.Text = text;
        shown.Add(chip);
        top = TopPlace();
        chip.Rect.Anchored = PlaceOf(shown.Count - 1);

        chip.Rect.StopTweens();
        (chip.Group.Alpha, chip.Rect.Scale) = (1, default);
        chip.Run?.Kill();
        chip.Run = new Sequence().Append(chip.Rect.ScaleTo(1, 0.25f).Ease(Ease.OutBack))
            .Wait(StaySeconds).Call(() => Fade(chip)).Real().With(chip.Rect);
    }

    sealed class Chip
    {
        public required RectNode Rect;
        public required Image Disc, Icon;
        public required Node Dot;
        public required Label Text;
        public required CanvasGroup Group;
        public Tween? Run;
    }

    static Chip Build(RectNode layer)
    {
        var body = UIKit.Piece("SpendChip", layer, "chip", Color.White);
        if (!UIKit.IsKit(body))
        {
            body.Color = Palette.Cream;
            UIKit.Lift(body, UIKit.CreamRim, 3, 4, 0.2f);
        }
        var rect = UIBuild.Anchor(body.Rect, Middle, default, new(240, ChipHeight));
        rect.Pivot = Vector2.One;
        var group = rect.Add(new CanvasGroup { Interactable = false, BlocksTouches = false });
        rect.Add(new StackLayout { Padding = new(70, 10, 24, 8), Align = Align.Left, ControlWidth = true, ControlHeight = true });
        rect.Add(new SizeFitter { Width = true });
        var text = UIBuild.Text("Text", rect, "", 30, Palette.Ink, Align.Left);
        text.Node.Get<LineFit>()!.DestroyNow();
        text.Node.Add(new PillFit { MaxWidth = WidestChip - 94, MaxLines = 1 });

        var disc = UIBuild.Panel("Disc", rect, Palette.Sky, raycast: false);
        UIBuild.Anchor(Rounder(disc, RoundedFit.Full).Rect, new(0, 0.5f), new(10, 0), new(48));
        disc.Node.Add(new LayoutElement { Ignore = true });
        disc.Node.Add(new Outline { Color = Color.White, Distance = new(3, -3) });
        var icon = UIBuild.Rect("Icon", disc.Node).Add(new Image { KeepAspect = true, TakesTouches = false });
        UIBuild.Stretch(icon.Rect, 6, 6, 6, 6);
        var dot = Rounder(UIBuild.Panel("Dot", disc.Node, Color.White, raycast: false), RoundedFit.Full);
        UIBuild.Anchor(dot.Rect, Middle, default, new(16));
        return new() { Rect = rect, Disc = disc, Icon = icon, Dot = dot.Node, Text = text, Group = group };
    }

    void Fade(Chip chip)
    {
        if (!shown.Contains(chip)) return;
        var up = chip.Rect.Anchored + new Vector2(0, 14);
        chip.Run = new Sequence().Append(chip.Group.FadeTo(0, 0.25f)).Join(chip.Rect.SlideTo(up, 0.25f).Ease(Ease.OutCubic))
            .Real().With(chip.Rect).OnDone(() => Retire(chip));
    }

    void Retire(Chip chip)
    {
        chip.Run?.Kill();
        chip.Run = null;
        chip.Rect.Active = false;
        if (!shown.Remove(chip)) return;
        free.Push(chip);
        MoveUp();
    }

    /// <summary>Moves the chips to where there is room, because other things hang under the purse now.</summary>
    public void MakeWay()
    {
        if (shown.Count == 0) return;
        top = TopPlace();
        MoveUp();
    }

    void MoveUp()
    {
        for (int i = 0; i < shown.Count; i++) shown[i].Rect.SlideTo(PlaceOf(i), 0.2f).Ease(Ease.OutCubic).Real().With(shown[i].Rect);
    }

    // The newest hangs lowest.
    Vector2 PlaceOf(int index) => top - new Vector2(0, ChipPitch * index);

    // Where the first chip hangs: under the coin pill and what hangs there, from the screen's middle.
    Vector2 TopPlace()
    {
        var half = layer!.Area.Size / 2;
        if (Shop.Tills.Purse?.Rect is not { Alive: true } pill) return half - new Vector2(40, 120);
        var box = ScreenRect(pill);
        var (low, size) = (box.Y, new Vector2(WidestChip, ChipPitch * MostChips) * (box.Width / pill.Area.Width));
        while (!Hud.ModalOpen && Hud.ControlUnder(new(box.Max.X - size.X, low - size.Y, size.X, size.Y)) is { } other)
            low = RestingFoot(other);
        if (!layer.FromScreen(new(box.Max.X, low), out var corner)) return half - new Vector2(40, 120);
        return Vector2.Clamp(corner - new Vector2(0, UnderPurse), new Vector2(300, 200) - half, half - new Vector2(16, 60));
    }

    // Where something ends below, now and once it has its whole size: what has just come is still growing.
    static float RestingFoot(RectNode piece)
    {
        var box = ScreenRect(piece);
        var hangsFrom = box.Y + piece.Pivot.Y * box.Height;
        return MathF.Min(box.Y, hangsFrom - piece.Pivot.Y * box.Height / MathF.Max(piece.Scale.Y, 0.1f));
    }
}
