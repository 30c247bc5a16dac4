/*
 * Adds the name board and the roof piece to a machine's body, choosing both by its spec. The
 * MachineBody constructor calls NameBoard and Build while it still gathers shapes in one Geo, and
 * stands that Geo up as the cabinet's mesh afterwards; only GiantPacks hangs nodes of its own
 * under the body. WriteHeader then makes the text before the board, and Write changes it again
 * when the language does. The front looks towards negative z, so whatever lies nearer the viewer
 * has the smaller z.
 */
namespace Pennyway;

/// <summary>The lit name over the window, and what each model wears on its roof: from afar the outline tells them apart.</summary>
sealed class MachineCrown(MachineShape machine) : MachineShape(machine)
{
    static readonly Color wood = Color.Hex("8C5A3C"), coral = Color.Hex("F0806C"), butter = Color.Hex("FFE9A8");

    /// <summary>
    /// The base of the orange, cup, popcorn and packs; lantern and awning measure from height
    /// itself.
    /// </summary>
    float Roof => height + 0.035f;

    (Color Plate, Color Ink) NameColors => spec.Kind switch
    {
        StorageKind.VendSnack => (Honey, spec.Mini ? new(0.2f, 0.44f, 0.46f) : new(0.2f, 0.36f, 0.54f)),
        StorageKind.VendJapan when spec.Mini => (Color.White, new(0.2f, 0.46f, 0.74f)),
        StorageKind.VendJapan => (Lacquer, Cream),
        _ => (Cream, new(0.8f, 0.26f, 0.26f)),
    };

    public void NameBoard(Geo g)
    {
        g.Color(deep).Box(new(0, NameY, -0.006f - depth), new(width - 0.07f, NameHeight + 0.02f, 0.014f), 0.02f);
        // Glow stays on the Geo for all that is drawn next, so it is set for the plate alone and
        // put back to 0 before lanes and crown join the same mesh.
        g.Glow = 0.45f;
        g.Color(NameColors.Plate).Box(new(0, NameY, -0.012f - depth), new(width - 0.1f, NameHeight - 0.01f, 0.014f), 0.02f);
        g.Glow = 0;
    }

    public WorldText WriteHeader()
    {
        // The plate's front face is at -0.012 - 0.014 / 2 = -0.019 before depth is taken off, so
        // the text floats 1.5 mm before it. A long name shrinks to fit the box, as it may not
        // wrap.
        var label = new Node("Header", body) { LocalPosition = new(0, NameY - 0.004f, -0.0205f - depth) }.Add(new WorldText
        {
            Bold = true, Color = NameColors.Ink, AutoSize = true, MinSize = 0.3f, MaxSize = 8.4f * NameHeight,
            Align = Align.Center, Wrap = Wrap.None, Box = new(width - 0.16f, NameHeight), Order = 2,
        });
        Write(label);
        return label;
    }

    /// <summary>Writes the machine's name in the language of today.</summary>
    public void Write(WorldText label)
    {
        var text = Tr.Get(spec.HeaderKey);
        // An unchanged text leaves the font alone too. Without a face from Signs the label keeps
        // the font it has.
        if (label.Text == text) return;
        if (catalog.Signs(text) is { } face) label.Font = face;
        label.Text = text;
    }

    /// <summary>Builds the crown; answers how far it rises over the cabinet.</summary>
    public float Build(Geo g)
    {
        // The first arm that fits wins, so the order counts: a mini drink machine that isn't
        // Posted gets the cup, not the popcorn. Each height is a constant that doesn't follow the
        // shapes; change it along with them.
        return spec switch
        {
            _ when Posted => Orange(g, new(0, Roof, 0.06f - depth)),
            { Kind: StorageKind.VendDrink } => Cup(g, new(-0.16f, Roof, 0.14f - depth)),
            _ when Teahouse => Noren(g) + Lantern(g, new(PanelX - 0.01f, height, 0.02f - depth)),
            _ when Ramune => Awning(g),
            { Mini: true } => Popcorn(g, new(0.14f, Roof, 0.15f - depth)),
            _ => GiantPacks(),
        };
    }

