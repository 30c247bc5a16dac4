/*
 * Sells the cat her things and puts them to use in the shop. The ids in the save are the record of
 * what she owns: SetUp reads them and sets the corner, the spots of her walks and her bow to
 * match, both when the corner is built and after a purchase. BuyToy therefore adds the id before
 * it calls SetUp.
 */
namespace Pennyway;

// The cat's corner: what she was given, and what she could be given.
partial class CatCare
{
    const float CloseShot = 0.55f;                                        // of a photograph of people: she and what she was given

    CatCorner? corner;
    CatCornerCard? cornerCard;

    public IReadOnlyList<string> Toys => State.Data.catToys ??= [];

    void BuildCorner()
    {
        corner = CatCorner.Create(Shop.Node, Catalog);
        SetUp(animate: false);
    }

    void SetUp(bool animate)
    {
        var owned = Toys;
        Catalog.CatBow = owned.Contains(CatToys.Bow);
        if (corner.Alive) corner.Show(owned, animate);
        if (!Cat.Alive) return;
        // A spot of null stands for a thing that she doesn't own.
        Cat.Walks.ScratchingPostSpot = owned.Contains(CatToys.Post) ? GroundFloor.ScratchPost : null;
        Cat.Walks.BoxSpot = owned.Contains(CatToys.Box) ? GroundFloor.CatBox : null;
        if (Catalog.CatBow) Cat.WearBow(Catalog);
    }

    public void OpenCorner()
    {
        Hud.CloseModal();
        Sounds.Click();
        (cornerCard ??= new(this)).Show();
    }

    public void BuyToy(string id)
    {
        var toy = Array.Find(CatToys.All, row => row.Id == id);
        // An unknown id finds a default row, whose Id is null.
        if (toy.Id == null || Toys.Contains(id)) return;
        if (Bond.Level < toy.Level)
        {
            Refuse(Tr.F("Önce Ruvev'le aranız ısınsın: \"{0}\"", CatBond.Titles[toy.Level]));
            return;
        }
        // Paid only after the other checks have passed; if the money is short, nothing has changed
        // yet.
        if (!Shop.Purse.Spend(toy.Price, MoneyReason.Cat.Of(id))) return;
        // The list exists by now: reading Toys above made it.
        State.Data.catToys!.Add(id);
        State.MarkDirty();
        SetUp(animate: true);
        Sounds.Purchase();
        Sounds.Animals.Trill();
        Shop.Diary.Write("toy_" + id, Tr.F("Bana {0} aldılar. Hemen sahiplendim.", Tr.Lowered(toy.Name)), "cat_" + id, at: PhotoWith(id),
            told: true);
        Hud.CloseModal();
        // The bow goes where she goes; for the other things the view moves to the ground floor,
        // where they stand.
        if (id != CatToys.Bow)
        {
            if (Cat.Alive) Cat.Walks.TryOut(post: id == CatToys.Post);
            if (Shop.ViewFloor != 0) Camera.GoToFloor(0);
            Camera.Roam(GroundFloor.ScratchPost.X - 0.4f);
        }
        Hud.Toast(Tr.F("{0} Ruvev'in oldu!", toy.Name));
    }

    PhotoSubject? PhotoWith(string toy) => toy switch
    {
        CatToys.Bow => PhotoSubject.Of(Cat?.Node, PhotoSubject.SmallSize),
        CatToys.Box => new PhotoSubject(GroundFloor.CatBox, Size: CloseShot, Awaited: Cat?.Node),
        _ => new PhotoSubject(GroundFloor.ScratchPost, Size: CloseShot, Awaited: Cat?.Node),
    };
}
