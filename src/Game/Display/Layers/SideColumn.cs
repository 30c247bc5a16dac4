using static Pennyway.CardKit;

namespace Pennyway;

/// The places of the column at the left, from the top.
public enum Round { Tasks, Mail, Shop, Season, Home }

/// The round-the-shop buttons at the left: large with their names while they are few, else small ones on a strip.
/// While the shop trades the strip folds to a single button, so that the shop stays in sight.
public sealed class SideColumn(MarketDirector shop) : HudPart(shop)
{
    const float Top = 154, LargeStep = 186;                               // canvas units
    const int MostLarge = 3;
    const float StripLeft = 30, StripWidth = 120, StripPad = 26, SmallStep = 104;
    const float Pop = 0.35f, StaysOpen = 8;                               // seconds

    static readonly Vector2 smallSize = new(96, 86);

    readonly Entry?[] entries = new Entry?[5];
    RectNode? strip;
    Button? more;
    Node? moreDot;
    float openUntil;
    int shown = -1;

    sealed record Entry(Button Button, Label Count)
    {
        public bool Offered { get; set; }
        public bool Waits => Offered && Count.Node.Parent!.Active;
    }

    /// A feature's button; it stays hidden until it has something to open.
    public Button Add(Round place, string icon, string text, Color colour, Action tap)
    {
        var button = UIBuild.IconButton(place.ToString(), Hud.Roam, Catalog.Icon(icon), text, colour, tap, 16);
        UIBuild.Anchor(button.Rect, TopLeft, new(40, -Top), ColumnSize);
        var count = UIBuild.Dot(button.Node);
        count.Node.Parent!.Active = button.Node.Active = false;
        entries[(int)place] = new(button, count);
        shown = -1;
        return button;
    }

    public void Set(Round place, bool open, int count)
    {
        if (entries[(int)place] is not { Button.Alive: true } entry) return;
        if (open && !entry.Offered) Unfold();                             // something new shows itself
        entry.Offered = open;
        Step();
        Hud.SetBadge(entry.Count, count, Pop);
    }

    /// Whoever looks for a button that is folded away finds it.
    public void Seek(string name)
    {
        if (Time.Real >= openUntil && Array.Exists(entries, entry => entry is { Offered: true, Button: { Alive: true, Node.Active: false } } && entry.Button.Node.Name == name)) Unfold();
    }

    void Unfold()
    {
        openUntil = Time.Real + StaysOpen;
        Step();
    }

    public void Step()
    {
        int count = 0, offered = 0;
        for (int i = 0; i < entries.Length; i++)
        {
            if (entries[i] is not { Offered: true, Button.Alive: true }) continue;
            count++;
            offered |= 1 << i;
        }
        bool small = count > MostLarge, folded = small && Shop.Trading && Time.Real >= openUntil;
        int now = folded ? offered | 1 << entries.Length : offered;
        if (now != shown) Lay(small, folded, count);
        shown = now;
        if (folded) MarkMore();

        var at = small ? new Vector2(StripLeft + (StripWidth - smallSize.X) / 2, -Top - StripPad) : new(40, -Top);
        if (folded) Place(more!.Rect, at);
        else
            foreach (var entry in entries)
            {
                if (entry is not { Offered: true, Button.Alive: true }) continue;
                Place(entry.Button.Rect, at);
                at.Y -= small ? SmallStep : LargeStep;
            }
    }

    /// Also while it slides in.
    static void Place(RectNode button, Vector2 at)
    {
        if ((button.Anchored - at).LengthSquared() > 0.01f) button.Anchored = at;
    }

    void Lay(bool small, bool folded, int count)
    {
        if (small) BuildStrip();
        if (strip.Alive)
        {
            strip.Active = small;
            UIBuild.Anchor(strip, TopLeft, new(StripLeft, -Top), new(StripWidth, StripPad + (folded ? 1 : count) * SmallStep));
            more!.Node.Active = folded;
        }
        foreach (var entry in entries)
        {
            if (entry is not { Button.Alive: true }) continue;
            if (entry.Offered) Dress(entry.Button, small);
            Hud.PopUp(entry.Button.Node, entry.Offered && !folded, Pop);
        }
    }

    void BuildStrip()
    {
        if (strip.Alive) return;
        var panel = UIBuild.Panel("Column", Hud.Roam, StripCream);
        if (UIKit.Skin(panel, "strip")) panel.Color = White;
        strip = panel.Rect;
        strip.Index = 0;
        more = UIBuild.Button("More", Hud.Roam, "", Palette.Sky, 30, Unfold);
        UIBuild.Anchor(more.Rect, TopLeft, default, smallSize);
        Picture("Arrow", UIBuild.Face(more), Catalog.Icon("arrow"), Middle, default, 58).Node.LocalRotation = Maths.Euler(0, 0, 180);
        moreDot = UIBuild.Dot(more.Node).Node.Parent;
    }

    /// Something waits behind it.
    void MarkMore()
    {
        bool waits = false;
        foreach (var entry in entries) waits |= entry is { Waits: true };
        if (moreDot!.Active != waits) moreDot.Active = waits;
    }

    /// A small button has neither its name nor anything hanging below it.
    static void Dress(Button button, bool small)
    {
        button.Rect.SizeDelta = small ? smallSize : ColumnSize;
        var face = UIBuild.Face(button);
        foreach (var part in (string[])["Plate", "Label"]) if (face.Child(part) is { } named) named.Active = !small;
        if (button.Node.Child("Bar") is { } bar) bar.Active = !small;
        if (button.Node.Child("Badge") is RectNode badge) badge.SizeDelta = new(small ? 32 : 40);
    }
}
