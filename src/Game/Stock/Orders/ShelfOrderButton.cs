/*
 * Shows a basket button in the close-up of a shelf and makes it pulse when the goods run out.
 * Build creates it hidden; Step, called over and over, then decides whether it shows and whether
 * it beats. A tap goes to Ordering.OrderFromShelf.
 */
namespace Pennyway;

/// <summary>The basket beside the price button of the close-up.
/// It beats when there is no box to stock from, nor one on its way.</summary>
public sealed class ShelfOrderButton(ShopDirector shop) : HudPart(shop)
{
    public const string PlaceName = "OrderPlace";

    RectNode shelf = null!, place = null!;                                // the shelf's row of buttons moves the place
    Button? button;
    (Unit? Unit, int Day) shownFor;
    bool wanted, beats;

    public void Build(RectNode layer)
    {
        shelf = layer;
        var basket = Catalog.Icon("basket", "box");
        place = UIBuild.Rect(PlaceName, shelf);
        button = UIBuild.IconButton("ShelfOrder", place, basket, Tr.Get("Ismarla"), Palette.Mint,
            () => Shop.Ordering.OrderFromShelf(), 20);
        ShelfLayer.Put(place, ShelfLayer.First);
        UIBuild.Stretch(button.Rect);
        var plus = UIBuild.Badge(button.Node, Palette.Coral, Palette.Cream);
        (plus.Text, plus.Size, plus.Node.Parent!.Active) = ("+", 34, true);
        UIBuild.Anchor((RectNode)plus.Node.Parent!, Vector2.One, new(12), new(50));
        UIBuild.OwnCanvas(button.Node, clicks: true);
        place.Active = false;
    }

    public void Step()
    {
        // The button is asked first: before Build `shelf` is still null, and the short circuit
        // keeps it from being read.
        if (!button.Alive || !shelf.Active || Shop.State is null) return;
        var (unit, day) = (Shop.Mode == ShopMode.Shelf ? Shop.ShelfView.Unit.IfAlive : null, Shop.State.Day);
        // The answer is kept for as long as unit and day stay the same. Leaving the close-up makes
        // the unit null, so coming back to the same shelf asks anew.
        if (!ReferenceEquals(unit, shownFor.Unit) || day != shownFor.Day)
        {
            shownFor = (unit, day);
            wanted = unit != null && ShelfView.ShelfOrderShown(unit, Catalog, day);
        }
        // Runs before the return, so that hiding goes through it too.
        Hud.PopUp(place, wanted, ShopHud.PopSeconds);
        if (!wanted) return;

        // The pattern also counts missing Fingers as busy.
        var busy = Hud.ModalOpen || Shop.State.HeldBox != null || Shop.ShelfView.Fingers is not { TakingBack: false };
        var quiet = busy || !Shop.ShelfView.Row.Alive || Shop.ShelfView.Row.ScreenOfFirst() != null || Shop.Ordering.ComingFor(unit!) > 0;
        // Only the change from quiet to beating squashes the button; `beats` remembers the last
        // state.
        if (!quiet && !beats) Juice.Squash(button.Node, 0.14f, 0.35f);
        beats = !quiet;
        // One beat takes 2π / 3.4, about 1.85 seconds. Max flattens the negative half and the
        // sixth power narrows the rest: a sine of 0.5 adds only 0.001, a sine of 1 the full 0.07.
        ShopHud.Breathe(button, quiet ? 1 : 1 + 0.07f * MathF.Pow(MathF.Max(0, MathF.Sin(3.4f * Time.Real)), 6));
    }
}
