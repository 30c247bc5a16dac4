namespace Pennyway.Content;

// The cat, at home on the main till's counter: behind the belt, beside whoever pays.
partial class ShopScene
{
    static readonly Vector3 catAt = new(0.96f, TillModel.TopY + 0.003f, 0.315f);
    static readonly Vector3 catByDisplay = new(-0.585f, TillModel.TopY + 0.003f, 0.33f);
    const float CatYaw = 204;                                             // degrees: the player, a little past them
    const float YawByDisplay = 165;                                       // degrees: her back is clear of the card reader

    void BuildCat()
    {
        var cat = Assets.Get<Node>("Cat")!.Copy(mainTill.Node);
        (cat.LocalPosition, cat.LocalRotation, cat.Active) = (catAt, Maths.Euler(0, CatYaw, 0), true);
        var shade = new Node("Shade", cat);
        catalog.Shadow(shade, new(0.03f, 0.002f, -0.01f), new(0.34f, 0.22f), round: true, 0.8f);      // no further than the wood
        catalog.Shadow(shade, new(0, 0.003f, -0.025f), new(0.17f, 0.22f), round: true, 1);
        cat.Add(new ShopCat
        {
            Rig = cat.Get<CatRig>(), Shade = shade, Purr = cat.Add(new AudioSource()),
            DisplayPlace =
                new Node("CatByDisplay", mainTill.Node) { LocalPosition = catByDisplay, LocalRotation = Maths.Euler(0, YawByDisplay, 0) },
            Touched = cat.Add(new BoxCollider { Center = new(0, 0.2f, 0), Size = new(0.26f, 0.42f, 0.36f), Trigger = true }),
        });
    }
}
