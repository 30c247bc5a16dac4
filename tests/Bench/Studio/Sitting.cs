/// <summary>Photographs neighbours and cat before a plain wall:
/// `people FOLDER [row|turn|walk|skirts|seats|sits|laps|shorts|lows|eats|sips|hems|boots|
/// aprons|crowd|occasions|poses|hands|balloons|umbrellas|baskets|far|straps|tops|thanks|hats|close|cat]`.</summary>
sealed class Sitting
{
    const int Width = 2560;                                               // pixels
    const int Height = 1440;
    const int Columns = 8;
    const float Apart = 0.54f;                                            // metres between two people
    const float RowHigh = 1.3f;                                           // metres
    const float LeastHigh = 2.5f;                                         // metres that a picture shows
    const string Idle = "Idle";
    const string Walk = "Walk";
    const int WalksBy = -70;                                              // degrees from the eye
    const int WalksOff = 150;

    /// <summary>
    /// `Fill` puts the bodies into the scene and runs only when the sheet is wanted. `Rows` places
    /// nobody: it serves to reckon the height and the middle of the picture.
    /// </summary>
    sealed record Sheet(string Name, int Rows, Action Fill)
    {
        /// <summary>
        /// One row would need 1.55 m and gets the least height of 2.5; four rows get 4 * 1.3 + 0.25
        /// = 5.45. An initialiser in the table replaces this.
        /// </summary>
        public float Height { get; init; } = MathF.Max(LeastHigh, Rows * RowHigh + 0.25f);
        public float Middle { get; init; } = 0.67f;                       // metres over the first row's floor
        public int Frames { get; init; } = 25;                            // until the cat is in the middle of a step
    }

    readonly PhotoStudio studio;
    readonly ShopCatalog catalog;
    readonly Node neighbour;                                              // somebody who wears whatever is asked for

    /// <summary>
    /// The catalogue must hold at least one shopper, as the first one is the model for all sheets
    /// that try on clothes.
    /// </summary>
    Sitting(PhotoStudio studio) => (this.studio, catalog, neighbour) = (studio, studio.Catalog, studio.Catalog.Shoppers[0]);

    /// <summary>
    /// Without names all sheets are made. A name that matches none is passed over silently, and the
    /// answer is 0 all the same.
    /// </summary>
    public static int Photograph(string folder, string[] only)
    {
        using var studio = new PhotoStudio(folder, Width, Height, wall: "#E9F5EA");
        foreach (var sheet in new Sitting(studio).Sheets())
        {
            if (only.Length > 0 && !only.Contains(sheet.Name)) continue;
            sheet.Fill();
            // Rows go down from height 0, so the eye's aim sinks by half of what they span: for
            // four rows 0.67 - 3 * 1.3 / 2 = -1.28.
            Vector3 middle = new(0, sheet.Middle - (sheet.Rows - 1) * RowHigh / 2, 0);
            studio.Photograph(sheet.Name, sheet.Height, Maths.Euler(6, 0, 0), middle, sheet.Frames);
        }
        return 0;
    }

    /// <summary>
    /// A sheet that fills more rows than it names here runs out of the picture, unless height and
    /// middle are given. Balloons name four rows for two levels of people: the middle comes to 1.7
    /// - 1.95 = -0.25, and 4.3 m around it reach from -2.4 to 1.9.
    /// </summary>
    Sheet[] Sheets() =>
    [
        new("row", 2, InARow),
        new("turn", 1, TurnRound),
        new("walk", 3, WalkAStep),                                        // grown, old and small
        new("skirts", 4, WalkInSkirts),
        new("seats", 4, SitAndCrouch) { Frames = 60 },                    // in whatever hangs, until they sit
        new("sits", 8, SitDown) { Frames = 1 },                           // from the first step on
        new("laps", 4, SitInShirts),
        new("shorts", 4, SitInShortShorts) { Frames = 60 },
        new("lows", 4, CrouchAndSitInTops) { Frames = 60 },               // seen from before
        new("eats", 4, Eat),                                              // hands in the lap, then at the mouth: grown, old and small
        new("sips", 4, HoldGlasses),                                      // from afar and from close by, before the body and at the mouth
        new("hems", 4, TrousersOnBentKnees) { Frames = 60 },
        new("boots", 3, TrousersInBoots),
        new("aprons", 4, WalkInAprons),                                   // long and with a bib, over plain and baggy trousers
        new("crowd", 4, FromSpringToWinter),
        new("occasions", 3, OnOccasions),                                 // from school, to a match, on a journey
        new("poses", 2, Gestures),
        new("hands", 6, GoodsInHand),                                     // of each form
        new("balloons", 4, HoldBalloons) { Height = 4.3f, Middle = 1.7f, Frames = 60 },   // from all sides; below with a look at the eye
        new("umbrellas", 3, UnderUmbrellas) { Height = 4.6f, Middle = 0.75f, Frames = 40 },   // standing, in gestures, walking
        new("baskets", 2, GoodsInBasket),
        new("far", 3, BagsFromAfar),
        new("straps", 2, BackpackStraps),
        new("tops", 5, EveryTop),
        new("thanks", 1, HandOnHeart),
        new("hats", 4, HatsOnHair),
        new("close", 1, Close) { Height = 1.55f, Middle = 0.95f },
        new("cat", 1, Cats) { Height = 1.6f, Middle = 0.22f },
    ];

