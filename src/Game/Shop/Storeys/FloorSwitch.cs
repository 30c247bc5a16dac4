using static Pennyway.CardKit;

namespace Pennyway;

/// The way between the storeys, at the free view's right edge. So far only the cellar lies below.
sealed class FloorSwitch(MarketDirector shop, Action toCellar) : HudPart(shop)
{
    public const string DownButton = "FloorDown";

    RectNode? strip;
    Button down = null!;
    string language = "";
    bool shown;

    public void Show(bool on)
    {
        if (on && (!strip.Alive || language != Tr.Language)) Build();
        if (on == shown || !strip.Alive) return;
        shown = on;
        strip.Active = on;
        if (on) Juice.PopIn(strip, 0.35f);
    }

    void Build()
    {
        strip.IfAlive?.Destroy();
        language = Tr.Language;
        var panel = UIBuild.Panel("Floors", Hud.Roam, new(1, 0.97f, 0.92f, 0.95f));
        strip = UIBuild.Anchor(panel.Rect, new(1, 0.5f), CellarOnlyAt, CellarOnlySize);
        if (UIKit.Skin(panel, "strip")) panel.Color = White;
        down = UIBuild.Button(DownButton, strip, "", Palette.Sky, 10, toCellar);
        UIBuild.Anchor(down.Rect, new(0.5f, 0), new(0, 44), new(118, 108));
        Picture("Arrow", UIBuild.Face(down), Catalog.Icon("arrow"), Middle, default, 76).Node.LocalRotation = Maths.Euler(0, 0, 180);
        Fitted(Words(strip, "CellarWord", Tr.Get("Kiler"), 26, Palette.Ink, Align.Center, new(0.5f, 0), new(0, 8), new(134, 34)), 16).Bold = true;
        strip.Active = shown;
    }

    public void Nudge()
    {
        if (down.Alive) down.Node.PunchScale(new(0.18f), 0.6f, 6, 0.6f);
    }
}
