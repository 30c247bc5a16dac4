namespace Pennyway;

// The coral bow at the cat's neck.
partial class ShopCat
{
    const float BowScale = 1.25f;                                         // seen from the shop's far side

    public void WearBow(ShopCatalog catalog)
    {
        if (Rig.Alive && Tie(Rig, catalog) is { } bow) bow.ScaleTo(BowScale, 0.4f).Ease(Ease.OutBack).With(bow);
    }

    /// <summary>Dresses her other body, at home or at a tea, in the same coat and with the same bow.</summary>
    public static void DressAlike(CatRig another, ShopCatalog catalog)
    {
        CatCoats.Dress(another.Body, catalog.CatCoat);
        if (catalog.CatBow && Tie(another, catalog) is { } bow) bow.Scale = new(BowScale);
    }

    static Node? Tie(CatRig rig, ShopCatalog catalog)
    {
        if (rig.Bone(CatBone.Neck) is not { Alive: true } neck || neck.Child("Bow") != null) return null;
        var bow = new Node("Bow", neck);
        bow.Add(new CatRibbon(rig.Bone(CatBone.Head)));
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

/// <summary>Moves the cat's bow out of her chin's way: down onto her chest with it, and up from where her neck lies.</summary>
sealed class CatRibbon(Node head) : Component
{
    const float NodShare = 0.6f;                                          // of the head's nod
    static readonly Vector3 beforeNeck = new(0, -0.03f, 0.078f);

    protected override void OnCreated() => LateStep();

    protected override void LateStep()
    {
        if (!head.Alive) return;
        var nod = -MathF.Asin(Math.Clamp(Vector3.Transform(Vector3.UnitZ, head.LocalRotation).Y, -1, 1));
        var turn = Quaternion.CreateFromAxisAngle(Vector3.UnitX, NodShare * nod);
        (Node.LocalPosition, Node.LocalRotation) = (Vector3.Transform(beforeNeck, turn), turn);
    }
}
