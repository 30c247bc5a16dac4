using static Pennyway.CardKit;

namespace Pennyway;

/// The shop cat's bubble: one line at a time, until the player taps it away.
public sealed partial class CoachBubble(MarketDirector shop) : HudPart(shop)
{
    const float PopSeconds = 0.3f, LeaveSeconds = 0.15f;                  // seconds
    public const float High = -128, Low = -250;                           // under the upper edge; lower while the hand points up there
    const float CatWidth = 166, Edge = 34;                                // left and right of the line
    const float TagWidth = 126, NameSize = 28;
    const float UnderTag = 24;                                            // of a low, narrow or full bubble's text, whose first line would touch the name
    public const float Width = 1180, Height = 150, AtTill = 1360;

    RectNode? bubble;
    Label? label, nameTag;
    string? said, dismissed;
    bool leaves;
    float slack;                                                          // how much narrower than its room the line lets it be

    public RectNode? Shown => Coaching ? bubble : null;
    public bool Coaching => bubble is { Alive: true, Active: true };

    /// Repeating a line changes nothing. Null: nothing to say.
    public void Say(string? line)
    {
        if (!bubble.Alive) return;
        bool show = !string.IsNullOrEmpty(line) && line != dismissed;
        if (show) Place(bubble.Anchored.Y < -200);
        if (show) bubble.Active = true;
        else Leave(bubble);
        Hud.MakeRoom(show);
        if (!show)
        {
            said = null;
            return;
        }
        if (line == said) return;
        said = label!.Text = line!;
        slack = Slack(label);
        Place(bubble.Anchored.Y < -200);
        FitLine();
        Juice.PopIn(bubble, PopSeconds);
    }

    /// A short line needs less room: the shop behind it stays in sight.
    static float Slack(Label label)
    {
        const float Room = Width - CatWidth - Edge - 6;
        label.Size = label.MaxSize;
        float wide = label.Preferred(label.Text).X;
        return wide > 2 * Room ? 0 : wide > Room ? Loose(label, Room) : Room - wide;
    }

    void Leave(RectNode bubble)
    {
        if (!bubble.Active || leaves) return;
        leaves = true;
        bubble.StopTweens();
        bubble.ScaleTo(0, LeaveSeconds).Ease(Ease.InBack).Real().With(bubble).OnDone(() => bubble.Active = false).OnKill(() => leaves = false);
    }

    public void Build()
    {
        bubble = UIBuild.Anchor(UIBuild.Rect("Coach", Hud.Root), new(0.5f, 1), new(0, High), new(Width, Height));
        var lip = UIBuild.Panel("Lip", bubble, Palette.Mustard, raycast: false);
        UIBuild.Stretch(lip.Rect, bottom: -10);
        var card = UIBuild.Panel("Card", bubble, Palette.Cream);
        UIBuild.Stretch(card.Rect);
        card.Node.Add(new Button { Target = card, Tinted = false, Clicked = Dismiss });
        bool kit = UIKit.Skin(card, "bubble");
        if (kit)
        {
            card.Color = Color.White;
            lip.Node.Active = false;
            UIBuild.Anchor(UIKit.Piece("Frame", bubble, "icon_frame", Color.White).Rect, new(0, 0.5f), new(-6, 0), new(148));
        }
        else
        {
            UIKit.Lift(lip, default, 0, 9);
            UIKit.Lift(card, UIKit.CreamRim, 3.5f, 0, 0);
            UIKit.Gradient(card, 1.04f, 0.97f);
        }
        var cat = UIBuild.Rect("Ruvev", bubble).Add(new Image { Sprite = Hud.Catalog.Icon("cat"), Color = Color.White, KeepAspect = true, TakesTouches = false });
        UIBuild.Anchor(cat.Rect, new(0, 0.5f), kit ? new(12, 0) : new(14, 4), new(kit ? 112 : 136));
        BuildName(kit);
        label = UIBuild.Text("Line", bubble, "", 38, Palette.Ink, Align.Left);
        label.Wrap = Wrap.Normal;
        (label.AutoSize, label.MinSize, label.MaxSize) = (true, 30, 38);
        UIBuild.OwnCanvas(bubble, clicks: true);
        bubble.Active = false;
        Hud.Hand.Build();
    }

    void BuildName(bool kit)
    {
        var tag = UIBuild.Panel("Name", bubble, Palette.Coral, raycast: false);
        UIBuild.Anchor(tag.Rect, new(0, 1), kit ? new(126, 20) : new(22, 22), new(TagWidth, 44));
        if (!UIKit.Skin(tag, "bar_fill"))
        {
            UIKit.Gradient(tag);
            UIKit.Lift(tag, UIKit.Deep(Palette.Coral), 3, 4, 0.2f);
        }
        nameTag = UIBuild.Text("Text", tag.Node, "", NameSize, Color.White);
        UIBuild.Stretch(nameTag.Rect, 8, 8);
        UIKit.OnColour(nameTag, Palette.Coral, 0.22f);
        ShowName();
    }

    /// The tag grows with a long name.
    public void ShowName()
    {
        if (!nameTag.Alive) return;
        (nameTag.Text, nameTag.Size) = (Tr.Get("Ruvev"), NameSize);
        var tag = (RectNode)nameTag.Node.Parent!;
        tag.SizeDelta = tag.SizeDelta with { X = MathF.Max(TagWidth, nameTag.Preferred(nameTag.Text).X + 36) };
    }

    void Dismiss()
    {
        dismissed = said;
        Say(null);
    }

    public void Place(bool high)
    {
        if (!bubble.Alive) return;
        var (anchor, size, at) = Spot(high);
        if (!Apart(bubble.Pivot, anchor) && !Apart(bubble.SizeDelta, size) && Vector2.DistanceSquared(bubble.Anchored, at) <= 1) return;
        UIBuild.Anchor(bubble, anchor, at, size);
        FitLine();
    }

    void FitLine() => UIBuild.Stretch(label!.Rect, CatWidth, Edge + Loose(label, bubble!.SizeDelta.X - CatWidth - Edge), 8, bubble.SizeDelta.Y == Height && slack > 0 ? 8 : UnderTag);

    (Vector2 Anchor, Vector2 Size, Vector2 At) Spot(bool high)
    {
        if (Shop.Mode == MarketMode.Shelf) return (new(1, 0.5f), new(660, 250), new(-40, 300)); // above the arrows between the rows
        if (Shop.Mode == MarketMode.Build && !high) return (new(0.5f, 1), new(Width - slack, 120), new(0, -34)); // off the wall, where units go
        if (Shop.Mode != MarketMode.Till) return (new(0.5f, 1), new(Width - slack, Height), new(0, high || Shop.Mode == MarketMode.Roam && Hud.Pegs.Taken ? Low : High));
        if (Shop.Till is { Alive: true, Payment.Step: PayStep.Change }) return (new(0, 0), new(600, 250), new(30, 132));  // beside the drawer, whose coins show their values
        float wide = Math.Min(AtTill, Hud.Root.Area.Width - 560);
        if (Shop.Till is { Alive: true, Eye.StepPose: null }) return (new(0.5f, 0), new(Math.Min(wide, 960), 150), new(-85, 12));      // between the bell and the register
        return (new(0.5f, 0), new(wide, 136), new(-20, 12));              // in the close views the belt is empty
    }
}