    /// <summary>
    /// Turns go through -14, 0 and 14 degrees, and each person is 0.06 further into the movement
    /// than the one before, up to 0.9, so that no two stand alike.
    /// </summary>
    void InARow()
    {
        for (var i = 0; i < 16; i++) Stand(Regular(i), i % Columns, i / Columns, i % 3 * 14 - 14, Idle, i * 0.06f, child: i == 4);
    }

    /// <summary>
    /// Two regulars, four times each, at 0, 50, 100 and 150 degrees.
    /// </summary>
    void TurnRound()
    {
        for (var i = 0; i < 8; i++) Stand(Regular(i < 4 ? 2 : 4), i, 0, i % 4 * 50, Idle);
    }

    /// <summary>
    /// The rows show regulars 1, 3 and 5. A set of clips that is null falls back to the grown ones
    /// in `Hold`.
    /// </summary>
    void WalkAStep()
    {
        Clip[]?[] clips = [catalog.GrownClips, catalog.ElderClips, catalog.ChildClips];
        for (var i = 0; i < 24; i++) Step(i, Regular(i / Columns * 2 + 1), WalksBy, clips: clips[i / Columns], child: i / Columns == 2);
    }

    /// <summary>
    /// Two rows for each garment, first from the one side and then from the other; within a row
    /// `Step` spreads the eight over one whole stride.
    /// </summary>
    void WalkInSkirts()
    {
        for (var i = 0; i < 32; i++) Step(i, neighbour, i / Columns % 2 == 0 ? WalksBy : WalksOff, [i < 16 ? "Bottom_45" : "Top_51"]);
    }

    void SitAndCrouch()
    {
        string[] hanging = ["Bottom_43", "Bottom_44", "Bottom_45", "Bottom_46", "Top_50", "Top_51", "Top_40", "Top_64"];
        for (var row = 0; row < 3; row++)
            for (var i = 0; i < hanging.Length; i++)
            {
                var body = Stand(neighbour, i, row, row * -45, Idle, worn: [hanging[i]]);
                // `Stand` leaves the animator off, frozen at one moment. Whoever is to sit down
                // needs it running while the sheet's 60 frames go by.
                body.Get<Animator>()!.Enabled = true;
                body.Add(new SeatPose());
            }
        // The last row stays frozen in the middle of picking something up, so the frames that the
        // others need do not change it.
        for (var i = 0; i < hanging.Length; i++) Stand(neighbour, i, 3, -110, "Pickup", 0.45f, [hanging[i]]);
    }

    // Each column began four frames after the one to its right.
    void SitDown()
    {
        string[][] hanging =
        [
            ["Bottom_44"], ["Bottom_46", "Top_29"], ["Top_51"], ["Top_64", "Bottom_45"], ["Top_40", "Bottom_40"], ["Top_17", "Bottom_7"],
            ["Top_17", "Bottom_31", "Bag_5", "Hair_1"], ["Top_34", "Bottom_31", "Bag_2", "Hair_1"],
        ];
        // Columns 11 down to -4 are sixteen around 3.5, the same middle as 0 to 7, so the sheet
        // stays centred though it is wider than a row of eight. When this is done the right column
        // has had 64 frames and the left one 4; the sheet adds just one more.
        for (var column = 11; column > -5; column--)
        {
            for (var row = 0; row < hanging.Length; row++)
            {
                var body = Stand(neighbour, column, row, -60, Idle, worn: hanging[row]);
                body.Get<Animator>()!.Enabled = true;
                // Only the last two outfits carry a bag, and they get a backrest of rails.
                var back = hanging[row].Any(static piece => piece.StartsWith("Bag", StringComparison.Ordinal)) ? SeatBack.Rails : SeatBack.None;
                // The seat is 0.3 m to the left of where the body starts, so the way onto it shows
                // too.
                body.Add(new SeatPose { Seat = body.Position - body.Right * 0.3f, Backrest = back });
            }
            studio.Wait(4);
        }
    }

