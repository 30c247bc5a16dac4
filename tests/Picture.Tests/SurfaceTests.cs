/*
 * Draws small scenes into 32 by 32 pixels and checks single pixels whose color follows from the
 * scene. Most tests place patches with Patch and read them back through Draw, which renders one
 * camera into a texture; the last one steps the host and reads the window instead. Host, target
 * and the day's light are set up before each test, and a pixel's index counts rows from the
 * bottom.
 */
namespace Pennyway.Pictures;

/// <summary>What goes wrong silently in a renderer: mirrored, upside down, converted twice, holes in the picture.</summary>
public sealed class SurfaceTests : IDisposable
{
    const int Size = 32;
    static readonly Color red = new(1, 0, 0), green = new(0, 1, 0), blue = new(0, 0, 1);

    readonly PictureHost host = new(Size, Size);
    readonly RenderTexture target = new(Size, Size);

    /// <summary>
    /// Fog and night belong to no single host, so each test starts by setting them. Field
    /// initializers run first, which means the host exists by now.
    /// </summary>
    public SurfaceTests()
    {
        Lighting.Fog = false;
        Lighting.Night = Lighting.ShopNight = 0;
    }

    public void Dispose() => host.Dispose();

    // Sees 2 × 2 m; pixels of the result count from the bottom left.
    async Task<Func<int, int, Color32>> Draw(Camera? camera = null)
    {
        // HalfHeight 1 shows two metres on 32 pixels, so one metre is 16 pixels and the origin
        // lies at (16, 16).
        camera ??= new Node("Eye") { Position = new(0, 0, -5) }.Add(new Camera { HalfHeight = 1, Clear = new(0, 0, 0, 0) });
        // A camera that brings its own target keeps it; the returned function still expects that
        // target to be Size pixels wide.
        camera.Target ??= target;
        camera.Render();
        var pixels = (await camera.Target.Read())!;
        return (x, y) => pixels[y * Size + x];
    }

    static MeshRenderer Patch(Vector3 at, float size, Look look, Color color, Texture? map = null)
    {
        var mesh = Forms.Patch(color, -Vector3.UnitZ);
        // The alpha is written into the mesh's colors once more, so that each corner carries
        // exactly the one asked for, 0 and values above 1 included.
        mesh.Colors = [.. mesh.Colors.Select(c => c with { A = color.A })];
        return new Node("Patch") { Position = at, Scale = new(size) }.Add(new MeshRenderer { Mesh = mesh, Materials = [new Material(look.ToString(), look) { Map = map }] });
    }

    // Red stands left below, green right below, blue left above.
    static Texture Corners() =>
        new(2, 2, [new(255, 0, 0, 255), new(0, 255, 0, 255), new(0, 0, 255, 255), new(255, 255, 255, 255)]) { Smooth = false };

    [Fact]
    public async Task Pictures_stand_upright_and_read_from_left_to_right_also_when_drawn_twice()
    {
        Patch(default, 2, Look.Sky, new(1, 1, 1, 0), Corners());
        var once = await Draw();
        Assert.Equal([red, green, blue], Three(once));

        World.Find("Patch")!.DestroyNow();
        // The first result is now the map of the patch, so the second camera needs another target:
        // it can't draw into the texture it reads. A flip on the way into a texture would show in
        // one of the two rounds.
        Patch(default, 2, Look.Sky, new(1, 1, 1, 0), target);
        var again = new Node("Eye") { Position = new(0, 0, -5) }.Add(new Camera { HalfHeight = 1, Target = new(Size, Size, samples: 4) });
        Assert.Equal([red, green, blue], Three(await Draw(again)));

        // These are the middles of three quarters of the picture, well away from the seams between
        // the colors.
        static Color[] Three(Func<int, int, Color32> at) => [at(8, 8), at(24, 8), at(8, 24)];
    }

