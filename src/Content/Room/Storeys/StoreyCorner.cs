/*
 * Furnishes the left end of a storey according to its floor: toys and a train on floor 1, a café
 * corner on the café's floor, a living corner on the others. The builders add to one Layers, which
 * Build bakes once at the end. The stock pallet is the exception: it has its own Geo, baked under
 * a name of its own.
 */
namespace Pennyway.Content;

/// <summary>What makes an upper storey's left end its own, under the big window.</summary>
static class StoreyCorner
{
    static readonly string[] sweets = ["F0806C", "FFD65C", "8ED8B4", "7CC4EE", "F7A3B5", "B39AE6"];
    static readonly (float Size, string Wool)[] wool =
        [(1, "F7A3B5"), (0.81f, "FFF7EC"), (0.62f, "8ED8B4"), (0.43f, "FFF7EC"), (0.24f, "F0806C")];

    public static void Build(Node storey, ShopCatalog catalog, int floor)
    {
        var to = new Layers(catalog);
        Pallet(to, storey, catalog);
        if (floor != 2) Props.Bunting(to.Solid, StoreyModel.Bay.From - 0.1f, StoreyModel.Bay.To + 0.1f, 2.56f, 0.14f, -0.1f);
        if (floor == 1)
        {
            Toys(to);
            ToyTrain.Build(to, storey, catalog);
        }
        else if (floor == Cafe.Floor) CafeCorner.Build(to);
        else LivingCorner.Build(to, storey, catalog);
        // Has to stay last, after everything has been added to the layers.
        to.Bake("Corner", storey, 100);
    }

    // The storey's boxes are piled on it, until a hatch takes its place.
    static void Pallet(Layers to, Node storey, ShopCatalog catalog)
    {
        Vector3 at = StoreyRoom.Pallet;
        // The shadow goes into the corner's layers, not into the pallet's own parts.
        to.OnFloor(at.X, at.Z, 1.6f, 1.3f, 0.75f);
        var g = new Geo { Skin = new(catalog.Toon) };
        g.Color("C99A66");
        // Three bearers, 0.1 high; the boards above start at exactly that height.
        for (int i = -1; i <= 1; i++) g.Box(at.X, 0.05f, at.Z + 0.39f * i, 1.24f, 0.1f, 0.1f, 0.006f);
        // Six boards 0.16 wide at steps of 0.21 leave gaps of 0.05. The outer edges come to 0.605
        // from the middle, just inside the bearers' 0.62.
        for (int i = 0; i < 6; i++)
            g.Color(i % 2 == 0 ? "E0B07A" : "EBC08C").Box(at.X - 0.525f + 0.21f * i, 0.115f, at.Z, 0.16f, 0.03f, 0.95f, 0.006f);
        g.BakeParts(Names.StockPallet, storey, 100);
    }

    // A round rug, a bear as large as a child, blocks to build with, and a ball that rolled away.
    static void Toys(Layers to)
    {
        var g = to.Solid;
        Vector3 rug = new(-0.95f, 0, -1.25f);
        to.OnFloor(rug.X, rug.Z, 2.5f, 1.5f, 0.4f, LayerDepth.RugShade);
        BraidedRug.Lay(g, rug, new(1.1f, 0.64f), wool);
        Bear(to, new(-1.45f, 0, -0.5f));
        // The whole number is the layer a block lies in: 0 puts its middle at 0.115, and 1 at
        // 0.325, on top of the two blocks beside it. The last number picks the sweet colour.
        foreach (var (x, y, z, yaw, color) in ((float, int, float, float, int)[])
        [
            (-0.72f, 0, -0.42f, -14, 0), (-0.45f, 0, -0.48f, 12, 3), (-0.59f, 1, -0.44f, 24, 1), (-0.85f, 0, -1.05f, 40, 2),
        ])
        {
            const float side = 0.21f;
            // Disposed at the end of each pass, so that one block's place and turn don't carry
            // over to the next.
            using var block = g.Placed(new(x, side * (y + 0.5f) + 0.01f, z), new(0, yaw, 0));
            g.Color(sweets[color]).Box(0, 0, 0, side, side, side, 0.022f);
            g.Color("FFF7EC").Box(0, 0, -side / 2, side * 0.7f, side * 0.7f, 0.008f, 0.004f);
            g.Color(sweets[color]).Ball(new(0, 0, -side / 2 - 0.004f), new(0.045f, 0.045f, 0.006f), 2);
        }
        to.OnFloor(-0.35f, -1.62f, 0.4f, 0.34f, 0.6f, LayerDepth.OnRug);
        g.Color("F7A3B5").Ball(new(-0.35f, 0.15f, -1.62f), new(0.15f), 2);
        // The band is 0.05 high around the ball's middle and at most 0.0025 outside its radius of
        // 0.15, so it shows all round.
        g.Color("FFF7EC").Lathe(new(-0.35f, 0.125f, -1.62f), [0.1495f, 0, 0.1525f, 0.025f, 0.1495f, 0.05f], 20);
    }