    // Leaning over a cup, from four sides, as seen across the room.
    void SitInShirts()
    {
        string[][] worn =
        [
            ["Top_29", "Bottom_8"], ["Top_74", "Bottom_2"], ["Top_70", "Bottom_53"], ["Top_7", "Bottom_3"],
            ["Top_37", "Bottom_10"], ["Top_17", "Bottom_40"], ["Top_50"], ["Top_51"],
        ];
        var sitting = new List<Node>();
        for (var row = 0; row < 4; row++)
            for (var i = 0; i < worn.Length; i++)
            {
                var body = Stand(neighbour, i, row, row * 45 - 90, Idle, worn: worn[i]);
                body.Get<Animator>()!.Enabled = true;
                // The cup belongs to the scene and not to the body, so its place is reckoned in
                // the world: 0.42 m ahead and 0.5 m up from where the body stands now.
                var cup = new Node("Cup", studio.Scene) { Position = body.Position + body.Forward * 0.42f + new Vector3(0, 0.5f, 0) };
                body.Add(new SeatPose { Holds = cup });
                sitting.Add(body);
            }
        // All sit for 60 frames before they are drawn as from afar; this is why they are gathered
        // in a list first.
        studio.Wait(60);
        foreach (var body in sitting) PhotoStudio.DrawAsFar(body, away: 1);
    }

    // Under shirts of every length, from four sides; the last row are children on low seats, as seen across the room.
    void SitInShortShorts()
    {
        string[] tops = ["Top_18", "Top_17", "Top_74", "Top_20", "Top_26", "Top_7", "Top_37", "Top_34"];
        for (var row = 0; row < 4; row++)
            for (var i = 0; i < tops.Length; i++)
            {
                var body = Stand(neighbour, i, row, row * 30 - 45, Idle, worn: [tops[i], i % 2 == 0 ? "Bottom_15" : "Bottom_47"], child: row == 3);
                body.Get<Animator>()!.Enabled = true;
                // Children in the last row get a seat 0.1 high, the others that of the café.
                body.Add(new SeatPose { Height = row == 3 ? 0.1f : CafeLayout.SeatHeight });
                if (row == 3) PhotoStudio.DrawAsFar(body, away: 1);
            }
    }

    // In front of a low shelf, and on a chair.
    void CrouchAndSitInTops()
    {
        string[] tops = ["Top_20", "Top_17", "Top_62", "Top_64", "Top_40", "Top_70", "Top_26", "Top_41"];
        for (var row = 0; row < 4; row++)
            for (var i = 0; i < tops.Length; i++)
            {
                // Rows 0 and 1 crouch, rows 2 and 3 sit. As the trousers change with every row,
                // each top is seen over both pairs in both postures.
                string[] worn = [tops[i], row % 2 == 0 ? "Bottom_31" : "Bottom_16"];
                var body = Stand(neighbour, i, row, i % 3 * 20 - 20, Idle, worn: worn);
                if (row > 1)
                {
                    body.Get<Animator>()!.Enabled = true;
                    body.Add(new SeatPose());
                    continue;
                }
                // Crouching is put on once by hand: bind the bones, bend at once instead of over
                // time, then pose with full weight. The animator stays off here, unlike for those
                // who sit.
                var stance = new Stance();
                stance.Bind(body.Get<Animator>()!);
                stance.BendFor(0, atOnce: true, body);
                stance.Pose(body, 1);
            }
    }

    /// <summary>
    /// Row 0 has nothing to eat and keeps its hands down; row 2 moves with the elders' clips and
    /// row 3 is children. Each cake named here must be in the catalogue and have a model, or this
    /// fails.
    /// </summary>
    void Eat()
    {
        string[] tops = ["Top_18", "Top_17", "Top_74", "Top_20", "Top_26", "Top_7", "Top_37", "Top_34"];
        string[] cakes = ["muffin", "croissant", "cinnamon_roll", "donut", "eclair", "brownie", "waffle", "cheesecake"];
        var eating = new List<(SeatPose Pose, Node Cake)>();
        for (var row = 0; row < 4; row++)
            for (var i = 0; i < tops.Length; i++)
            {
                string[] worn = [tops[i], "Face_A" + (i % 4 + 1), "Hair_1"];
                var clips = row == 2 ? catalog.ElderClips : null;
                var body = Stand(neighbour, i, row, row * -35, Idle, worn: worn, clips: clips, child: row == 3);
                body.Get<Animator>()!.Enabled = true;
                var pose = body.Add(new SeatPose());
                if (row == 0) continue;
                var cake = catalog.Product(cakes[i])!.Spawn(studio.Scene)!;
                pose.Holds = cake;
                eating.Add((pose, cake));
            }
        for (var i = 0; i < 80; i++)
        {
            // The mouth moves while the body sits down, so the cake is put there anew before each
            // frame. After these 80 frames it stays where it was last.
            foreach (var (pose, cake) in eating) cake.Position = pose.Mouth + CafeMeal.ToLips(cake, pose);
            studio.Wait(1);
        }
    }