    // Half an orange with five segments.
    static float Orange(Geo g, Vector3 at)
    {
        const float peel = 0.3f, pith = 0.262f;
        const int steps = 16;
        for (var i = 0; i < steps; i++)
        {
            Vector3 from = Rim(i / (float)steps, peel), to = Rim((i + 1f) / steps, peel), back = new(0, 0, 0.07f);
            g.Color("F79646").Poly((from + to) / 2 - at, [from, to, to + back, from + back]);
        }
        // The disc of pith lies 4 mm before the peel's and the segments 2.5 mm before that, so
        // that no two faces share a plane and flicker.
        Half(peel, 0, Color.Hex("F79646"));
        Half(pith, 0.004f, Color.Hex("FFF3DC"));
        g.Color("FFB44E");
        for (var i = 0; i < 5; i++)
        {
            // Part runs across one fifth of the half circle, reach from its centre to the pith's
            // rim. Outlines keep between 0.1 and 0.9, which leaves a fifth of each segment's 36
            // degrees as pith between neighbours.
            Vector3 At(float part, float reach) => Rim((i + part) / 5, pith * reach) + new Vector3(0, 0.006f, -0.0065f);
            g.Poly(-Vector3.UnitZ, [At(0.5f, 0.14f), At(0.1f, 0.78f), At(0.22f, 0.9f), At(0.5f, 0.93f), At(0.78f, 0.9f), At(0.9f, 0.78f)]);
        }
        return peel;

        Vector3 Rim(float part, float radius)
        {
            // Part 0 to 1 sweeps from the right over the top to the left, flattened to 0.9 of its
            // height: the peel's top is 0.27 over its base.
            var (sin, cos) = MathF.SinCos(part * MathF.PI);
            return at + new Vector3(cos * radius, sin * radius * 0.9f, 0);
        }

        void Half(float radius, float before, Color color)
        {
            var rim = new Vector3[steps + 1];
            for (var i = 0; i <= steps; i++) rim[i] = Rim(i / (float)steps, radius) - new Vector3(0, 0, before);
            g.Color(color).Poly(-Vector3.UnitZ, rim);
        }
    }

    // A paper cup with a bent straw.
    static float Cup(Geo g, Vector3 at)
    {
        // Lathe takes pairs of radius and height. The band must stay outside the cup: at height
        // 0.075 the cup is 0.0805 wide and the band 0.083.
        g.Color(Cream).Lathe(at, [0.07f, 0, 0.098f, 0.2f], 14);
        g.Color(coral).Lathe(at, [0.083f, 0.075f, 0.0935f, 0.15f], 14);
        g.Color(Honey).Lathe(at, [0.108f, 0.2f, 0.108f, 0.222f, 0.09f, 0.232f, 0, 0.234f], 14);
        // The straw starts just under the lid's top, so its open foot is hidden.
        Vector3 foot = new(0.01f, 0.22f, 0), bend = new(0.04f, 0.33f, 0), end = new(0.12f, 0.36f, 0);
        g.Color("3F9C9A").Path(0.012f, 6, at + foot, at + bend, at + end);
        return 0.36f;
    }

    // A striped tub that runs over, and one that got away.
    static float Popcorn(Geo g, Vector3 at)
    {
        const int stripes = 12;
        var rise = new Vector3(0, 0.2f, 0);
        for (var i = 0; i < stripes; i++)
        {
            var (from, to) = (Side(i), Side(i + 1));
            g.Color(i % 2 == 0 ? Color.Hex("E4574A") : Cream);
            // Side 12 falls on side 0 again, which closes the tub; an even number of stripes keeps
            // the colours alternating there.
            g.Poly(from + to, [at + from * 0.085f, at + from * 0.125f + rise, at + to * 0.125f + rise, at + to * 0.085f]);
        }
        // Place and, as W, radius. The highest piece ends at 0.29 + 0.046 = 0.336, hence the 0.34
        // below.
        Span<Vector4> corn =
        [
            new(-0.075f, 0.205f, -0.06f, 0.048f), new(0.005f, 0.21f, -0.09f, 0.052f), new(0.08f, 0.205f, -0.055f, 0.047f),
            new(-0.04f, 0.25f, -0.03f, 0.052f), new(0.045f, 0.252f, -0.035f, 0.05f), new(0, 0.29f, 0, 0.046f),
            new(-0.26f, 0.03f, -0.05f, 0.036f),
        ];
        foreach (var piece in corn)
        {
            var middle = at + new Vector3(piece.X, piece.Y, piece.Z);
            g.Color(piece.W > 0.049f ? butter : Honey.Towards(butter, 0.4f));
            g.Sphere(middle, new(piece.W), g.Skin!, 1, 0.25f, piece.X * 90);
        }
        return 0.34f;

        static Vector3 Side(int i)
        {
            var (sin, cos) = MathF.SinCos(i * MathF.Tau / stripes);
            return new(cos, 0, sin);
        }
    }

