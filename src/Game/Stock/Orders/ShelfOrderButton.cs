using static Pennyway.CardKit;

namespace Pennyway;

/// <summary>The basket beside the price button of the close-up. It beats when there is no carton to stock from.</summary>
public sealed class ShelfOrderButton(MarketDirector shop) : HudPart(shop)
{
    // Canvas units
    const float Wide = 150;                                               // for a short word
    const float Beside = 14;                                              // a longer one
    const float High = 124;
    const float Gap = 16;

    RectNode shelf = null!;
    Button? button;
    RectNode? prices;
    (Unit? Unit, int Day) shownFor;
    bool wanted, beats;

    public void Build(RectNode layer)
    {
        shelf = layer;
        var basket = Catalog.Icon("basket", "box");
        button = UIBuild.IconButton("ShelfOrder", shelf, basket, Tr.Get("Sipariş ver"), Palette.Mint,
            () => Shop.Ordering.OrderFromShelf(), 20);
        var word = button.Node.Find<Label>()!;
        UIBuild.Anchor(button.Rect, TopLeft, new(256, -276), new(MathF.Max(Wide, word.Preferred(word.Text).X + 2 * Beside), High));
        var plus = UIBuild.Badge(button.Node, Palette.Coral, Palette.Cream);
        (plus.Text, plus.Size, plus.Node.Parent!.Active) = ("+", 34, true);
        UIBuild.Anchor((RectNode)plus.Node.Parent!, Vector2.One, new(12), new(50));
        UIBuild.OwnCanvas(button.Node, clicks: true);
        button.Node.Active = false;
        prices = shelf.Child("Prices") as RectNode;
    }

    public void Step()
    {
        if (!button.Alive || !shelf.Active || Shop.State is null) return;
        var (unit, day) = (Shop.Mode == MarketMode.Shelf ? Shop.ShelfView.Shelf?.Unit.IfAlive : null, Shop.State.Day);
        if (!ReferenceEquals(unit, shownFor.Unit) || day != shownFor.Day)
        {
            shownFor = (unit, day);
            wanted = unit != null && ShelfView.ShelfOrderShown(unit, Catalog, day);
        }
        Hud.PopUp(button.Node, wanted, MarketHud.PopSeconds);
        if (!wanted) return;

        float scale = 1;
        if (prices.Alive)
        {
            scale = Math.Clamp(prices.Scale.X, 0.5f, 1);
            var size = prices.SizeDelta;
            var at = prices.Anchored + scale * new Vector2(size.X + Gap, (High - size.Y) / 2);
            if (Vector2.DistanceSquared(at, button.Rect.Anchored) > 0.01f)
            {
                button.Rect.Anchored = at;
                Hud.Rests(button.Rect);
            }
        }
        var busy = Hud.ModalOpen || Shop.State.Held != null || Shop.ShelfView.Shelf is not { TakingBack: false };
        var quiet = busy || !Shop.ShelfView.Row.Alive || Shop.ShelfView.Row.ScreenOfFirst() != null;
        if (!quiet && !beats) Juice.Squash(button.Node, 0.14f, 0.35f);
        beats = !quiet;
        MarketHud.Breathe(button, scale * (quiet ? 1 : 1 + 0.07f * MathF.Pow(MathF.Max(0, MathF.Sin(3.4f * Time.Real)), 6)));
    }
}