    void HoldGlasses()
    {
        var drinking = new List<(SeatPose Pose, Node Glass)>();
        for (var i = 0; i < 4 * Columns; i++)
        {
            // Even columns use hand 1 and odd ones hand -1. Rows 1 and 3 drink, rows 0 and 2 just
            // hold the glass, and the lower two rows are refined for the near view.
            var (row, hand) = (i / Columns, i % 2 == 0 ? 1 : -1);
            var body = Stand(Regular(i % Columns), i % Columns, row, i % Columns * 20 - 70, Idle);
            if (row > 1) Outfit.Refine(body, waits: true);
            body.Get<Animator>()!.Enabled = true;
            var glass = Bundle.Tea(body, catalog);
            // The place is given for hand 1; the sign mirrors it to the other side of the body.
            glass.LocalPosition = CornerStay.GlassHeld with { X = hand * CornerStay.GlassHeld.X };
            var pose = body.Add(new SeatPose { Height = CornerStay.SeatHeight, Holds = glass, Hand = hand, Cup = Bundle.Waist });
            if (row % 2 == 1) drinking.Add((pose, glass));
        }
        for (var i = 0; i < 80; i++)
        {
            // The glass hangs below the mouth by a fixed measure, straight down in the world, and
            // follows the mouth frame by frame like the cakes in `Eat`.
            foreach (var (pose, glass) in drinking) glass.Position = pose.Mouth - new Vector3(0, SeatPose.GlassBelowMouth, 0);
            studio.Wait(1);
        }
    }

    // In the middle of a step, crouching, getting up and sitting.
    void TrousersOnBentKnees()
    {
        string[] cuts = ["Bottom_2", "Bottom_10", "Bottom_14", "Bottom_53", "Bottom_21", "Bottom_32", "Bottom_39", "Bottom_40"];
        for (var i = 0; i < cuts.Length; i++)
        {
            // Each column is one cut in four postures. The first three are frozen and only the
            // fourth runs, so the 60 frames until it sits leave the others as they are.
            Stand(neighbour, i, 0, WalksBy, Walk, 0.15f, [cuts[i]]);
            Stand(neighbour, i, 1, WalksBy, Walk, 0.9f, [cuts[i]]);
            Stand(neighbour, i, 2, WalksBy, "Pickup", 0.45f, [cuts[i]]);
            var body = Stand(neighbour, i, 3, -45, Idle, worn: [cuts[i]]);
            body.Get<Animator>()!.Enabled = true;
            body.Add(new SeatPose());
        }
    }

    /// <summary>
    /// Boots go by `i % 4` and trousers by `i / 2 % 4`, which repeats after eight: number 2 and
    /// number 10 both wear Shoes_30 with Bottom_38. So a column shows the same pair at three
    /// distances, and each trousers meet two kinds of boots.
    /// </summary>
    void TrousersInBoots()
    {
        string[] boots = ["Shoes_17", "Shoes_19", "Shoes_30", "Shoes_22"];
        string[] trousers = ["Bottom_35", "Bottom_38", "Bottom_30", "Bottom_40"];
        for (var i = 0; i < 24; i++)
            PhotoStudio.DrawAsFar(Step(i, neighbour, i % 3 * 50 - 50, [boots[i % 4], trousers[i / 2 % 4]]), away: i / Columns);
    }

    /// <summary>
    /// Rows 0 and 1 wear the long apron, rows 2 and 3 the full one; within each two, the employee
    /// and the trousers change. Odd columns are drawn as from afar, next to a near one.
    /// </summary>
    void WalkInAprons()
    {
        for (var i = 0; i < 32; i++)
        {
            var row = i / Columns;
            string[] trousers = [row % 2 == 0 ? "Bottom_31" : "Bottom_34"];
            var body = Step(i, Employee(row % 2), i % 3 * 25 - 55, trousers, row < 2 ? ApronCut.Long : ApronCut.Full);
            if (i % 2 == 1) PhotoStudio.DrawAsFar(body, away: 1);
        }
    }

    void FromSpringToWinter()
    {
        const int everySeason = 12;
        var pool = new BodyPool(studio.Scene, catalog, PhotoStudio.Grown);
        for (var i = 0; i < 4 * everySeason; i++)
        {
            // Seasons 0 to 3 take twelve people each. The season must be set before `Passer`,
            // which has the pool choose the clothes.
            pool.Season = (TimeOfYear)(i / everySeason);
            Passer(pool, i, everySeason);
        }
    }

