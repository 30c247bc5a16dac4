using static Pennyway.CardKit;

namespace Pennyway;

/// The places of the column at the left, from the top.
public enum Round { Tasks, Mail, Shop, Season, Home }

/// The round-the-shop buttons at the left, each with its name: large while they are few, else a little smaller, so that the shop stays in sight.
public sealed class SideColumn(MarketDirector shop) : HudPart(shop)
{
    const float Top = 154, LargeStep = 186;                               // canvas units
    const int MostLarge = 3;
    const float Left = 40, SmallStep = 152;
    const float Pop = 0.35f;                                              // seconds

    static readonly Vector2 smallSize = new(130, 128), largeSize = new(150);

    readonly (Button Button, Label Count)?[] entries = new (Button, Label)?[5];
    int shown = -1;

    /// A feature's button; it stays hidden until it has something to open.
    public Button Add(Round place, string icon, string text, Color colour, Action tap)
    {
        var button = UIBuild.IconButton(place.ToString(), Hud.Roam, Catalog.Icon(icon), text, colour, tap, 16);
        UIBuild.Anchor(button.Rect, TopLeft, new(Left, -Top), largeSize);
        var count = UIBuild.Dot(button.Node);
        count.Node.Parent!.Active = button.Node.Active = false;
        entries[(int)place] = (button, count);
        shown = -1;
        return button;
    }

    public void Set(Round place, bool open, int count)
    {
        if (entries[(int)place] is not var (button, dot) || !button.Alive) return;
        Hud.PopUp(button.Node, open, Pop);
        Step();
        Hud.SetBadge(dot, count, Pop);
    }

    public void Step()
    {
        int count = 0, now = 0;
        for (int i = 0; i < entries.Length; i++)
        {
            if (entries[i]?.Button is not { Alive: true, Node.Active: true }) continue;
            count++;
            now |= 1 << i;
        }
        bool small = count > MostLarge, changed = now != shown;
        shown = now;
        var at = new Vector2(small ? Left - 6 : Left, -Top);
        foreach (var entry in entries)
        {
            if (entry?.Button is not { Alive: true, Node.Active: true } button) continue;
            if (changed) Dress(button, small);
            if ((button.Rect.Anchored - at).LengthSquared() > 0.01f) button.Rect.Anchored = at;       // also while it slides in
            at.Y -= small ? SmallStep : LargeStep;
        }
    }

    /// Nothing hangs below a small button.
    static void Dress(Button button, bool small)
    {
        button.Rect.SizeDelta = small ? smallSize : largeSize;
        button.Node.Find<Label>()!.MinSize = small ? 16 : 20;
        if (button.Node.Child("Bar") is { } bar) bar.Active = !small;
        if (button.Node.Child("Badge") is RectNode badge) badge.SizeDelta = new(small ? 32 : 40);
    }
}
