/// <summary>`dining FOLDER [latte|tea_glass…] [muffin|eclair…] [Hair_52…]`: hands between table and mouth, on every seat of a café,
/// a picture every few frames: first the drink, then the cake, and how the guests get up.</summary>
static class Dining
{
    const int PictureWidth = 760;                                         // pixels of a table's picture
    const int PictureHeight = 420;
    const int PictureEvery = 8;                                           // frames from one picture to the next
    const float EyeDistance = 12;                                         // metres from the table to the eye

    public static int Photograph(string folder, string[] goods)
    {
        var (drink, cake) = (goods.ElementAtOrDefault(0) ?? "latte", goods.ElementAtOrDefault(1) ?? "muffin");
        var hair = goods.ElementAtOrDefault(2) ?? "Hair_1";
        using var host = new PictureHost(PictureWidth, PictureHeight);
        Contents.Register();
        var catalog = Assets.Get<ShopCatalog>("MarketCatalog")!;
        var light = new Light { Color = StudioLight.Sun, Intensity = StudioLight.Strength };
        Lighting.Sun = new Node("Sun") { Rotation = Maths.Euler(38, 30, 0) }.Add(light);
        (Lighting.Fog, Lighting.Night, Lighting.ShopNight) = (false, 0, 0);
        var eye = new Node("Eye").Add(new Camera { IsMain = true, Near = 1, Far = EyeDistance * 2, Clear = Color.Hex(PhotoStudio.Cream) });
        eye.Node.Rotation = Maths.Euler(24, 0, 0);
        var grid = new Node("ShopGrid").Add(new ShopGrid());
        grid.Init(catalog, null);
        var pool = new BodyPool(new Node("Street"), catalog, PhotoStudio.Grown);
        foreach (var seating in UnitKind.Seating)
        {
            var table = grid.Place(seating, grid.RoomFor(seating, 0))!.Table!;
            eye.Node.Position = table.TopMiddle + new Vector3(0, 0.16f, 0) - eye.Node.Forward * EyeDistance;
            eye.HalfHeight = table.Places.Count > 2 ? 0.58f : 0.36f;
            var guests = table.Places.Select(place => new Diner(pool, place, catalog.Product(drink)!, catalog.Product(cake)!, hair)).ToArray();
            for (var i = 0; i < 90; i++) host.Step(1 / 60.0);
            var shot = 0;
            foreach (var move in (Action<Diner, int>[])[(guest, frame) => guest.Move(sips: true, frame), (guest, frame) => guest.Move(sips: false, frame), Rise])
                for (var frame = 0; frame < Diner.TotalFrames; frame++)
                {
                    foreach (var guest in guests) move(guest, frame);
                    host.Step(1 / 60.0);
                    if (frame % PictureEvery == 0) host.Save(Path.Combine(folder, $"{seating.Id}-{shot++:00}.png"));
                }
            foreach (var guest in guests) guest.Leave();
        }
        return 0;

        static void Rise(Diner guest, int frame) => guest.Rise(frame);
    }

    sealed class Diner
    {
        const int GraspFrames = 17;                                       // frames
        const int RaiseFrames = 39;                                       // frames
        const int EnjoyFrames = 16;                                       // frames
        public const int TotalFrames = 2 * (GraspFrames + RaiseFrames) + EnjoyFrames + 8;

        readonly Node body;
        readonly SeatPlace place;
        readonly SeatPose pose;
        readonly ProductDefinition drink;
        readonly Node cup, cake;
        Vector3 home;

        public Diner(BodyPool pool, SeatPlace place, ProductDefinition drink, ProductDefinition pastry, string hair)
        {
            (this.place, this.drink) = (place, drink);
            var guest = pool.Take()!;
            pool.Dress(guest, ["Body_2", hair[5] < '5' ? "Face_A1" : "Face_B1", hair, "Top_7", "Bottom_31", "Shoes_2"]);
            pool.Merge(guest);
            pool.Activate(guest);
            guest.Animator!.Play(Walker.IdleState);
            body = guest.Node;
            (body.Position, body.Rotation) = (place.Seat, Maths.Look(place.Facing, Vector3.UnitY));
            pose = body.Add(new SeatPose { Seat = place.Seat, Height = place.Height, Backrest = place.Backrest });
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
                pose.TakeInHand(thing, sips ? (drink.Size.X / 2, drink.Size.Y / 2) : null);
            }
            var up = Math.Clamp((frame - GraspFrames) / (float)RaiseFrames, 0, 1);
            var down = Math.Clamp((frame - GraspFrames - RaiseFrames - EnjoyFrames) / (float)RaiseFrames, 0, 1);
            var mouth = pose.Mouth + (sips ? new(0, -SeatPose.GlassBelowMouth, 0) : CafeMeal.ToLips(cake, pose));
            if (frame > GraspFrames) CafeMeal.Carry(thing, home, mouth, down > 0 ? 1 - down : up);
            if (frame == GraspFrames + 2 * RaiseFrames + EnjoyFrames) pose.Holds = null;
        }

        public void Rise(int frame)
        {
            const float turns = 5;                                        // degrees a frame
            if (frame == 0) pose.Rise(place.Enter);
            if (pose.Alive) return;
            var (now, away) = (body.Rotation, Maths.Look(Vector3.Normalize(place.Approach - place.Enter), Vector3.UnitY));
            body.Rotation = Quaternion.Slerp(now, away, MathF.Min(1, turns / MathF.Max(Maths.Degrees(now, away), 0.1f)));
        }

        public void Leave() => body.Active = false;
    }
}
