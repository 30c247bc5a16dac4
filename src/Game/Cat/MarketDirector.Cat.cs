namespace Pennyway;

/// The shop cat in the director: her place, her look, and what the save keeps of her.
partial class MarketDirector
{
    MarketCat? cat;

    /// Null in a shop without one.
    public MarketCat? Cat => cat = cat.IfAlive ?? MainTill.IfAlive?.Node.Find<MarketCat>();

    public CatSave CatData => State.Data.cat ??= new();
    public int CatCoat => CatCoats.Clamp(CatData.coat);

    partial void InitCat()
    {
        if (!Cat.Alive) return;
        Cat.Init(Sounds, MainTill, Camera.View);
        Cat.SetPlaces(Grid);
    }

    void CatMayRoam(bool free) { if (Cat.Alive) Cat.CanRoam = free; }

    partial void InitCatPets()
    {
        if (!Cat.Alive) return;
        Cat.Stroked += () => Report(MissionKeys.Cat);
        Cat.TapPetted += () => Report(MissionKeys.Cat);
    }

    partial void InitCatLook()
    {
        CatData.coat = CatCoats.Current = CatCoat;
        Tr.SetCat(CatData.name);
        Catalog.CatPicture = static () => CatCoats.Picture;
        WearSavedCoat();
    }
}