    void OnOccasions()
    {
        var pool = new BodyPool(studio.Scene, catalog, PhotoStudio.Grown) { Season = TimeOfYear.Spring };
        Occasion[] rows = [Occasion.School, Occasion.Match, Occasion.Journey];
        for (var i = 0; i < rows.Length * Columns; i++)
        {
            var occasion = rows[i / Columns];
            // Only the school row asks for a kind of person; the others leave the choice to the
            // pool.
            Passer(pool, i, Columns, occasion == Occasion.School ? ArchetypeKind.Student : null, occasion);
        }
    }

    // Dressed as the street dresses people, in rows of `columns`.
    void Passer(BodyPool pool, int i, int columns, ArchetypeKind? kind = null, Occasion? occasion = null)
    {
        const float street = 4.536f;                                      // metres that a row fills
        var look = new List<string>();
        // `Everyday` fills the list `look`, so it must come before `Dress`; the body is merged
        // when it wears everything, and placed last.
        pool.Everyday(catalog.Shoppers[i % catalog.Shoppers.Count], kind, look, occasion: occasion);
        var body = pool.Lend()!;
        pool.Dress(body, look);
        pool.Merge(body);
        pool.Activate(body);
        // The row keeps its width however many stand in it: twelve are 0.378 m apart, eight 0.567.
        // Turns stay within 32 degrees of 180.
        body.Node.LocalPosition = new((i % columns - (columns - 1) / 2f) * street / columns, -(i / columns) * RowHigh, 0);
        body.Node.LocalRotation = Maths.Euler(0, 180 + i % 5 * 16 - 32, 0);
    }

    void Gestures()
    {
        (string State, float At)[] gestures =
        [
            ("Wave", 0.3f), ("Wave", 0.4f), ("Pickup", 0.2f), ("Pickup", 0.45f), ("Talk", 0.35f), ("Cheer", 0.36f), ("Laugh", 0.4f), ("Idle2", 0.3f),
            ("Idle3", 0.3f), ("Idle4", 0.15f), ("Idle5", 0.45f), ("Idle6", 0.4f), ("Sigh", 0.6f), ("Angry", 0.4f), ("Clap", 0.3f), ("Sway", 0.25f),
        ];
        // Numbers 1, 5, 9 and 13 are employees. The two that pick something up are turned further,
        // to -40 degrees.
        for (var i = 0; i < gestures.Length; i++)
            Stand(i % 4 == 1 ? Employee(i) : Regular(i), i % Columns, i / Columns, i is 2 or 3 ? -40 : 12, gestures[i].State,
                gestures[i].At);
    }

    void GoodsInHand()
    {
        const int columns = 16;
        float[] turns = [10, 50, -50, 85, -85];
        var goods = OfEachFamily(2);
        for (var i = 0; i < goods.Length; i++)
        {
            // Sixteen in a row, 0.86 m apart. Adding the row to the column shifts the five turns
            // by one from row to row, so that neighbours above each other look different ways.
            var (x, y) = (i % columns, i / columns);
            var body = studio.PutModel(Regular(i), new((x - (columns - 1) / 2f) * Apart * 1.6f, -y * RowHigh, 0),
                turns[(x + y) % turns.Length]);
            // This does by itself what `Stand` does elsewhere, as the spacing is its own: merge,
            // then freeze, then stretch out the arm.
            Outfit.Merge(body);
            Hold(body, Idle, 0);
            // The arm goes first, since the item is then placed from where the fist has come to
            // be, not from where it was meant to go. `Fist` must have a value after `Reach`.
            var arm = Reach(body, AdmiredItem.UnderChin(goods[i], AdmiredItem.BeforeFace));
            var item = goods[i].Spawn(studio.Scene)!;
            item.Rotation = Maths.Euler(12, 0, 0);
            item.Position = arm.Fist!.Value + AdmiredItem.FromHand(goods[i], item, body);
        }
    }

    void HoldBalloons()
    {
        const int columns = 9;
        for (var i = 0; i < 2 * columns; i++)
        {
            var (column, walks) = (i % columns, i >= columns);
            // `Stand` takes 3.5 off the column, so that much is added here: column 4 comes to
            // stand at 0, and the others 1.5 * 0.54 = 0.81 m apart. Turns run from -160 to 160
            // degrees.
            var body = Stand(Regular(i), (column - columns / 2) * 1.5f + (Columns - 1) / 2f, 0, column * 40 - 160, walks ? Walk : Idle);
            // Both groups are put into row 0; those who walk are then moved down by more than a
            // row, as balloons need the room.
            body.LocalPosition -= new Vector3(0, walks ? 2.1f : 0, 0);
            body.Get<Animator>()!.Enabled = true;
            var who = body.Add(new Holder(body.Get<Animator>()!));
            who.Take(catalog, balloon: i % 2 == 0 ? 2 : 5);
            if (walks) who.Bearing.LookTo(null, 9);
        }
    }

