/// `dining FOLDER [latte|tea_glass…] [muffin|eclair…]`: hands between table and mouth, on every seat of a café,
/// a picture every few frames: first the drink, then the cake.
static class Dining
{
    const int Wide = 760;                                                 // pixels of a table's picture
    const int High = 420;
    const int Every = 8;                                                  // frames from one picture to the next
    const float Away = 12;                                                // metres from the table to the eye

    public static int Photograph(string folder, string[] goods)
    {
        var (drink, cake) = (goods.ElementAtOrDefault(0) ?? "latte", goods.ElementAtOrDefault(1) ?? "muffin");
        using var host = new PictureHost(Wide, High);
        Contents.Register();
        var catalog = Assets.Get<MarketCatalog>("MarketCatalog")!;
        var light = new Light { Color = StudioLight.Sun, Intensity = StudioLight.Strength };
        Lighting.Sun = new Node("Sun") { Rotation = Maths.Euler(38, 30, 0) }.Add(light);
        (Lighting.Fog, Lighting.Night, Lighting.ShopNight) = (false, 0, 0);
        var eye = new Node("Eye").Add(new Camera { IsMain = true, Near = 1, Far = Away * 2, Clear = Color.Hex(PhotoStudio.Cream) });
        eye.Node.Rotation = Maths.Euler(24, 0, 0);
        var grid = new Node("StoreGrid").Add(new StoreGrid());
        grid.Init(catalog, null);
        var pool = new BodyPool(new Node("Street"), catalog, PhotoStudio.Grown);
        foreach (var seating in UnitKind.Seating)
        {
            var table = grid.Place(seating, grid.RoomFor(seating, 0))!.Table!;
            eye.Node.Position = table.Top + new Vector3(0, 0.16f, 0) - eye.Node.Forward * Away;
            eye.HalfHeight = table.Places.Count > 2 ? 0.58f : 0.36f;
            var guests = table.Places.Select(place => new Diner(pool, place, catalog.Product(drink)!, catalog.Product(cake)!)).ToArray();
            for (var i = 0; i < 90; i++) host.Step(1 / 60.0);
            var shot = 0;
            foreach (var sips in (bool[])[true, false])
                for (var frame = 0; frame < Diner.Lasts; frame++)
                {
                    foreach (var guest in guests) guest.Move(sips, frame);
                    host.Step(1 / 60.0);
                    if (frame % Every == 0) host.Save(Path.Combine(folder, $"{seating.Id}-{shot++:00}.png"));
                }
            foreach (var guest in guests) guest.Leave();
        }
        return 0;
    }

    sealed class Diner
    {
        const int Grasps = 17;                                            // frames
        const int Raises = 39;                                            // frames
        const int Enjoys = 16;                                            // frames
        public const int Lasts = 2 * (Grasps + Raises) + Enjoys + 8;

        readonly SeatPose pose;
        readonly ProductDefinition drink;
        readonly Node cup, cake;
        Vector3 home;

        public Diner(BodyPool pool, SeatPlace place, ProductDefinition drink, ProductDefinition pastry)
        {
            this.drink = drink;
            var body = pool.Take()!;
            pool.Dress(body, ["Body_2", "Face_A1", "Hair_1", "Top_7", "Bottom_31", "Shoes_2"]);
            pool.Merge(body);
            pool.Activate(body);
            (body.Node.Position, body.Node.Rotation) = (place.Seat, Maths.Look(place.Facing, Vector3.UnitY));
            pose = body.Node.Add(new SeatPose { Height = place.Height, Back = place.Back });
            (cake, cup) = (Serve(pastry), Serve(drink));

            Node Serve(ProductDefinition product)
            {
                var thing = product.Spawn(place.Table.Node)!;
                place.Serve(thing, product);
                return thing;
            }
        }

        public void Move(bool sips, int frame)
        {
            var thing = sips ? cup : cake;
            if (frame == 0)
            {
                home = thing.LocalPosition;
                pose.Take(thing, sips ? (drink.Size.X / 2, drink.Size.Y / 2) : null);
            }
            var up = Math.Clamp((frame - Grasps) / (float)Raises, 0, 1);
            var down = Math.Clamp((frame - Grasps - Raises - Enjoys) / (float)Raises, 0, 1);
            var mouth = pose.Mouth + (sips ? new(0, -SeatPose.Sip, 0) : CafeMeal.ToLips(cake, pose));
            if (frame > Grasps) CafeMeal.Carry(thing, home, mouth, down > 0 ? 1 - down : up);
            if (frame == Grasps + 2 * Raises + Enjoys) pose.Holds = null;
        }

        public void Leave() => pose.Node.Active = false;
    }
}
