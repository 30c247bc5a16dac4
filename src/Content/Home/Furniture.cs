/*
 * Turns a shop item into a node in the flat. Make looks up the item's recipe by id, lets it build
 * a mesh that equal pieces share, darkens it towards the floor with Below and clears trinkets from
 * occupied table cells with the help of Meets. After that it hangs on the parts that move and so
 * can't be in the shared mesh, such as flames, fish, clock hands and steam. Flicker and Drift then
 * move the fire and the fish step by step from the running time.
 */
namespace Pennyway.Content;

/// <summary>How each piece of the flat's furniture is made, by its id.</summary>
static partial class Furniture
{
    const float FloorShade = 0.45f;                                       // share of shade at the floor
    const float ShadeHeight = 0.55f;                                      // metres up to which shade reaches
    const float TrinketShare = 0.7f;                                      // how wide a trinket is at most, as a share of its table
    const float TableBrim = 0.1f;                                         // metres

    /// <summary>
    /// The keys have to match HomeItem.Id exactly: an id without an entry throws when its mesh is
    /// built. An id entered twice raises no error, and the later recipe wins.
    /// </summary>
    static readonly Dictionary<string, Action<Carpenter, Color>> recipes = new()
    {
        ["sofa_starter"] = Seating.Starter, ["sofa_cozy"] = Seating.Cozy, ["sofa_corner"] = Seating.Corner,
        ["armchair_cozy"] = Seating.Armchair, ["chair_rocking"] = Seating.Rocking, ["beanbag"] = Seating.BeanBag,
        ["pouf"] = Seating.Pouf, ["chair_dining"] = Seating.Dining, ["stool_round"] = Seating.Stool,
        ["bench_window"] = Seating.Window, ["pack_sofa"] = Seating.CloudSofa, ["pack_armchair"] = Seating.CloudArmchair,
        ["vip_armchair"] = Seating.Throne,
        ["table_small"] = Tables.Small, ["table_coffee"] = Tables.Coffee, ["table_dining"] = Tables.Dining,
        ["table_side"] = Tables.Side, ["desk_study"] = Tables.Desk, ["table_console"] = Tables.Console,
        ["pack_table"] = Tables.Cloud,
        ["bed_single"] = Beds.Single, ["bed_double"] = Beds.Double, ["bed_daybed"] = Beds.Day,
        ["bed_canopy"] = Beds.Canopy, ["bed_futon"] = Beds.Futon,
        ["bookshelf"] = Storage.Bookshelf, ["cabinet_low"] = Storage.LowCabinet, ["wardrobe"] = Storage.Wardrobe,
        ["dresser"] = Storage.Dresser, ["nightstand"] = Storage.Nightstand, ["shoe_rack"] = Storage.ShoeRack,
        ["toy_chest"] = Storage.ToyChest, ["tv_stand"] = Storage.Television,
        ["kitchen_sink"] = Cooking.Sink, ["kitchen_stove"] = Cooking.Stove, ["kitchen_fridge"] = Cooking.Fridge,
        ["kitchen_island"] = Cooking.Island, ["kitchen_dishrack"] = Cooking.DishRack, ["bar_cart"] = Cooking.Cart,
        ["lamp_floor"] = LampPieces.Floor, ["lamp_table"] = LampPieces.Table, ["lamp_arc"] = LampPieces.Arc,
        ["lamp_lantern"] = LampPieces.Lantern, ["lamp_sconce"] = LampPieces.Sconce, ["lamp_string"] = LampPieces.Garland,
        ["lamp_pack"] = LampPieces.Cloud,
        ["lamp_gold"] = LampPieces.Golden,
        ["plant_pot"] = PlantPieces.Potted, ["plant_monstera"] = PlantPieces.Monstera, ["plant_cactus"] = PlantPieces.Cacti,
        ["plant_hanging"] = PlantPieces.Hanging, ["plant_ficus"] = PlantPieces.Ficus, ["plant_flowers"] = PlantPieces.Flowers,
        ["plant_herbs"] = PlantPieces.Herbs, ["plant_lemon"] = PlantPieces.Lemon,
        ["rug_round"] = Rugs.Round, ["rug_runner"] = Rugs.Runner, ["rug_square"] = Rugs.Square, ["rug_heart"] = Rugs.Heart,
        ["rug_oval"] = Rugs.Oval, ["rug_play"] = Rugs.Play, ["rug_pack"] = Rugs.Cloud,
        ["wall_landscape"] = WallPieces.Landscape, ["wall_photos"] = WallPieces.Photos, ["wall_mirror"] = WallPieces.Mirror,
        ["wall_clock"] = WallPieces.Clock, ["wall_shelf"] = WallPieces.Shelf, ["wall_pennants"] = WallPieces.Pennants,
        ["wall_cork"] = WallPieces.Cork, ["wall_window"] = WallPieces.Window, ["wall_pack"] = WallPieces.Cloud,
        ["wall_mirror_gold"] = WallPieces.GoldMirror,
        ["cat_bed"] = CatPieces.Bed, ["cat_tree"] = CatPieces.Tree, ["cat_post"] = CatPieces.Post, ["cat_bowls"] = CatPieces.Bowls,
        ["decor_record"] = DecorPieces.Records, ["decor_aquarium"] = DecorPieces.Aquarium, ["decor_globe"] = DecorPieces.Globe,
        ["decor_books"] = DecorPieces.Books, ["decor_train"] = DecorPieces.Train, ["decor_vase"] = DecorPieces.Vase,
        ["lux_sofa"] = Deluxe.Chesterfield, ["lux_lamp"] = Deluxe.CrystalLamp, ["lux_fireplace"] = Deluxe.Fireplace,
        ["lux_bed"] = Deluxe.FairyBed, ["lux_piano"] = Deluxe.Piano, ["lux_aquarium"] = Deluxe.Sea,
        ["lux_cat_palace"] = Deluxe.CatPalace, ["lux_mirror"] = Deluxe.PalaceMirror,
    };