    void UnderUmbrellas()
    {
        string[] hats = ["Headgear_23", "Headgear_16", "Headgear_10", "Headgear_5"];
        string[] gestures = [Walker.TalkState, Walker.LaughState, "Sway", "Idle2", "Idle4", "Idle6", Walker.WaveState, "Idle5"];
        for (var i = 0; i < 3 * Columns; i++)
        {
            // Row 0 stands, row 1 makes one gesture for each column and row 2 walks. Columns are
            // 1.9 * 0.54 = 1.03 m apart, and rows get 0.3 m more than usual for the umbrellas.
            var (column, row) = (i % Columns, i / Columns);
            var state = row switch { 0 => Idle, 1 => gestures[column], _ => Walk };
            string[] worn = [hats[i % 4], column % 2 == 0 ? "Hair_1" : "Hair_31", "Top_64"];
            var body = Stand(neighbour, column * 1.9f - 3.2f, row, column % 4 * 20 - 30, state, worn: worn);
            body.LocalPosition -= new Vector3(0, row * 0.3f, 0);
            body.Get<Animator>()!.Enabled = true;
            // Every third person holds the umbrella in the left hand.
            var who = body.Add(new Sheltered(body.Get<Animator>()!, Umbrellas.Open(catalog, body, i), left: i % 3 == 2));
            // The place to look at is 1 m ahead and 1 m up, and by column 2 m to the left,
            // straight on or 2 m to the right.
            who.Bearing.LookTo(body.Position + body.Forward + (column % 3 - 1) * 2 * body.Right + new Vector3(0, 1, 0), 9);
        }
    }

    /// <summary>
    /// A walker just for this sheet: it overrides `Carry` to hold the umbrella and takes the rest
    /// from `Walker`.
    /// </summary>
    sealed class Sheltered : Walker
    {
        readonly Node umbrella;
        readonly bool left;

        /// <summary>
        /// `animator` is inherited and has to be set here, as these walkers are made by hand.
        /// </summary>
        public Sheltered(Animator body, Node umbrella, bool left) => (animator, this.umbrella, this.left) = (body, umbrella, left);

        protected override void Carry() => Umbrellas.Hold(umbrella, this, left);
    }

    sealed class Holder : Walker
    {
        readonly BothHands hands;

        /// <summary>
        /// Both values on the right are made before either field is set, so `BothHands` is handed a
        /// walker that does not have this animator yet.
        /// </summary>
        public Holder(Animator body) => (animator, hands) = (body, new(this));

        public void Take(ShopCatalog catalog, int balloon) => Bundle.Give(this, hands, catalog, balloon);

        protected override void Carry() => hands.Mind();
    }

    // From one item in the first basket to nine in the ninth.
    void GoodsInBasket()
    {
        const int columns = 9;
        const float size = 0.96f;
        var goods = OfEachFamily(1);
        for (var i = 0; i < goods.Length; i++)
        {
            // Baskets hang in rows of nine. The minus binds before the division, which cuts
            // towards zero: numbers 0 to 8 give 0 and number 9 gives -1, one row down.
            var basket = new Node("Basket", studio.Scene)
            {
                LocalPosition = new((i % columns - columns / 2) * 0.42f, -i / columns * 0.43f + 0.55f, 0),
                LocalRotation = Maths.Euler(0, 60 - i % 3 * 40, 0), Scale = new(size),
            };
            BasketModel.Carried(basket, catalog, golden: false);
            // This shopper is never put into the scene; it is there to be asked for the slots of
            // its basket.
            var shopper = new Shopper { Goods = { Basket = basket } };
            for (var n = 0; n <= i % columns; n++)
            {
                // Goods come in twos, five places apart in the list: items 0 and 1 are good `i`,
                // items 2 and 3 good `i + 5`, and so on, starting again at the end.
                var good = goods[(i + n / 2 * 5) % goods.Length];
                var item = good.Spawn(basket)!;
                (item.LocalPosition, item.LocalRotation, var scale) = shopper.Goods.BasketSlot(item, good);
                // The item is a child of the basket and shrinks with it. Where the slot names no
                // scale, dividing by 0.96 brings it back to its own size.
                item.Scale = scale ?? item.Scale / size;
            }
        }
    }

    /// <summary>
    /// Each column wears one piece at three distances, near in the top row, so that the change can
    /// be judged downwards.
    /// </summary>
    void BagsFromAfar()
    {
        string[] worn = ["Bag_4", "Bag_5", "Bag_6", "Bag_7", "Bag_2", "Top_13", "Top_1", "Top_51"];
        for (var i = 0; i < 24; i++)
            PhotoStudio.DrawAsFar(Step(i, neighbour, i % 2 == 0 ? WalksOff : -60, [worn[i % Columns]]), away: i / Columns);
    }