    // The machine's own goods, as large as billboards.
    float GiantPacks()
    {
        AddSample("vend_chips", -0.1f, 2.1f, 7, 0.12f);
        AddSample("vend_choc_bar", 0.17f, 1.9f, -13, 0.1f);
        return 0.38f;

        void AddSample(string id, float x, float size, float lean, float z)
        {
            // A product that the catalog lacks is left out, and the crown counts as equally high.
            if (catalog.Product(id)?.Spawn(body) is not { } item) return;
            var at = new Vector3(x, Roof - 0.004f, z - depth);
            (item.Name, item.LocalPosition, item.LocalRotation, item.Scale) = ("Crown", at, UnitParts.Turn(z: lean), item.Scale * size);
            // Only this view gets the copy, so the product's own mesh keeps its twin; the
            // MeshOwner is handed the new one.
            if (item.Find<MeshRenderer>() is { Mesh: { } mesh } view) view.Node.Add(new MeshOwner { Mesh = view.Mesh = Fine(mesh) });
        }
    }

    // Without its coarse twin: so large it is never far away, and the small packs joined with it may keep theirs.
    static Mesh Fine(Mesh mesh) => new(mesh.Name)
    {
        Positions = mesh.Positions,
        Normals = mesh.Normals,
        Colors = mesh.Colors,
        Uvs = mesh.Uvs,
        Triangles = mesh.Triangles,
    };

    // Short curtains over the window, as on a tea house.
    float Noren(Geo g)
    {
        float front = -depth, wide = (WindowWidth - 0.016f) / 3;
        g.Color(wood).Tube(new(left - 0.01f, top + 0.124f, front - 0.028f), new(right + 0.01f, top + 0.124f, front - 0.028f), 0.008f, 6);
        for (var i = 0; i < 3; i++)
        {
            // The two gaps of 8 mm are the 0.016 taken off the width before it was divided by
            // three.
            var x = left + wide * (i + 0.5f) + 0.008f * i;
            g.Color(Indigo).Box(new(x, top + 0.062f, front - 0.03f), new(wide, 0.112f, 0.008f));
            g.Color(Cream);
            Oval(g, new(x, top + 0.06f, front - 0.035f), 0.034f, 0.034f, 14);
            g.Color(Lacquer);
            Oval(g, new(x, top + 0.06f, front - 0.0365f), 0.019f, 0.019f, 12);
        }
        // The curtains add nothing to the height, so the sum in Build is the lantern's alone.
        return 0;
    }

    // A lit paper lantern on its bracket.
    static float Lantern(Geo g, Vector3 at)
    {
        Vector3 foot = new(0, 0.03f, 0.1f), bend = new(0, 0.345f, 0.1f), end = new(0, 0.345f, 0);
        g.Color(wood).Path(0.011f, 6, at + foot, at + bend, at + end);
        g.Color(Recess).Lathe(at + new Vector3(0, 0.292f, 0), [0.045f, 0, 0.045f, 0.022f, 0, 0.024f], 10);
        g.Lathe(at + new Vector3(0, 0.066f, 0), [0.045f, 0, 0.045f, 0.022f], 10);
        g.Glow = 0.7f;
        g.Color("EE5A50").Lathe(at,
            [0.045f, 0.085f, 0.084f, 0.115f, 0.1f, 0.155f, 0.103f, 0.19f, 0.1f, 0.225f, 0.084f, 0.265f, 0.045f, 0.295f], 14);
        g.Color("FFD9A0");
        // Each hoop is a little wider than the paper at its height, 0.1045 against at most 0.103
        // in the middle, or it would vanish inside.
        foreach (var (y, radius) in ((float, float)[])[(0.132f, 0.095f), (0.188f, 0.1045f), (0.244f, 0.095f)])
            g.Lathe(at, [radius, y, radius, y + 0.007f], 14);
        g.Glow = 0;
        return 0.36f;
    }

    // An awning, striped like a stand's at a summer fair.
    float Awning(Geo g)
    {
        const int stripes = 8;
        var stripe = (width + 0.08f) / stripes;
        for (var i = 0; i < stripes; i++)
        {
            var x = stripe * (i + 0.5f) - (width + 0.08f) / 2;
            g.Color(i % 2 == 0 ? Sky : Color.White);
            g.Box(new(x, height + 0.19f, -0.03f - depth), new(stripe, 0.014f, 0.3f), 0.004f, UnitParts.Turn(x: -24));
            // Hangs from the awning's front edge: at 24 degrees half of the 0.3 reaches 0.137
            // forward and 0.061 down, to about -0.167 and 0.129. Change tilt, depth or height
            // there and this must follow.
            g.Scallop(new(x, height + 0.118f, -0.166f - depth), stripe / 2, 0.04f, 0.008f);
        }
        g.Color(wood);
        foreach (var side in Geo.Sides)
        {
            float x = side * (width / 2 - 0.03f), z = 0.06f - depth;
            g.Tube(new(x, height + 0.02f, z), new(x, height + 0.24f, z), 0.012f, 6);
        }
        return 0.3f;
    }
}
