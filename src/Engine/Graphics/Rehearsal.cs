namespace Engine;

/// <summary>Draws what play brings ahead, where nobody sees it: a piece at a time, while the player looks at the title.
/// A driver finishes a program only when something is drawn with it, and the first time that may take a tenth of a second.</summary>
public static class Rehearsal
{
    enum Print { None, Picture, Sheet, Tall, Film }                        // sheets are as fine as the window needs, films have no smaller

    // Without samples: as the screen is drawn. Without lamps: in the title's own light.
    readonly record struct Piece(Look Look, Print Print = Print.None,
        bool Fine = false, bool Skinned = false, bool Mirrored = false, bool Quad = false, bool OnTop = false,
        int Samples = 0, bool Tall = false, bool? Lamps = null);

    const int Photo = 4;                                                   // samples of a pixel
    const int FilmSide = 8;                                                // pixels
    const int OddSide = 12;                                                // pixels: no power of two, which drivers care about

    // What the title itself doesn't show, in the order in which play brings it.
    static readonly Piece[] pieces =
    [
        new(Look.Sky), new(Look.Sprite),
        new(Look.Toon, Samples: Photo), new(Look.Toon, Print.Sheet, Samples: Photo),
        new(Look.Toon, Skinned: true, Samples: Photo), new(Look.Toon, Skinned: true, Samples: Photo, Tall: true),
        new(Look.Shade, Print.Picture, Samples: Photo), new(Look.Glass, Samples: Photo), new(Look.Glass, Print.Film, Samples: Photo),
        new(Look.Sprite, Quad: true, Samples: Photo), new(Look.Sprite, Print.Tall, Quad: true, Samples: Photo),
        new(Look.Glass, Print.Film), new(Look.Sprite, Quad: true), new(Look.Sprite, Print.Film, Quad: true),
        new(Look.Sprite, Print.Picture, Quad: true, OnTop: true), new(Look.Sprite, Print.Tall, Quad: true, OnTop: true),
        new(Look.Toon, Fine: true, Lamps: true), new(Look.Toon, Fine: true, Lamps: false),
        new(Look.Toon, Print.Sheet, Fine: true, Lamps: true), new(Look.Toon, Print.Sheet, Fine: true, Lamps: false),
        new(Look.Toon, Fine: true, Samples: Photo, Lamps: true), new(Look.Toon, Fine: true, Samples: Photo, Lamps: false),
        new(Look.Toon, Print.Picture, Skinned: true), new(Look.Toon, Print.Picture, Skinned: true, Samples: Photo),
        new(Look.Glow, Mirrored: true), new(Look.Glow, Print.Picture),
    ];

    static readonly DrawList list = new();
    static int next;

    internal static bool Begun => next > 0;

    static bool Lit => Lighting.Night + Lighting.ShopNight > 0 || Lighting.SunLight.R > 0;

    /// <summary>Draws one more thing ahead, if any is left. Light has to wait until it is there: before, it is never drawn.</summary>
    public static void Next()
    {
        if (Painter.Now is not { } device || next == pieces.Length || pieces[next].Look == Look.Glow && !Lit) return;

        var piece = pieces[next++];
        int side = next % 2 > 0 ? FilmSide : OddSide, samples = piece.Samples > 0 ? piece.Samples : Screen.Samples;
        var film = piece.Tall ? new RenderTexture(FilmSide, OddSide, samples) : new(side, side, samples);
        var map = Map(piece);
        var material = new Material("Rehearsal", piece.Look)
        {
            Map = map, OnTop = piece.OnTop, TwoSided = piece.Look is Look.Glass or Look.Glow,
        };
        var mesh = Triangle(piece);
        var camera = new Node("Rehearsal").Add(new Camera { Enabled = false, Target = film });
        list.Clear(camera);
        if (piece.Quad)
        {
            list.Quads.Use(map, [material]);
            list.Quads.Add(default, default, default, default);
        }
        else
        {
            list.Reserve(1).Clear();
            if (piece.Skinned) list.BoneRows = 3;
            list.Add(new()
            {
                Mesh = mesh, Material = material, Pass = PassOf(material), Count = 3, Instances = 1,
                Printed = map != null, Fine = piece.Fine, Mirrored = piece.Mirrored,
            });
        }
        var (night, shop) = (Lighting.Night, Lighting.ShopNight);
        if (piece.Lamps is { } on) (Lighting.Night, Lighting.ShopNight) = (0, on ? 1 : 0);
        device.Draw(camera, list);
        (Lighting.Night, Lighting.ShopNight) = (night, shop);
        if (piece.Samples > 0) Develop(film);
        foreach (var used in (ReadOnlySpan<Thing?>)[camera.Node, mesh, material, map, film]) used?.DestroyNow();
    }

    static Texture? Map(Piece piece)
    {
        int sheet = Screen.Fineness == 1 ? FilmSide : OddSide;
        return piece.Print switch
        {
            Print.Picture => new Texture(FilmSide, FilmSide),
            Print.Sheet => new Texture(sheet, sheet),
            Print.Tall => new Texture(sheet, OddSide),
            Print.Film => new RenderTexture(piece.Quad ? FilmSide : OddSide, FilmSide),
            _ => null,
        };
    }

    static Pass PassOf(Material material)
    {
        if (material.Transparent) return Pass.Blended;
        return material.Look == Look.Sky ? Pass.Sky : Pass.Plain;
    }

    // Copies a film to prints of its own size and of half of it.
    static void Develop(RenderTexture film)
    {
        foreach (int side in (ReadOnlySpan<int>)[film.Width, film.Width / 2])
        {
            var print = new RenderTexture(side, side);
            film.CopyTo(print);
            print.DestroyNow();
        }
    }

    // All in one place, so that no pixel is touched. It glows when lamps do: light that isn't there is never drawn.
    static Mesh Triangle(Piece piece)
    {
        var mesh = new Mesh("Rehearsal")
        {
            Positions = new Vector3[3], Colors = new Color[3], Triangles = [[0, 1, 2]],
            Uvs = piece.Print == Print.None ? [Mesh.Plain, Mesh.Plain, Mesh.Plain] : new Vector2[3],
        };
        if (Lighting.Night + Lighting.ShopNight > 0) Array.Fill(mesh.Colors, Color.White);
        if (piece.Skinned) (mesh.BindPoses, mesh.BoneCounts, mesh.Weights) = ([Matrix4x4.Identity], [1, 1, 1], [(0, 1), (0, 1), (0, 1)]);
        return mesh;
    }
}