    // Seen closely, under arms that hang and that are raised, on thin shirts and thick coats.
    void BackpackStraps()
    {
        string[] tops = ["Top_20", "Top_34", "Top_1"];
        for (var i = 0; i < 2 * Columns; i++)
        {
            var state = i < Columns ? Idle : Walker.CheerState;
            // Top and bag go together by `i % 3`: Top_20 with Bag_4, Top_34 with Bag_5, Top_1 with
            // Bag_6. Steps of 45 degrees over eight columns show all sides in each row.
            var body = Stand(neighbour, i % Columns, i / Columns, i % Columns * 45 - 90, state, 0.5f, [tops[i % 3], $"Bag_{i % 3 + 4}", "Hair_1"]);
            Outfit.Refine(body, waits: true);
        }
    }

    void EveryTop()
    {
        const int columns = 14;
        string[] bottoms = ["Bottom_44", "Bottom_7", "Bottom_46", "Bottom_31", "Bottom_45", "Bottom_16"];
        var tops = studio.Pieces("Top");
        for (var i = 0; i < tops.Length; i++)
        {
            // Fourteen in a row, 0.43 m apart, with the middle at 6.5 * 0.8 - 1.7 = 3.5. Five rows
            // hold 70 tops; more need a higher row count in the table.
            var (x, y) = (i % columns, i / columns);
            string[] worn = [tops[i], bottoms[(i + y) % bottoms.Length]];
            // The moment wraps round at 1: number 8 is at 1.04 and so at 0.04 of the step.
            PhotoStudio.DrawAsFar(Stand(neighbour, x * 0.8f - 1.7f, y, i % 5 * 60 - 120, Walk, i * 0.13f % 1, worn), away: 1);
        }
    }

    void HandOnHeart()
    {
        string[] tops = ["Top_62", "Top_26", "Top_38", "Top_34", "Top_31", "Top_41", "Top_73", "Top_64"];
        for (var i = 0; i < tops.Length; i++)
        {
            var body = Stand(neighbour, i, 0, i % 3 * 20 - 20, Idle, worn: [tops[i]]);
            // `Reach` brings the arm to the heart, and only then is the hand laid on the body.
            Reach(body, PayingHand.Heart).Lay(body);
        }
    }

    void HatsOnHair()
    {
        const int columns = 13;
        string[] hats = ["Headgear_3", "Headgear_10", "Headgear_5", "Headgear_7"];
        var cuts = studio.Pieces("Hair");
        // Every cut stands there twice, under two different hats: numbers 0 and 1 get hats 0 and
        // 1, numbers 2 and 3 get hats 3 and 0. Thirteen a row centre on 6 - 2.5 = 3.5.
        for (var i = 0; i < 2 * cuts.Length; i++)
            Stand(neighbour, i % columns - 2.5f, i / columns, i % 3 * 30 - 30, Idle, worn: [cuts[i / 2], hats[i * 3 / 2 % hats.Length]]);
    }

    void Close()
    {
        // Columns 2.4, 3.5 and 4.6 put the employee in the middle, with a regular 0.59 m to each
        // side.
        for (var i = 0; i < 3; i++) Stand(i == 1 ? Employee(1) : Regular(i * 5), i * 1.1f + 2.4f, 0, i * 14 - 14, Idle);
    }

    void Cats()
    {
        (CatPose Pose, float Turn, float Walks)[] cats =
        [
            (CatPose.Sit, 0, 0), (CatPose.Sit with { Eyes = 0 }, -40, 0), (CatPose.Stand, -50, 0.6f), (CatPose.Stand, -85, 0.6f),
            (CatPose.Loaf, 0, 0), (CatPose.Groom, -20, 0), (CatPose.Stretch, -70, 0), (CatPose.Sleep, -35, 0),
            (CatPose.LeapUp, -70, 0), (CatPose.Eat, -70, 0), (CatPose.LeapOver, -70, 0), (CatPose.LeapDown, -70, 0),
        ];
        // Set before `DressAlike`, which reads the catalogue it is given. It is not set back
        // afterwards.
        catalog.CatBow = true;
        for (var i = 0; i < cats.Length; i++)
        {
            var cat = studio.PutModel(Assets.Get<Node>("Cat")!, new((i % 4 - 1.5f) * 0.5f, -(i / 4) * 0.5f + 0.5f, 0), cats[i].Turn);
            cat.Scale = Vector3.One;
            var rig = cat.Get<CatRig>()!;
            // The rig is made ready before it takes its pose at once. The pace comes after that;
            // just the two cats with 0.6 walk, for the 25 frames of the sheet.
            rig.Init();
            rig.Snap(cats[i].Pose);
            rig.Walking = cats[i].Walks;
            ShopCat.DressAlike(rig, catalog);
            catalog.Shadow(cat, new(0, 0.01f, 0), new(0.36f, 0.5f), round: true, 0.65f);
        }
    }