    [Fact]
    public async Task Every_side_of_a_thing_shows_its_outer_face()
    {
        var box = new Node("Box").Add(new MeshRenderer { Mesh = Forms.Box(red), Materials = [new("Flat", Look.Sky)] });
        var eye = new Node("Eye").Add(new Camera { HalfHeight = 1, Clear = new(0, 0, 0, 0) });
        // The second round mirrors the box by a negative scale, which turns the winding of its
        // triangles around; the outer faces must still be the visible ones.
        for (int side = 0; side < 2; side++, box.Node.Scale = new(-1, 1, 1))
            foreach (var turn in new[] { new Vector3(0, 0, 0), new(0, 90, 0), new(0, 180, 0), new(0, 270, 0), new(89, 0, 0), new(-89, 0, 0) })
            {
                eye.Node.Rotation = Maths.Euler(turn.X, turn.Y, 0);
                // The eye stands five metres back along its own view, so the near face of the box
                // is 4.5 away: a near plane at 4.4 keeps it, one at 4.6 cuts it off.
                eye.Node.Position = eye.Node.Forward * -5;
                eye.Near = 4.4f;
                Assert.Equal((Color)new Color32(255, 0, 0, 255), (await Draw(eye))(16, 16));
                eye.Near = 4.6f;    // the near face is cut away, and the far one shows its back to us
                Assert.Equal(0, (await Draw(eye))(16, 16).A);
            }
    }

    [Fact]
    public async Task Vertex_color_is_linear_and_glows_only_at_night()
    {
        Patch(new(-0.5f, 0, 0), 1, Look.Sky, Color.Hex("#808080") with { A = 0 });
        Patch(new(0.5f, 0, 0), 1, Look.Toon, Color.Hex("#404040") with { A = 3 });
        var day = await Draw();
        // Hex 80 is 128, so the color has to come back as it went in; one conversion too many or
        // too few would move it far outside this range.
        Assert.InRange(day(8, 16).R, 127, 129);
        Assert.InRange(day(24, 16).R, 0, 60);
        Lighting.ShopNight = 1;
        Assert.InRange((await Draw())(24, 16).R, 95, 130);
    }

    [Fact]
    public async Task Thumbnails_have_no_holes_where_glass_stands_before_something()
    {
        // The eye looks from z -5 towards positive z, so the red patch is farthest, the glass
        // stands before it and the shade is nearest.
        Patch(new(0, 0, 1), 1, Look.Sky, red with { A = 0 });
        Patch(new(0, 0, 0), 1, Look.Glass, new(1, 1, 1, 0)).Tint = new(1, 1, 1, 0.5f);
        Patch(new(0, 0, -1), 1, Look.Shade, new(0.5f, 0.5f, 0.5f, 0));
        var drawn = await Draw();
        // A patch of one metre covers pixels 8 to 24: the middle must be opaque although glass
        // lies over it, and (2, 2) beside it must stay empty.
        Assert.Equal((255, 0), (drawn(16, 16).A, drawn(2, 2).A));
        Assert.InRange(drawn(16, 16).R, 120, 160);
    }

    [Fact]
    public async Task White_shade_leaves_no_mark()
    {
        // The backdrop fills the view and the shade only its middle, so (2, 2) shows the bare
        // color to compare with.
        Patch(new(0, 0, 1), 2, Look.Sky, Color.Hex("#8090A0") with { A = 0 });
        Patch(default, 1, Look.Shade, new(1, 1, 1, 0));
        var drawn = await Draw();
        Assert.Equal(drawn(2, 2), drawn(16, 16));
    }

    [Fact]
    public async Task Letters_and_sprites_take_their_color_as_it_is()
    {
        var sprite = new Sprite(new(1, 1, [new(255, 255, 255, 255)]), new(0, 0, 1, 1), new(0.5f, 0.5f), 1);
        new Node("Sprite").Add(new SpriteRenderer { Sprite = sprite, Color = Color.Hex("#80604020") });
        var half = (await Draw())(16, 16);
        // Red stays near 80 hex with an alpha of 20 hex; multiplied by that alpha it would be
        // about 10 hex.
        Assert.InRange(half.R, 0x7E, 0x82);
        Assert.InRange(half.A, 0x1F, 0x21);
    }

    [Fact]
    public void The_world_fills_the_window_at_any_render_scale()
    {
        Patch(default, 2, Look.Sky, new(1, 1, 1, 0), Corners());
        // Without a target this camera draws to the window, by way of the scaled frame.
        new Node("Eye") { Position = new(0, 0, -5) }.Add(new Camera { HalfHeight = 1 });
        foreach (float scale in new[] { 0.5f, 0.75f, 1 })
        {
            Screen.RenderScale = scale;
            host.Step(1 / 60.0);
            var shot = host.Shot();
            Color32 At(int x, int y) => shot[y * Size + x];
            // One pixel in from each edge, a frame that is shifted, flipped or too small for the
            // window would show another color.
            Assert.Equal([red, green, blue, Color.White], [At(1, 1), At(Size - 2, 1), At(1, Size - 2), At(Size - 2, Size - 2)]);
        }
    }
}