    static void Bear(Layers to, Vector3 at)
    {
        // Laid in the storey's coordinates, before the bear is placed, and moved forward because
        // the legs reach out to that side.
        to.OnFloor(at.X, at.Z - 0.08f, 1, 0.85f, 0.75f, LayerDepth.OnRug);
        var g = to.Solid;
        using var bear = g.Placed(at, new(0, -14.32f, 0));
        g.Color("D69A66").Ball(new(0, 0.36f, 0), new(0.34f, 0.37f, 0.3f), 3);
        g.Ball(new(0, 0.85f, -0.03f), new(0.3f, 0.27f, 0.26f), 4);
        foreach (float side in Sides)
        {
            g.Color("D69A66").Ball(new(0.21f * side, 1.06f, -0.01f), new(0.1f, 0.1f, 0.06f), 3);
            g.Ball(new(0.3f * side, 0.42f, -0.15f), new(0.1f, 0.18f, 0.11f), 2);
            g.Ball(new(0.19f * side, 0.12f, -0.28f), new(0.12f, 0.12f, 0.16f), 2);
            g.Color("F6DDB8").Ball(new(0.21f * side, 1.06f, -0.05f), new(0.062f, 0.062f, 0.026f), 2);
            g.Ball(new(0.19f * side, 0.125f, -0.42f), new(0.078f, 0.075f, 0.024f), 1);
            g.Color("3A2A33").Ball(new(0.1f * side, 0.9f, -0.268f), new(0.031f, 0.039f, 0.02f), 2);
            // The 0.01 isn't multiplied by the side: both eyes have the glint on the same side, as
            // from one light.
            g.Color("FFFDF7").Ball(new(0.1f * side - 0.01f, 0.914f, -0.2855f), new(0.0105f, 0.0125f, 0.005f), 1);
            g.Ball(new(0.1f * side + 0.01f, 0.886f, -0.2858f), new(0.0048f, 0.0055f, 0.004f), 1);
            g.Color("F2958C").Ball(new(0.19f * side, 0.81f, -0.225f), new(0.045f, 0.03f, 0.02f), 2);
            g.Color("F0806C").Ball(new(0.088f * side, 0.62f, -0.27f), new(0.088f, 0.056f, 0.036f), 2, 0, Maths.Euler(0, 0, -12 * side));
        }
        // The bow's knot, in the colour left over from its loops.
        g.Ball(new(0, 0.62f, -0.29f), new(0.034f, 0.036f, 0.032f), 2);
        // Takes the same middle and radii as the body above; change them together, or the patch
        // sinks in or floats.
        Belly(g, new(0, 0.36f, 0), new(0.34f, 0.37f, 0.3f));
        g.Color("F6DDB8").Ball(new(0, 0.79f, -0.235f), new(0.115f, 0.085f, 0.08f), 3);
        g.Color("4A3038").Ball(new(0, 0.825f, -0.312f), new(0.042f, 0.03f, 0.022f), 2);
    }

    // A round patch that lies on the body, so that its edge is one clean line.
    static void Belly(Geo g, Vector3 middle, Vector3 body)
    {
        const float reach = 0.7f;                                         // of a turn's radius
        const float off = 1.014f;                                         // from the fur
        // Turns the lathe's axis from upright to forward. Inside, height now means depth, which is
        // why the outline is scaled by body.Z and the round by body.X and body.Y.
        using var belly = g.Placed(middle, new(-96.875f, 0, 0));          // a little down
        Span<float> outline = stackalloc float[12];
        for (int i = 0; i < 6; i++)
        {
            // Six pairs of radius and height, from the edge at 0.7 radians, about 40 degrees, to
            // the middle at 0. The factor of 1.014 lifts the patch clear of the fur.
            var (sin, cos) = SinCos(reach * (1 - i / 5f));
            (outline[2 * i], outline[2 * i + 1]) = (sin * off, cos * off * body.Z);
        }
        g.Smoothed = true;
        g.Color("F6DDB8").Lathe(default, outline, 36, body.X, body.Y);
        // Switched off again because the same Geo goes on to draw the snout and the nose.
        g.Smoothed = false;
    }
}
