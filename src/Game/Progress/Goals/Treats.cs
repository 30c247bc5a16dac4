namespace Pennyway;

/// Small things that only make life in the shop nicer: of each sort the next one, and the way to where it is bought.
public sealed class Treats(MarketDirector shop)
{
    public IEnumerable<(Goal Goal, Action Go)> Open()
    {
        if (shop.Guided) yield break;
        if (shop.CatCare.Wish is { Id: not null } toy) yield return (Treat("cat_" + toy.Id, toy.Name, Tr.Get("Ruvev"), toy.Price, shop.Catalog.Icon("cat_" + toy.Id)), shop.CatCare.OpenCorner);
        if (shop.Dressing.Next is var (uniform, price)) yield return (Treat("uniform_" + uniform.Id, uniform.Name, Tr.Get("Personel gardırobu"), price, shop.Catalog.Icon("hanger")), () => shop.Dressing.Open(offer: uniform));
        if (shop.Finishes.Next is var (look, name, about, cost)) yield return (Treat("finish_" + name, name, about, cost, shop.Catalog.Icon("paint")), () => shop.Finishes.Open(look));
        if (shop.Home.Open && shop.State.Flat.Lacks() is var (piece, room)) yield return (Treat("piece_" + piece.Id, piece.Name, shop.State.Flat.Room(room).Name, piece.Price, piece.Icon), () => shop.Home.EnterToBuy(piece, room));
        if (Finer is { } unit) yield return (Treat($"finer_{unit.Definition.Id}_{unit.Tier + 1}", unit.Definition.DisplayName, Tr.Get("Yükseltme"), shop.Editing.UpgradeCost(unit), unit.Definition.Icon), () => shop.NextGoal.OnFloor(unit.Floor, () => ShowFiner(unit)));
    }

    /// The shelf whose next finish is the cheapest that the shop has none of yet.
    Fixture? Finer => shop.Grid.Fixtures
        .Where(unit => !Vending.IsVend(unit.Definition) && shop.Editing.UpgradeCost(unit) > 0 && shop.Progress.Level >= unit.Definition.TierLevels[unit.Tier] && !shop.Grid.Fixtures.Any(other => other.Definition == unit.Definition && other.Tier > unit.Tier))
        .MinBy(shop.Editing.UpgradeCost);

    void ShowFiner(Fixture unit)
    {
        if (!unit.Alive) return;
        shop.Editing.EnterBuild();
        shop.Camera.Roam(unit.CenterX);
        shop.Editing.OpenFixtureCard(unit);
    }

    static Goal Treat(string id, string name, string @for, int price, Sprite? picture) => new(GoalKind.Treat, id, name, @for, price, picture);
}
