/*
 * Hangs a bar from the season button and redraws it when Set brings new numbers. Callers push
 * stamps and points; Step shows the bar while the shop is empty, and Cheer squashes the button
 * itself, not the bar.
 */
using static Pennyway.CardKit;

namespace Pennyway;

/// Under the season's button while nobody is in the shop: how many stamps there are, and the way to the next.
sealed class SeasonPill : HudPart
{
    readonly Image fill;
    readonly Label count;
    readonly RectNode button, bar;
    (int Stamps, int Towards) shown = (-1, -1);

    public SeasonPill(Season season, Button round) : base(season.Shop)
    {
        button = round.Rect;
        bar = UIKit.Bar(round.Node, Palette.Mint, out fill);
        UIBuild.Anchor(bar, BottomMiddle, new(0, -24), new(150, 40));
        count = UIBuild.Text("Text", bar, "", 24, Palette.Ink);
        UIBuild.Stretch(count.Rect);
    }

    public void Step()
    {
        if (bar.Active == Shop.CustomersIn) bar.Active = !Shop.CustomersIn;
    }

    public void Set(int stamps, int towards)
    {
        // No real count equals the starting (-1, -1), so the first call writes; repeats cost
        // nothing.
        if (shown == (stamps, towards)) return;
        shown = (stamps, towards);
        count.Text = $"{Number(stamps)}/{Number(SeasonPrizes.Stamps)}";
        UIKit.SetBar(fill, (float)towards / SeasonPrizes.PerStamp);
    }

    public void Cheer()
    {
        if (button.ActiveInTree) Juice.Squash(button, 0.2f, 0.45f);
    }
}
