/*
 * Opens the card, fills it with a FinishChoice, and resets all storeys before opening and after
 * closing.
 */
using static Pennyway.CardKit;

namespace Pennyway;

/// <summary>The walls-and-floor card. What was only tried is gone when it closes.</summary>
sealed class FinishesCard(Finishes finishes) : HudPart(finishes.Shop)
{
    const float CardHeight = 1000;

    RectNode? shown;

    bool IsOpen => shown.Alive && shown == Hud.OpenCard;

    public void Show(Action? back)
    {
        finishes.Reset();
        var dim = Hud.OpenView();
        shown = dim;
        // Resets only if no newer view is open, so that an old one which goes late can't undo what
        // is being tried there.
        dim.Add(new WhenGone { Gone = () => { if (Shop.Alive && !IsOpen) finishes.Reset(); } });
        var card = Hud.CardAt(dim, new(0, 0.5f), new(Hud.SideInsets.Left + 50, 0), new(FinishChoice.Width, CardHeight));
        Header(card, "paint", Tr.Get("Duvar ve zemin"), Palette.Coral);
        Hud.AddCross(card, back);
        new FinishChoice(finishes, back).Build(card);
    }
}
