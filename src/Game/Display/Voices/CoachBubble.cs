using static Pennyway.CardKit;

namespace Pennyway;

/// <summary>The shop cat's bubble: one line at a time, until the player taps it away.</summary>
public sealed class CoachBubble(ShopDirector shop) : HudPart(shop)
{
    const float PopSeconds = 0.3f;
    const float LeaveSeconds = 0.15f;
    const float CatWidth = 166;                                           // canvas units left of the line
    const float RightMargin = 34;                                         // canvas units right of it
    const float TagWidth = 126;                                           // canvas units, at least
    const float NameSize = 28;
    const float UnderTag = 24;                                            // canvas units over a full bubble's text: the name hangs there
    const float WidthAtTill = 1360;                                       // canvas units, at most, of the bubble there

    /// <summary>The width of the bubble, in canvas units.</summary>
    public const float Width = 1180;
    /// <summary>The height of the bubble, in canvas units.</summary>
    public const float Height = 150;
    /// <summary>The y of the bubble from the upper edge, in canvas units.</summary>
    public const float HighY = -128;
    /// <summary>The y of the bubble from the upper edge while the pointing hand is there, in canvas units.</summary>
    public const float LowY = -250;

    RectNode? bubble;
    Label? label, nameTag;
    string? said, dismissed;
    bool leaves;
    float slack;                                                          // how much narrower than its room the line lets it be

    public RectNode? ShownBubble => Coaching ? bubble : null;
    public bool Coaching => bubble is { Alive: true, Active: true };

    /// <summary>Says a line; repeating one changes nothing. Null: nothing to say.</summary>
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

    // A short line needs less room: the shop behind it stays in sight.
    static float Slack(Label label)
    {
        const float room = Width - CatWidth - RightMargin - 6;
        label.Size = label.MaxSize;
        var width = label.Preferred(label.Text).X;
        if (width > 2 * room) return 0;
        return width > room ? Loose(label, room) : room - width;
    }

    void Leave(RectNode bubble)
    {
        if (!bubble.Active || leaves) return;
        leaves = true;
        bubble.StopTweens();
        bubble.ScaleTo(0, LeaveSeconds).Ease(Ease.InBack).Real().With(bubble)
            .OnDone(() => bubble.Active = false)
            .OnKill(() => leaves = false);
    }

    public void Build()
    {
        bubble = UIBuild.Anchor(UIBuild.Rect("Coach", Hud.Root), new(0.5f, 1), new(0, HighY), new(Width, Height));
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
        Picture("Ruvev", bubble, Hud.Catalog.Icon("cat"), LeftMiddle, kit ? new(68, 0) : new(82, 4), kit ? 112 : 136);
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
            UIKit.Lift(tag, UIKit.DeepShade(Palette.Coral), 3, 4, 0.2f);
        }
        nameTag = UIBuild.Text("Text", tag.Node, "", NameSize, Color.White);
        UIBuild.Stretch(nameTag.Rect, 8, 8);
        UIKit.OnColor(nameTag, Palette.Coral, 0.22f);
        ShowName();
    }

    /// <summary>Writes the cat's name onto the tag, which grows with a long one.</summary>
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

    void FitLine()
    {
        var room = bubble!.SizeDelta.X - CatWidth - RightMargin;
        var roomy = bubble.SizeDelta.Y == Height && slack > 0;
        UIBuild.Stretch(label!.Rect, CatWidth, RightMargin + Loose(label, room), 8, roomy ? 8 : UnderTag);
    }

    (Vector2 Anchor, Vector2 Size, Vector2 At) Spot(bool high) => Shop.Mode switch
    {
        ShopMode.Shelf => (RightMiddle, new(660, 250), new(-40, 300)),                          // above the arrows between the rows
        ShopMode.Build when !high => (TopMiddle, new(Width - slack, 120), new(0, -34)),         // off the wall, where units go
        ShopMode.Till => SpotAtTill(),
        ShopMode.Roam when Hud.Pegs.Taken => (TopMiddle, new(Width - slack, Height), new(0, LowY)),
        _ => (TopMiddle, new(Width - slack, Height), new(0, high ? LowY : HighY)),
    };

    (Vector2 Anchor, Vector2 Size, Vector2 At) SpotAtTill()
    {
        var width = Math.Min(WidthAtTill, Hud.Root.Area.Width - 560);
        var drawer = Shop.Till is { Alive: true, Payment.Step: PayStep.Change };
        if (drawer) return (default, new(600, 250), new(30, 132));        // beside its coins, which show their values
        var overview = Shop.Till is { Alive: true, Eye.StepPose: null };
        if (overview) return (BottomMiddle, new(Math.Min(width, 960), 150), new(-85, 12));     // between the bell and the register
        return (BottomMiddle, new(width, 136), new(-20, 12));             // in the close views the belt is empty
    }
}