    /// <summary>The piece as a child of the parent, with its front towards −z:
    /// on the floor around the parent's origin, or on the wall behind it.
    /// Equal pieces share one mesh.</summary>
    public static Node Make(HomeItem piece, int tint, int covered, Node parent, ShopCatalog catalog)
    {
        // A tint out of range becomes the nearest valid one, before the key is formed, so both use
        // the same mesh. The item needs at least one tint, since Clamp throws when the upper limit
        // is −1.
        tint = Math.Clamp(tint, 0, piece.Tints.Length - 1);
        // The key names what the builder's result depends on: item, tint and covered cells.
        // Anything further that changes the shape or colour has to go into it, or a piece would
        // get a mesh made for another.
        var node = Geo.Shared($"Home_{piece.Id}_{tint}_{covered}", parent, geo =>
        {
            (geo.Skin, geo.Smoothed) = (new(catalog.Toon), true);
            recipes[piece.Id](new(geo, piece.Columns, piece.Rows, piece.Tints[tint].Id), piece.Tints[tint].Color);
            // Low pieces are shaded only up to 60 percent of their height, or they would be dark
            // to the top. A height of 0.5 gives 0.3; from about 0.92 on, the limit of 0.55
            // applies.
            float knee = Min(ShadeHeight, piece.Height * 0.6f);
            // Shading comes after the recipe, as it works on the shapes made there. Wall pieces
            // and rugs are left out, because distance from the floor means nothing for them.
            if (piece is { OnWall: false, IsRug: false })
                geo.Shade(0, HomePaints.Shade, (at, facing) => Below(at.Y / knee, facing.Y));
            var loose = new Vector2(piece.Columns, piece.Rows) * (HomeRoom.CellSize * TrinketShare);
            // Covered holds one bit per table cell, and zero means that nothing stands on the
            // piece.
            if (covered != 0) geo.ClearTop(piece.TopHeight, loose, (low, high) => Meets(piece, covered, low, high));
        });
        var mesh = node.Get<MeshRenderer>()!.Mesh!;
        mesh.TwinHeight = Max(mesh.Bounds.Size.Y, mesh.Bounds.Size.X);                 // rugs are flat but large
        if (piece.Id == "lux_fireplace") Moving("Home_Flames", new(0, 0.16f, -0.02f), Deluxe.Flames).Add(new Flicker());
        if (piece.Id == "lux_aquarium") Moving("Home_Shoal", new(0, 1.08f, -0.189f), Deluxe.Shoal).Add(new Drift());
        if (piece.Id == "wall_clock") Props.ClockHands(Part("Hands", new(0, 0, -0.054f)), catalog, 0.095f, 0.14f);
        if (piece.Id == "kitchen_stove") Part("Steam", new(-0.22f, 1.13f, 0.04f)).Add(new Steams { Size = 1.6f });
        return node;

        Node Part(string name, Vector3 at) => new(name, node) { LocalPosition = at };

        // The key holds neither tint nor covered cells, because these recipes take no colour: all
        // fires share one mesh of flames. The position is set before the caller adds a component,
        // and Drift relies on that when it notes its place of rest.
        Node Moving(string key, Vector3 at, Action<Carpenter> recipe)
        {
            var part = Geo.Shared(key, node, geo =>
            {
                (geo.Skin, geo.Smoothed) = (new(catalog.Toon), true);
                recipe(new(geo, piece.Columns, piece.Rows, ""));
            });
            part.LocalPosition = at;
            return part;
        }
    }

