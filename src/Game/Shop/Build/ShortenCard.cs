using static Pennyway.CardKit;

namespace Pennyway;

/// The storey's length now and when shortened, as two rulers.
sealed class ShortenCard(Shortening shortening) : HudPart(shortening.Shop)
{
    const float RulerWide = 560, RulerX = 200, TickEvery = 10;            // canvas units; cells

    public void Show(ShorterRoom plan, string? why)
    {
        var face = Hud.OpenModal(new(1100, plan.Gain > 0 ? 700 : 620));
        Header(face, "shelf", Tr.Get("Dükkânı kısalt"), Palette.Sky);
        var gains = plan.Gain > 0;
        Ruler(face, "Now", Tr.Get("Şimdi"), plan.Before, RulerWide, 168, gains ? Palette.Disabled : Palette.Sky, 0.15f);
        if (gains) Ruler(face, "After", Tr.Get("Kısalınca"), plan.After, RulerWide * plan.After / plan.Before, 246, Palette.Sky, 0.35f);

        var lines = Shop.OpenFloors > 1 ? ShopFloors.Heading(plan.Floor) + "\n" : "";
        if (!gains) lines += why + "\n" + Tr.Get("Sonda yeni bir raf için hep biraz yer kalır.");
        else
        {
            lines += Tr.F("Dükkân {0} kısalır.", Tr.F("{0} raf yeri", plan.Gain)) + "\n"
                + Tr.Get(plan.Moves.Count > 0 ? "Sondaki raflar sırasıyla boşluklara kayar; baştakiler yerinde kalır." : "Sondaki boş yerler kalkar.") + "\n"
                + Tr.Get("Ücretsiz. Sona yeni bir raf koyunca dükkân yine uzar.");
            if (why != null) lines += $"\n<color=#E8584E>{why}</color>";
        }
        var body = CornerWords(face, "Body", lines, 32, Palette.Ink, new(60, gains ? -320 : -250), new(980, gains ? 220 : 280), Align.Top);
        (body.Wrap, body.AutoSize, body.MinSize, body.MaxSize) = (Wrap.Normal, true, 22, 32);

        if (gains)
        {
            Choice(face, "Cancel", Tr.Get("Vazgeç"), Palette.Cream, 36, right: false, 300, null);
            Choice(face, "Shorten", Tr.Get("Kısalt"), Palette.Coral, 40, right: true, 380, shortening.Shorten);
            return;
        }
        Choice(face, "Ok", Tr.Get("Tamam"), Palette.Cream, 38, right: true, 320, null);
        if (plan.Last != null || plan.KeptByQuickTill) Choice(face, "Show", Tr.Get("Göster"), Palette.Sky, 38, right: false, 320, shortening.ShowLimit);
    }

    void Choice(RectNode face, string name, string text, Color colour, float size, bool right, float wide, Action? then)
    {
        var button = UIBuild.Button(name, face, text, colour, size, () =>
        {
            Hud.CloseModal();
            then?.Invoke();
        });
        UIBuild.Anchor(button.Rect, right ? new(1, 0) : default, new(right ? -40 : 40, 28), new(wide, 110));
    }

    static void Ruler(RectNode face, string name, string label, int cells, float wide, float y, Color colour, float after)
    {
        CornerWords(face, name + "Label", label, 30, Faded, new(30, -y), new(150, 56), Align.Right);
        var bar = UIBuild.Panel(name, face, colour, raycast: false);
        UIBuild.Anchor(bar.Rect, TopLeft, new(RulerX, -y - 6), new(MathF.Max(wide, 40), 44));
        for (var cell = TickEvery; cell < cells; cell += TickEvery)
        {
            var tick = Square("Tick", bar.Node, Color.White.With(0.55f));
            UIBuild.Anchor(tick.Rect, LeftMiddle, new(cell * wide / cells - 2, 0), new(4, 26));
        }
        CornerWords(face, name + "Cells", Tr.F("{0} raf yeri", cells), 30, Palette.Ink, new(wide + 214, -y), new(250, 56));
        bar.Rect.Pivot = new(0, bar.Rect.Pivot.Y);
        bar.Rect.Scale = new(0, 1, 1);
        bar.Rect.ScaleTo(Vector3.One, 0.45f).Ease(Ease.OutCubic).Delay(after).Real().With(bar.Rect);
    }
}
