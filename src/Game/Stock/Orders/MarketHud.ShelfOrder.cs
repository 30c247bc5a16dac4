/*
 * Keeps an order button on the shelf close-up. BuildShelfOrder creates it hidden; TickShelfOrder
 * then decides whether it shows, keeps it beside the price button and makes it pulse while there
 * is nothing at hand to stock.
 */
using static Pennyway.CardKit;

namespace Pennyway;

/// The basket beside the price button of the close-up. It beats when there is no carton to stock from.
partial class MarketHud
{
    const float ShelfOrderSize = 110, ShelfOrderGap = 16;

    Button? shelfOrder;
    RectNode? shelfOrderPrices;
    (Fixture? Unit, int Day) shelfOrderFor;
    bool shelfOrderWanted, shelfOrderBeats;

    partial void BuildShelfOrder()
    {
        shelfOrder = UIKit.RoundButton("ShelfOrder", shelf, Palette.Mint, Catalog.Icon("basket", "box"), () => director.OrderFromShelf(), ShelfOrderSize);
        UIBuild.Anchor(shelfOrder.Rect, TopLeft, new(256, -276), new(ShelfOrderSize));
        var plus = UIBuild.Badge(shelfOrder.Node, Palette.Coral, Palette.Cream);
        (plus.Text, plus.Size, plus.Node.Parent!.Active) = ("+", 34, true);
        UIBuild.Anchor((RectNode)plus.Node.Parent!, Vector2.One, new(12), new(50));
        UIBuild.OwnCanvas(shelfOrder.Node, clicks: true);
        shelfOrder.Node.Active = false;
        shelfOrderPrices = shelf.Child("Prices") as RectNode;
    }

    void TickShelfOrder()
    {
        if (!shelfOrder.Alive || !shelf.Active || director.State is null) return;
        var (unit, day) = (director.Mode == MarketMode.Shelf ? director.Stocking.Shelf?.Fixture.IfAlive : null, director.State.Day);
        // Whether the button is wanted is asked again only when the unit or the day changes, not
        // on each tick.
        if (!ReferenceEquals(unit, shelfOrderFor.Unit) || day != shelfOrderFor.Day)
        {
            shelfOrderFor = (unit, day);
            shelfOrderWanted = unit != null && Stocking.ShelfOrderShown(unit, Catalog, day);
        }
        PopUp(shelfOrder.Node, shelfOrderWanted, PopSeconds);
        if (!shelfOrderWanted) return;

        float scale = 1;
        if (shelfOrderPrices.Alive)
        {
            scale = Math.Clamp(shelfOrderPrices.Scale.X, 0.5f, 1);
            var size = shelfOrderPrices.SizeDelta;
            // With a price button 100 wide and 90 high at scale 1, the offset is (116, 10); at
            // scale 0.5 it halves to (58, 5).
            var at = shelfOrderPrices.Anchored + scale * new Vector2(size.X + ShelfOrderGap, (ShelfOrderSize - size.Y) / 2);
            if (Vector2.DistanceSquared(at, shelfOrder.Rect.Anchored) > 0.01f) shelfOrder.Rect.Anchored = homes[shelfOrder.Rect] = at;
        }
        // No beating under a modal, with something held, while goods are taken back, or when a
        // carton is already on screen.
        var quiet = ModalOpen || !director.Stocking.Row.Alive || director.State.Held != null || director.Stocking.Shelf is not { TakingBack: false } || director.Stocking.Row.ScreenOfFirst() != null;
        // Squashes once, on the change from quiet to beating.
        if (!quiet && !shelfOrderBeats) Juice.Squash(shelfOrder.Node, 0.14f, 0.35f);
        shelfOrderBeats = !quiet;
        // Clipping the sine at 0 gives a rest between beats, and the sixth power makes each one
        // short: about one every 1.85 seconds, 7% larger at its peak.
        Breathe(shelfOrder, scale * (quiet ? 1 : 1 + 0.07f * MathF.Pow(MathF.Max(0, MathF.Sin(3.4f * Time.Real)), 6)));
    }
}
