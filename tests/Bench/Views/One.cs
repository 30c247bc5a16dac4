/// <summary>`one NAME`, or `one NAME out/`: a picture of a single thing:
/// a card, a good, a unit with all that it keeps, a piece of furniture, a spill,
/// an aisle by its licence (`one pets`), how the cat lies (`one cat`).</summary>
static class One
{
    /// <summary>
    /// Studio divides a good's diagonal by this, so a diagonal of 0.31 asks for 0.31 / 0.62 = 0.5,
    /// and goods of different sizes fill about the same part of the picture.
    /// </summary>
    const float Reach = 0.62f;                                            // of the picture: that a good fills
    const double Settles = 2;

    /// <summary>
    /// The tests run in order and the first match wins, so a name that is both a product and a unit
    /// gives the product. Returns an exit code, where 1 means that the awaited thing never came
    /// about.
    /// </summary>
    public static int Photograph(string name, string folder, int seed, string language, GrownShop grown)
    {
        if (name == "cat") return Lying(folder);
        var catalog = CatalogBuilder.Build();
        if (catalog.Product(name) is { } good) return Studio(good.Id, folder);
        if (Enum.TryParse<SpillKind>(name, ignoreCase: true, out var kind)) return Spilled(kind, folder, seed, grown);
        // A licence counts only if its first product has a shelf sign; otherwise the name goes on
        // to the tests below.
        if (Licenses.Find(name) is { } license && ShelfSigns.Of(Licenses.Products(license, catalog).FirstOrDefault()) is { } sign)
            return Aisle(name, sign.Key, folder, seed, grown);
        if (catalog.Units.Exists(unit => unit.Id == name)) return GoodsRow.Photograph(folder, seed, [name]);
        if (catalog.Furniture.Any(piece => piece.Id == name)) return Showroom.Photograph(folder, [name, "--close"]);
        // Whatever matched nothing above ends here, a mistyped name too.
        return Days.Cards(folder, seed, language, name, 0, grown);
    }

    static int Studio(string id, string folder)
    {
        using var studio = new PhotoStudio(folder, 1280, 720);
        studio.Catalog.Studio.PrintLabels();
        // Looked up again by id because the studio has a catalogue of its own; the caller has
        // already found this id in the one it built.
        var good = studio.Catalog.Product(id)!;
        good.Spawn(studio.Scene);
        studio.Photograph(id, good.Size.Length() / Reach, Maths.Euler(18, 24, 0), middle: good.Center);
        return 0;
    }

    static int Lying(string folder)
    {
        using var studio = new PhotoStudio(folder, 1280, 720);
        CatPose[] poses = [CatPose.Sleep, CatPose.Loaf, CatPose.Lie, CatPose.LieStretch, CatPose.LieLow, HomeCat.Dozes];
        foreach (var turn in (int[])[90, 40])
        {
            for (var i = 0; i < poses.Length; i++)
            {
                // Three poses to a row: pose 4 has column 1 and row 1, so it lies at x 0.6 * (1 -
                // 1) = 0 and y -0.4.
                var cat = Assets.Get<Node>("Cat")!.Copy(studio.Scene);
                (cat.LocalPosition, cat.LocalRotation, cat.Active) = (new(0.6f * (i % 3 - 1), -0.4f * (i / 3), 0), Maths.Euler(0, turn, 0), true);
                var floor = new Geo { Skin = new(studio.Catalog.Toon) };
                floor.Color("C98F5A").Box(new(0, -0.01f, 0), new(0.5f, 0.02f, 0.3f));
                // The floor takes the cat's own position, so each cat of the grid lies on a piece
                // of its own.
                floor.Stand("Floor", studio.Scene).LocalPosition = cat.LocalPosition;
                cat.Find<CatRig>()!.Snap(poses[i]);
            }
            studio.Photograph("cat" + turn, 1, Maths.Euler(12, 0, 0), middle: new(0, -0.1f, 0));
        }
        return 0;
    }

    static int Aisle(string name, string sign, string folder, int seed, GrownShop grown)
    {
        using var host = new PictureHost(1280, 720, seed);
        // The copy has every storey, whatever the caller's shop has.
        var shop = host.Play(grown with { Floors = ShopFloors.Count }, out var hands).Shop;
        hands.Wait(Settles);
        shop.Hud.CloseModal(quiet: true);
        Console.WriteLine(AisleShow.Build(shop, sign));
        hands.Wait(2 * Settles);
        host.TakeWorld(shop.Camera.View, folder, name);
        return 0;
    }

    static int Spilled(SpillKind kind, string folder, int seed, GrownShop grown)
    {
        using var host = new PictureHost(1280, 720, seed);
        var shop = host.Play(grown, out var hands, staffed: true).Shop;
        hands.Until(() => shop.Day.Trading && shop.People.Present > 3, 200);
        // TryOne is asked again until it succeeds; if the wait runs out first, there is nothing to
        // photograph and the result is 1.
        if (!hands.Until(() => shop.Spills.TryOne(kind), 60)) return 1;
        hands.Wait(Settles);
        var spill = shop.Spills.Field.Spills[^1];
        shop.Camera.Roam(spill.Center.X, instant: true);
        hands.Wait(Settles / 2);
        host.TakeWorld(shop.Camera.View, folder, kind.ToString());
        return 0;
    }
}
