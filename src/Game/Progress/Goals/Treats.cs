/*
 * Offers the player optional purchases as goals, at most one of each sort, each paired with an
 * action that opens the place to buy it. The sequence is lazy: every section reads the shop's
 * state only when enumeration reaches it, and a guided shop yields nothing. The shelf upgrade
 * alone is picked here, by filtering the shelves and taking the cheapest; the other sorts come
 * ready from their own features.
 */
namespace Pennyway;

/// <summary>Small things that only make life in the shop nicer: of each sort the next one, and the way to where it is bought.</summary>
public sealed class Treats(MarketDirector shop)
{
    public IEnumerable<(Goal Goal, Action Go)> OpenGoals()
    {
        if (shop.Guided) yield break;
        if (shop.CatCare.Wish is { Id: not null } toy)
        {
            var picture = shop.Catalog.Icon("cat_" + toy.Id);
            yield return (Treat("cat_" + toy.Id, toy.Name, Tr.Get("Ruvev"), toy.Price, picture), shop.CatCare.OpenCorner);
        }
        if (shop.Dressing.Next is var (uniform, price))
        {
            var (wardrobe, picture) = (Tr.Get("Personel gardırobu"), shop.Catalog.Icon("hanger"));
            yield return (Treat("uniform_" + uniform.Id, uniform.Name, wardrobe, price, picture), () => shop.Dressing.Open(offer: uniform));
        }
        if (shop.Finishes.Next is var (look, name, about, cost))
            yield return (Treat("finish_" + name, name, about, cost, shop.Catalog.Icon("paint")), () => shop.Finishes.Open(look));
        if (shop.Home.Open && shop.State.Flat.Lacks() is var (piece, room))
        {
            var place = shop.State.Flat.RoomAt(room).Name;
            yield return (Treat("piece_" + piece.Id, piece.Name, place, piece.Price, piece.Icon), () => shop.Home.EnterToBuy(piece, room));
        }
        if (Finer is { Kind: var kind } unit)
        {
            // The id names the tier to be reached, so a shelf at tier 1 gives an id ending in _2.
            var (id, upgrade) = ($"finer_{kind.Id}_{unit.Tier + 1}", shop.Editing.UpgradeCost(unit));
            var finer = Treat(id, kind.DisplayName, Tr.Get("Yükseltme"), upgrade, kind.Icon);
            yield return (finer, () => shop.NextGoal.OnFloor(unit.Floor, () => ShowFiner(unit)));
        }
    }

    // The shelf whose next finish is the cheapest that the shop has none of yet.
    Unit? Finer => shop.Grid.Shelves.Where(MayBeFiner).MinBy(shop.Editing.UpgradeCost);

    /// <summary>
    /// TierLevels is indexed by the present tier, so a tier 1 shelf needs the level in
    /// TierLevels[1]; shelves without a positive cost drop out before that lookup.
    /// </summary>
    bool MayBeFiner(Unit unit) =>
        !Vending.IsVend(unit.Kind)
        && shop.Editing.UpgradeCost(unit) > 0
        && shop.Progress.Level >= unit.Kind.TierLevels[unit.Tier]
        && !shop.Grid.Shelves.Any(other => other.Kind == unit.Kind && other.Tier > unit.Tier);

    void ShowFiner(Unit unit)
    {
        // Runs as a callback, by which time the shelf may be gone.
        if (!unit.Alive) return;
        shop.Editing.EnterBuild();
        shop.Camera.Roam(unit.CenterX);
        shop.Editing.OpenUnitCard(unit);
    }

    static Goal Treat(string id, string name, string @for, int price, Sprite? picture) =>
        new(GoalKind.Treat, id, name, @for, price, picture);
}
