namespace Pennyway;

/// The coral bow at her neck.
partial class MarketCat
{
    const float BowSize = 1.25f;                                          // seen from the shop's far side

    public void WearBow(MarketCatalog catalog)
    {
        if (Rig.Alive && Tie(Rig, catalog) is { } bow) bow.ScaleTo(BowSize, 0.4f).Ease(Ease.OutBack).With(bow);
    }

    /// She at home or at a tea: another body, in the same coat and with the same bow.
    public static void DressAlike(CatRig another, MarketCatalog catalog)
    {
        CatCoats.Dress(another.Body, catalog.CatCoat);
        if (catalog.CatBow && Tie(another, catalog) is { } bow) bow.Scale = new(BowSize);
    }

    static Node? Tie(CatRig rig, MarketCatalog catalog)
    {
        if (rig.Bone(CatBone.Neck) is not { Alive: true } neck || neck.Child("Bow") != null) return null;
        var bow = new Node("Bow", neck) { LocalPosition = new(0, -0.03f, 0.078f) };
        Geo.KeepRound(Geo.Shared("CatBow", bow, g =>
        {
            g.Skin = new(catalog.Paint(Color.White));
            g.Color(new Color(0.93f, 0.42f, 0.4f));
            foreach (float x in (ReadOnlySpan<float>)[-0.026f, 0.026f]) g.Ball(new(x, 0, 0), new Vector3(0.024f, 0.017f, 0.01f));
            g.Color(new Color(0.85f, 0.32f, 0.32f)).Ball(0, 0, 0, 0.011f);
        }));
        bow.Scale = Vector3.Zero;
        return bow;
    }
}
