using static Pennyway.CardKit;
using static Pennyway.PaperKit;

namespace Pennyway;

/// The storey as a row of shelves: its far wall glides to where it would stand, or what keeps it back is shown.
sealed class ShortenCard(Shortening shortening) : HudPart(shortening.Shop)
{
    const float RowX = 130, RowWide = 840, Foot = 352, Step = 140;        // canvas units: where the row begins, how long it is, what it stands on, from one shelf to the next
    const float Glides = 1.1f, Waits = 0.7f;                              // seconds

    public void Show(ShorterRoom plan, string? why)
    {
        var (face, gains) = (Hud.OpenModal(new(1100, 640)), plan.Gain > 0);
        Header(face, "shelf", Tr.Get("Dükkânı kısalt"), Palette.Sky);
        if (Shop.OpenFloors > 1) Say(face, ShopFloors.Heading(plan.Floor), SmallText, 60, 142, 980, 40, Faded, Align.Center);
        Storey(face, plan);
        Say(face, gains ? Tr.F("Dükkân {0} kısalır.", Tr.F("{0} raf yeri", plan.Gain)) + (why == null ? "" : $"\n<size=80%><color=#E8584E>{why}</color></size>") : why!, PlainText, 60, 392, 980, 92, null, Align.Center);

        if (gains)
        {
            Choice(face, "Cancel", Tr.Get("Vazgeç"), Palette.Cream, 36, right: false, 300, null);
            Choice(face, "Shorten", Tr.Get("Kısalt"), Palette.Coral, 40, right: true, 380, shortening.Shorten);
            return;
        }
        var shows = plan.Last != null || plan.KeptByQuickTill;
        Choice(face, "Ok", Tr.Get("Tamam"), Palette.Cream, 38, right: !shows, 320, null);
        if (shows) Choice(face, "Show", Tr.Get("Göster"), Palette.Coral, 38, right: true, 320, shortening.ShowLimit);
    }

    void Storey(RectNode face, ShorterRoom plan)
    {
        const float thick = 16, high = 168;
        Board(face, RowX, Foot, RowWide);
        var end = plan.Gain > 0 ? RowWide * plan.After / plan.Before : RowWide - 1.3f * Step;      // as far as other shelves stand
        for (var x = RowX + Step / 2; x + Step / 2 < RowX + end; x += Step) Picture(face, Catalog.Icon("shelf"), x, Foot - 56, 112, 0.4f);
        var wall = Patch(face, "Wall", ShopPaint.Teal, RowX + RowWide - thick, Foot - high, thick, high, 5);
        if (plan.Gain > 0)
        {
            new Sequence().Wait(Waits).Append(wall.MoveTo(wall.LocalPosition - new Vector3(RowWide - end, 0, 0), Glides).Ease(Ease.InOutCubic)).Wait(Waits).Loop().Real().With(wall);
            return;
        }
        var last = plan.KeptByQuickTill ? Catalog.Icon("scanner") : plan.Last?.Definition.Icon ?? Catalog.Icon("shelf");
        Picture(face, last, RowX + RowWide - 0.62f * Step, Foot - 72, 150);
        var arrow = Picture("Arrow", face, Catalog.Icon("arrow"), TopLeft, new(RowX + RowWide - 1.45f * Step, 72 - Foot), 84).Rect;
        arrow.LocalRotation = Maths.Euler(0, 0, 90);
        arrow.MoveTo(arrow.LocalPosition - new Vector3(14, 0, 0), 0.5f).Ease(Ease.InOutSine).Loop(yoyo: true).Real().With(arrow);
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
}