    // Whether something on the top lies where another piece stands: somewhat within that one's cells.
    static bool Meets(HomeItem piece, int covered, Vector2 low, Vector2 high)
    {
        // The piece is centred on its origin, so its cells start half its size towards negative x
        // and z. The Y of these vectors is the room's z.
        var corner = new Vector2(piece.Columns, piece.Rows) * (HomeRoom.CellSize / -2);
        for (int cell = 0; cell < piece.Columns * piece.Rows; cell++)
        {
            // Bits count along the columns first, then row by row. On a table of 2 by 2, a value
            // of 4 sets bit 2: column 0, row 1. An int's shift count wraps at 32, so a piece can
            // have at most 32 cells.
            if ((covered >> cell & 1) == 0) continue;
            // Each cell is drawn in by the brim on all sides, so a trinket that only reaches a
            // little way into it may stay.
            var from = corner + new Vector2(cell % piece.Columns, cell / piece.Columns) * HomeRoom.CellSize + new Vector2(TableBrim);
            var to = from + new Vector2(HomeRoom.CellSize - 2 * TableBrim);
            // The two rectangles have to overlap in both directions; merely touching edges don't
            // count.
            if (low.X < to.X && from.X < high.X && low.Y < to.Y && from.Y < high.Y) return true;
        }
        return false;
    }

    // Furniture grows darker towards the floor, and under its boards.
    static float Below(float high, float up)
    {
        // Shade falls with the square of the height: 0.45 at the floor, 0.1125 halfway to the
        // limit, nothing above it. Faces that look up get half of that. Those that look down get
        // 0.5 at any height, since the other term never exceeds 0.45.
        float low = Math.Clamp(1 - high, 0, 1);
        return Max(FloorShade * low * low * (up > 0.5f ? 0.5f : 1), up < -0.7f ? 0.5f : 0);
    }
}

/// <summary>Lets a fire's flames leap up and sink.</summary>
sealed class Flicker : Component
{
    const float LeapShare = 0.08f;                                        // of its height
    const float LeapsPerSecond = 0.9f;                                    // times a second

    protected override void Step()
    {
        float angle = Time.Real * LeapsPerSecond * Tau;
        // The weights add up to 1, so the height never changes by more than 8 percent. The second,
        // faster wave is out of step with the first, so one leap differs from the next.
        float height = LeapShare * (0.7f * Sin(angle) + 0.3f * Sin(angle * 2.7f));
        // The flames get narrower as the main wave lifts them and wider as it sinks, by up to 3.2
        // percent.
        Node.Scale = new(1 - 0.4f * LeapShare * Sin(angle), 1 + height, 1);
    }
}

/// <summary>Lets fish rise and sink a little.</summary>
sealed class Drift : Component
{
    const float SwimReach = 0.014f;                                       // metres
    const float RoundsPerSecond = 0.28f;                                  // times a second

    Vector3 rest;

    /// <summary>
    /// Movement is added to this place, not to the last position, so errors can't pile up and carry
    /// the fish away.
    /// </summary>
    protected override void OnStart() => rest = Node.LocalPosition;

    protected override void Step()
    {
        float turns = Time.Real * RoundsPerSecond;
        // The sideways wave runs at half the speed of the upward one, so the path is a lying
        // figure of eight. It takes about 7 seconds and reaches 0.0224 to the sides and 0.014 up
        // and down.
        Node.LocalPosition = rest + V(1.6f * SwimReach * Sin(turns * PI), SwimReach * Sin(turns * Tau), 0);
    }
}