    // Who stands there ---------------------------------------------------------------------------------------------------

    Node Regular(int i) => catalog.Regulars[i % catalog.Regulars.Count].Model!;
    /// <summary>
    /// Unlike `Regular` this does not wrap round: the catalogue must have a look with a model for
    /// each number asked for.
    /// </summary>
    Node Employee(int i) => catalog.Look(i)!.Model!;

    /// <summary>
    /// The first ones of each family in the catalogue's order; a family with fewer gives what it
    /// has.
    /// </summary>
    ProductDefinition[] OfEachFamily(int goods) =>
        [.. catalog.Products.GroupBy(product => product.Look.Family).SelectMany(family => family.Take(goods))];

    // In rows of eight, one step for each row.
    Node Step(int i, Node model, float turn, string[]? worn = null, ApronCut apron = ApronCut.None, Clip[]? clips = null,
        bool child = false) =>
        Stand(model, i % Columns, i / Columns, turn, Walk, i % Columns / (float)Columns, worn, apron, clips, child);

    // `at`: how far into the movement `state`, from 0 to 1.
    Node Stand(Node model, float column, int row, float turn, string state, float at = 0,
        string[]? worn = null, ApronCut apron = ApronCut.None, Clip[]? clips = null, bool child = false)
    {
        // Columns 0 to 7 centre on x = 0, from -1.89 to 1.89. A column may be a fraction or lie
        // outside these, which is how other sheets get their own spacing.
        var body = studio.PutModel(model, new((column - (Columns - 1) / 2f) * Apart, -row * RowHigh, 0), turn);
        // The slot is the part before the underscore: Bottom_45 goes into "Bottom". A name without
        // one throws.
        foreach (var piece in worn ?? []) Outfit.Wear(body, piece[..piece.IndexOf('_')], piece);
        // Merging waits until all pieces are on. With an apron the first piece worn must be the
        // trousers, so `worn` may then be neither null nor empty.
        if (apron == ApronCut.None) Outfit.Merge(body);
        else DressForWork(body, apron, worn![0]);
        var animator = Hold(body, state, at, clips);
        if (child)
        {
            // A child is a grown body made smaller, with the head scaled on its own; this comes
            // after `Hold` has posed the bones.
            body.Scale *= Tagalong.Size;
            animator.Find(Bone.Head)!.Scale = new(Tagalong.HeadSize);
        }
        catalog.Shadow(body, new(0, 0.01f, 0), new(0.6f, 0.5f), round: true, 0.65f);
        return body;
    }

    /// <summary>
    /// Finds the shop's own items by cut and by piece and dresses the body through the staff's
    /// wardrobe. If no item fits, `First` throws.
    /// </summary>
    static void DressForWork(Node body, ApronCut apron, string trousers)
    {
        var outfit = new OutfitSave();
        outfit[ClothSlot.Apron] = First(ClothSlot.Apron, item => item.Cut == apron);
        outfit[ClothSlot.Bottom] = First(ClothSlot.Bottom, item => item.Part.Piece == trousers);
        var look = StaffWardrobe.Look(outfit, Uniforms.IsWoman(body), null);
        Uniforms.Dress(body, new("", "", default, look, look));

        static string First(ClothSlot slot, Func<ClothItem, bool> suits) =>
            StaffWardrobe.Items.First(item => item.Slot == slot && suits(item)).Id;
    }

    /// <summary>
    /// Freezes a body at one moment: with the animator off, frames that pass do not move it on.
    /// Advancing by 0 puts the bones into the pose without any time going by. Callers that want
    /// movement switch it on again.
    /// </summary>
    Animator Hold(Node body, string state, float at, Clip[]? clips = null)
    {
        var animator = body.Get<Animator>()!;
        (animator.States, animator.Enabled) = (clips ?? catalog.GrownClips, false);
        animator.Play(state, at);
        animator.Advance(0);
        return animator;
    }

    // The right arm stretched out to a place as the body sees it.
    static Arm Reach(Node body, Vector3 to)
    {
        var arm = new Arm(1);
        arm.Bind(body.Get<Animator>()!);
        // The place is turned with the body and added to its position, but not scaled. The arm is
        // handed back so that the caller can read the fist or lay the hand down.
        arm.Put(body, body.Position + Vector3.Transform(to, body.Rotation));
        return arm;
    }
}
