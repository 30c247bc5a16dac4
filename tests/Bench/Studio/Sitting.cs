/// Photographs neighbours and cat before a plain wall:
/// `people FOLDER [row|turn|walk|skirts|seats|sits|boots|aprons|crowd|occasions|poses|hands|baskets|far|tops|thanks|close|cat]`.
/// Some stand in a row, turn round, walk a step, also in long skirts, sit and crouch in them, sit down in whatever hangs,
/// have their trousers in boots, work in aprons, make gestures, hold one good of each form, have it in a basket,
/// show bags and sleeves as they are drawn near by, across the room and far away, wear every top,
/// a crowd shows what neighbours wear from spring to winter, others come from school, to a match and on a journey;
/// the cat sits, blinks and walks.
static class Sitting
{
    const int Width = 2560, Height = 1440;
    const float Deep = 100, Away = 12, Tall = 2.5f, Apart = 0.54f, Row = 1.3f;       // metres: below the town, from the eye, that the picture shows, between two people
    const float Grown = 0.8f;
    const int Frames = 25;                                                // until the cat is in the middle of a step

    public static int Photograph(string folder, string[] only)
    {
        using var host = new PictureHost(Width, Height);
        var catalog = Shots.Studio("#E9F5EA", Away, out var eye);
        var scene = new Node("Scene");

        Node Regular(int i) => catalog.Regulars[i % catalog.Regulars.Count].Model!;
        Node Employee(int i) => catalog.Look(i)!.Model!;

        Sheet("row", () => { for (var i = 0; i < 16; i++) Stand(Regular(i), i % 8, i % 3 * 14 - 14, "Idle", i * 0.06f, row: i / 8, child: i == 4); }, rows: 2);
        Sheet("turn", () => { for (var i = 0; i < 8; i++) Stand(Regular(i < 4 ? 2 : 4), i, i % 4 * 50, "Idle", 0); });
        Sheet("walk", () => { for (var i = 0; i < 24; i++) Stand(Regular(i / 8 * 2 + 1), i % 8, -70, "Walk", i % 8 / 8f, row: i / 8, states: i / 8 == 1 ? catalog.ElderClips : i / 8 == 2 ? catalog.ChildClips : null, child: i / 8 == 2); }, rows: 3);
        Sheet("skirts", () => { for (var i = 0; i < 32; i++) Stand(catalog.Shoppers[0], i % 8, i / 8 % 2 == 0 ? -70 : 150, "Walk", i % 8 / 8f, row: i / 8, piece: i < 16 ? "Bottom_45" : "Top_51"); }, rows: 4);
        Sheet("seats", () =>
        {
            string[] worn = ["Bottom_43", "Bottom_44", "Bottom_45", "Bottom_46", "Top_50", "Top_51", "Top_40", "Top_64"];
            for (var i = 0; i < 24; i++) Stand(catalog.Shoppers[0], i % 8, (i / 8) switch { 0 => 0, 1 => -45, _ => -90 }, "Idle", 0, row: i / 8, piece: worn[i % 8], sits: true);
            for (var i = 0; i < 8; i++) Stand(catalog.Shoppers[0], i, -110, "Pickup", 0.45f, row: 3, piece: worn[i]);
        }, rows: 4, frames: 60);
        Sheet("sits", () =>
        {
            (string Piece, string? Over)[] worn = [("Bottom_44", null), ("Bottom_46", "Top_29"), ("Top_51", null), ("Top_64", "Bottom_45"), ("Top_40", "Bottom_40"), ("Top_17", "Bottom_7")];
            for (var column = 0; column < 16; column++)
            {
                for (var row = 0; row < worn.Length; row++) Sit(worn[row], column, row);
                for (var frame = 0; frame < 4; frame++) host.Step(1 / 60.0);
            }

            void Sit((string Piece, string? Over) worn, int column, int row)
            {
                Stand(catalog.Shoppers[0], 11 - column, -60, "Idle", 0, row: row, piece: worn.Piece, over: worn.Over);
                var body = scene.Children.Last(static child => child.Get<Animator>() != null);
                body.Get<Animator>()!.Enabled = true;
                body.Add(new SeatPose { Seat = body.Position - body.Right * 0.3f });
            }
        }, rows: 6, frames: 1);
        Sheet("boots", () =>
        {
            string[] boots = ["Shoes_17", "Shoes_19", "Shoes_30", "Shoes_22"], legs = ["Bottom_35", "Bottom_38", "Bottom_30", "Bottom_40"];
            for (var i = 0; i < 24; i++)
            {
                Stand(catalog.Shoppers[0], i % 8, i % 3 * 50 - 50, "Walk", i % 8 / 8f, row: i / 8, piece: boots[i % 4], over: legs[i / 2 % 4]);
                Shots.DrawAsFar(scene.Children[^1], i / 8);
            }
        }, rows: 3);
        Sheet("aprons", () => { for (var i = 0; i < 32; i++) Stand(Employee(i / 8 % 2), i % 8, i / 8 % 2 == 0 ? -70 : -20, "Walk", i % 8 / 8f, row: i / 8, apron: i < 16 ? ApronCut.Long : ApronCut.Full); }, rows: 4);
        Sheet("crowd", () => Crowd(12, 4, i => ((TimeOfYear)(i / 12), null, null)), rows: 4);
        Sheet("occasions", () => Crowd(8, 3, i => (TimeOfYear.Spring, i < 8 ? ArchetypeKind.Student : null, i < 8 ? Occasion.School : i < 16 ? Occasion.Match : Occasion.Journey)), rows: 3);
        Sheet("poses", () =>
        {
            (string State, float At)[] poses = [("Wave", 0.3f), ("Wave", 0.4f), ("Pickup", 0.2f), ("Pickup", 0.45f), ("Talk", 0.35f), ("Cheer", 0.36f), ("Laugh", 0.4f), ("Idle2", 0.3f), ("Idle3", 0.3f), ("Idle4", 0.15f), ("Idle5", 0.45f), ("Idle6", 0.4f), ("Sigh", 0.6f), ("Angry", 0.4f), ("Clap", 0.3f), ("Sway", 0.25f)];
            for (var i = 0; i < poses.Length; i++) Stand(i % 4 == 1 ? Employee(i) : Regular(i), i % 8, i is 2 or 3 ? -40 : 12, poses[i].State, poses[i].At, row: i / 8);
        }, rows: 2);
        Sheet("hands", () =>
        {
            float[] turns = [10, 50, -50, 85, -85];
            ProductDefinition[] goods = [.. catalog.Products.GroupBy(product => product.Look.Family).SelectMany(family => family.Take(2))];
            for (var i = 0; i < goods.Length; i++)
            {
                var (x, y) = (i % 16, i / 16);
                var body = Regular(i).Copy(scene);
                (body.LocalPosition, body.LocalRotation, body.Scale, body.Active) = (new((x - 7.5f) * Apart * 1.6f, -y * Row, 0), Maths.Euler(0, 180 + turns[(x + y) % turns.Length], 0), new(Grown), true);
                Outfit.Merge(body);
                var animator = body.Get<Animator>()!;
                (animator.States, animator.Enabled) = (catalog.GrownClips, false);
                animator.Play("Idle", 0);
                animator.Advance(0);
                var arm = new Arm(1);
                arm.Bind(animator);
                arm.Put(body, body.Position + Vector3.Transform(AdmiredGood.BeforeFace, body.Rotation));
                var good = goods[i].Spawn(scene)!;
                good.Rotation = Maths.Euler(12, 0, 0);
                good.Position = arm.Fist!.Value + AdmiredGood.FromHand(goods[i], good, body);
            }
        }, rows: 6);
        Sheet("baskets", () =>
        {
            ProductDefinition[] goods = [.. catalog.Products.GroupBy(product => product.Look.Family).SelectMany(family => family.Take(1))];
            for (var i = 0; i < goods.Length; i++)
            {
                var basket = new Node("Basket", scene) { LocalPosition = new((i % 9 - 4) * 0.42f, -i / 9 * 0.43f + 0.55f, 0), LocalRotation = Maths.Euler(0, 60 - i % 3 * 40, 0), Scale = new(0.96f) };
                BasketModel.Carried(basket, catalog, golden: false);
                var shopper = new Shopper { Goods = { Basket = basket } };
                for (var n = 0; n < 1 + i % 9; n++)
                {
                    var good = goods[(i + n / 2 * 5) % goods.Length];
                    var item = good.Spawn(basket)!;
                    (item.LocalPosition, item.LocalRotation, var scale) = shopper.Goods.BasketSlot(item, good);
                    item.Scale = scale ?? item.Scale / 0.96f;
                }
            }
        }, rows: 2);
        Sheet("far", () =>
        {
            string[] worn = ["Bag_4", "Bag_5", "Bag_6", "Bag_7", "Bag_2", "Top_13", "Top_1", "Top_51"];
            for (var i = 0; i < 24; i++)
            {
                Stand(catalog.Shoppers[0], i % 8, i % 2 == 0 ? 150 : -60, "Walk", i % 8 / 8f, row: i / 8, piece: worn[i % 8]);
                Shots.DrawAsFar(scene.Children[^1], i / 8);
            }
        }, rows: 3);
        Sheet("tops", () =>
        {
            var all = new List<SkinRenderer>();
            catalog.Shoppers[0].Gather(all);
            string[] tops = [.. all.Select(piece => piece.Node.Name).Where(name => name.StartsWith("Top_", StringComparison.Ordinal))], bottoms = ["Bottom_44", "Bottom_7", "Bottom_46", "Bottom_31", "Bottom_45", "Bottom_16"];
            for (var i = 0; i < tops.Length; i++)
            {
                Stand(catalog.Shoppers[0], i % 14 * 0.8f - 1.7f, i % 5 * 60 - 120, "Walk", i * 0.13f % 1, row: i / 14, piece: tops[i], over: bottoms[(i + i / 14) % bottoms.Length]);
                Shots.DrawAsFar(scene.Children[^1], 1);
            }
        }, rows: 5);
        Sheet("thanks", () =>
        {
            string[] worn = ["Top_62", "Top_26", "Top_38", "Top_34", "Top_31", "Top_41", "Top_73", "Top_64"];
            for (var i = 0; i < worn.Length; i++)
            {
                Stand(catalog.Shoppers[0], i, i % 3 * 20 - 20, "Idle", 0, piece: worn[i]);
                var (body, arm) = (scene.Children[^1], new Arm(1));
                arm.Bind(body.Get<Animator>()!);
                arm.Put(body, body.Position + Vector3.Transform(PayingHand.Heart, body.Rotation));
                arm.Lay(body);
            }
        });
        Sheet("hats", () =>
        {
            var all = new List<SkinRenderer>();
            catalog.Shoppers[0].Gather(all);
            string[] cuts = [.. all.Select(piece => piece.Node.Name).Where(name => name.StartsWith("Hair_", StringComparison.Ordinal))], hats = ["Headgear_3", "Headgear_10", "Headgear_5", "Headgear_7"];
            for (var i = 0; i < 2 * cuts.Length; i++) Stand(catalog.Shoppers[0], i % 13 - 2.5f, i % 3 * 30 - 30, "Idle", 0, row: i / 13, piece: cuts[i / 2], over: hats[i * 3 / 2 % hats.Length]);
        }, rows: 4);
        Sheet("close", () => { for (var i = 0; i < 3; i++) Stand(i == 1 ? Employee(1) : Regular(i * 5), i * 1.1f + 2.4f, i * 14 - 14, "Idle", 0); }, tall: 0.7f, middle: 0.95f);
        Sheet("cat", () =>
        {
            (CatPose Pose, float Turn, float Walks)[] cats = [(CatPose.Sit, 0, 0), (CatPose.Sit with { Eyes = 0 }, -40, 0), (CatPose.Stand, -50, 0.6f), (CatPose.Stand, -85, 0.6f), (CatPose.Loaf, 0, 0), (CatPose.Groom, -20, 0), (CatPose.Stretch, -70, 0), (CatPose.Sleep, -35, 0), (CatPose.Rise, -70, 0), (CatPose.Eat, -70, 0), (CatPose.Fly, -70, 0), (CatPose.Fall, -70, 0)];
            for (var i = 0; i < cats.Length; i++)
            {
                var cat = Assets.Get<Node>("Cat")!.Copy(scene);
                (cat.LocalPosition, cat.LocalRotation, cat.Active) = (new((i % 4 - 1.5f) * 0.5f, -(i / 4) * 0.5f + 0.5f, 0), Maths.Euler(0, 180 + cats[i].Turn, 0), true);
                var rig = cat.Get<CatRig>()!;
                rig.Init();
                rig.Snap(cats[i].Pose);
                rig.Walking = cats[i].Walks;
                catalog.Shadow(cat, new(0, 0.01f, 0), new(0.36f, 0.5f), round: true, 0.65f);
            }
        }, tall: 1.6f, middle: 0.22f);
        return 0;

        void Crowd(int wide, int rows, Func<int, (TimeOfYear, ArchetypeKind?, Occasion?)> why)
        {
            var pool = new BodyPool(scene, catalog, Grown);
            var look = new List<string>();
            for (var i = 0; i < wide * rows; i++)
            {
                (pool.Season, var kind, var occasion) = why(i);
                pool.Everyday(catalog.Shoppers[i % catalog.Shoppers.Count], kind, look, occasion: occasion);
                var body = pool.Lend()!;
                pool.Dress(body, look);
                pool.Merge(body);
                pool.Activate(body);
                (body.Node.LocalPosition, body.Node.LocalRotation) = (new((i % wide - (wide - 1) / 2f) * Apart * 8.4f / wide, -(i / wide) * Row, 0), Maths.Euler(0, 180 + i % 5 * 16 - 32, 0));
            }
        }

        void Stand(Node model, float place, float turn, string state, float at, int row = 0, Clip[]? states = null, bool child = false, string? piece = null, string? over = null, bool sits = false, ApronCut apron = ApronCut.None)
        {
            var body = model.Copy(scene);
            (body.LocalPosition, body.LocalRotation, body.Scale, body.Active) = (new((place - 3.5f) * Apart, -row * Row, 0), Maths.Euler(0, 180 + turn, 0), new(child ? Grown * Tagalong.Size : Grown), true);
            foreach (var worn in new[] { piece, over }) if (worn != null) Outfit.Wear(body, worn[..worn.IndexOf('_')], worn);
            if (apron != ApronCut.None)
            {
                var outfit = new OutfitSave();
                outfit[ClothSlot.Apron] = StaffWardrobe.Items.First(item => item.Slot == ClothSlot.Apron && item.Cut == apron).Id;
                outfit[ClothSlot.Bottom] = StaffWardrobe.Items.First(item => item.Slot == ClothSlot.Bottom && Garment.Of(item.Part.Piece!) is { Legs: true }).Id;
                var look = StaffWardrobe.Look(outfit, Uniforms.IsWoman(body), null);
                Uniforms.Dress(body, new("", "", default, look, look));
            }
            else Outfit.Merge(body);
            var animator = body.Get<Animator>()!;
            (animator.States, animator.Enabled) = (states ?? catalog.GrownClips, sits);
            animator.Play(state, at);
            animator.Advance(0);
            if (child) animator.Find(Bone.Head)!.Scale = new(Tagalong.HeadSize);
            if (sits) body.Add(new SeatPose());
            catalog.Shadow(body, new(0, 0.01f, 0), new(0.6f, 0.5f), round: true, 0.65f);
        }

        void Sheet(string name, Action fill, int rows = 1, float tall = Tall, float middle = 0.67f, int frames = Frames)
        {
            if (only.Length > 0 && !only.Contains(name)) return;
            scene = new Node(name) { Position = new(0, -Deep, 0) };
            fill();
            eye.HalfHeight = MathF.Max(tall, rows * Row + 0.25f) / 2;
            eye.Node.Rotation = Maths.Euler(6, 0, 0);
            eye.Node.Position = new Vector3(0, middle - (rows - 1) * Row / 2 - Deep, 0) - eye.Node.Forward * Away;
            for (var i = 0; i < frames; i++) host.Step(1 / 60.0);
            host.Save(Path.Combine(folder, name + ".png"));
            scene.DestroyNow();
        }
    }
}
