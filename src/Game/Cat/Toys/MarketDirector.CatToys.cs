/*
 * Keeps the cat's toys in the saved data and brings her corner and the cat herself in line with
 * them. Startup and purchase both end in ApplyCatToys, which reads the whole list afresh; only a
 * purchase asks for animation.
 */
namespace Pennyway;

/// The cat's corner: what she was given, and what she could be given.
partial class MarketDirector
{
    CatCorner? catCorner;

    public IReadOnlyList<string> OwnedToys => State.Data.catToys ??= [];

    partial void InitCatToys()
    {
        catCorner = CatCorner.Create(Node, Catalog);
        ApplyCatToys(animate: false);
    }

    void ApplyCatToys(bool animate)
    {
        var owned = OwnedToys;
        if (catCorner.Alive) catCorner.Show(owned, animate);
        if (!Cat.Alive) return;
        Cat.PostSpot = owned.Contains(CatToys.Post) ? CatCorner.PostAt : null;
        Cat.BoxSpot = owned.Contains(CatToys.Box) ? CatCorner.BoxAt : null;
        if (owned.Contains(CatToys.Bow)) Cat.WearBow(Catalog);
    }

    public void OpenCatCorner()
    {
        Hud.CloseModal();
        Sounds.Click();
        Hud.ShowCatCorner();
    }

    public void BuyCatToy(string id)
    {
        var toy = Array.Find(CatToys.All, row => row.Id == id);
        // Find returns an empty row for an unknown id, so a null Id means no such toy.
        if (toy.Id == null || OwnedToys.Contains(id)) return;
        if (Bond.Level < toy.Level)
        {
            Hud.Toast(Tr.F("Ruvev ile aranız \"{0}\" olunca", CatBond.Titles[toy.Level]));
            Sounds.Error();
            return;
        }
        // Paying is the last check, so a toy already owned or still locked costs nothing.
        if (!Spend(toy.Price, "cat_" + id)) return;
        // The list can't be null here, because OwnedToys created it if needed in the check above.
        State.Data.catToys!.Add(id);
        State.MarkDirty();
        ApplyCatToys(animate: true);
        Sounds.Purchase();
        Sounds.Trill();
        Note("toy_" + id, Tr.F("Ruvev'a {0} aldık. Hemen sahiplendi.", Tr.Lowered(toy.Name)), "cat");
        Hud.CloseModal();
        if (id != CatToys.Bow)
        {
            if (ViewFloor != 0) Camera.GoToFloor(0);
            Camera.Roam(CatCorner.PostAt.X - 0.4f);
        }
        Hud.Toast(Tr.F("{0} Ruvev'un oldu!", toy.Name));
    }
}
