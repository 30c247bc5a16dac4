namespace Pennyway.Pictures;

/// <summary>Everything moves, and nothing is left over: no garbage, no growth.</summary>
public class SteadyTests
{
    const int Warm = 60;
    const int Frames = 300;

    // So many samples a pixel, for as long as it lasts: a window without a GPU has one.
    sealed class Several : IDisposable
    {
        readonly int before = Screen.Samples;

        internal Several(int samples) => Screen.Samples = samples;

        public void Dispose() => (Screen.Samples, Screen.RenderScale) = (before, 1);
    }

    [Fact]
    public void A_moving_world_leaves_no_garbage()
    {
        using var host = new PictureHost(320, 180);
        Hours.Set(12.5f);
        var camera = WorldGallery.Build();
        foreach (var node in World.Scene.Children)
            if (node.Name is "Box" or "Ball") node.TurnBy(new(0, 360, 0), 2).Loop();
        var confetti = new Node("Confetti") { Position = new(0, 1, -2) }
            .Add(new Particles { Sprite = new(new(2, 2, new Color32[4]), new(0, 0, 2, 2), default), Colors = [new(1, 0, 0), new(0, 1, 0)] });
        int frame = 0;
        void Step()
        {
            if (frame++ % 30 == 0) confetti.Play();
            camera.Node.Position = camera.Node.Position with { X = MathF.Sin(frame * 0.02f) };
            host.Step(1 / 60.0);
        }
        for (int i = 0; i < Warm; i++) Step();
        long before = GC.GetAllocatedBytesForCurrentThread();
        for (int i = 0; i < Frames; i++) Step();
        Assert.Equal(0, GC.GetAllocatedBytesForCurrentThread() - before);
        Assert.Empty(Faults.All);
    }

    /// <summary>A slow spell draws the world smaller; once it is over, the picture must move on.</summary>
    [Fact]
    public void The_world_goes_on_when_its_frame_grows_back()
    {
        using var one = new Several(1);
        using var host = new PictureHost(32, 32);
        var camera = new Node("Eye").Add(new Camera());
        Color red = new(1, 0, 0), green = new(0, 1, 0), blue = new(0, 0, 1);
        foreach (var (scale, color) in new[] { (1, red), (0.5f, green), (1, blue), (1, red), (0.75f, green), (1, blue) })
        {
            (Screen.RenderScale, camera.Clear) = (scale, color);
            host.Step(1 / 60.0);
            Assert.All(host.Shot(), pixel => Assert.Equal((Color32)color, pixel));
        }
    }

    /// <summary>A card comes and goes as a picture of itself, and nobody may see the difference.</summary>
    [Fact]
    public void A_zoomed_canvas_shows_what_changes_on_it_and_looks_at_rest_as_if_it_had_never_moved()
    {
        using var host = new PictureHost(320, 180);
        var screen = new RectNode("Screen");
        screen.Add(new Canvas { Reference = new(320, 180) });
        var card = new RectNode("Card", screen) { SizeDelta = new(200, 120), Anchored = new(8, 5) };
        card.Add(new Image { Color = new(1, 0, 0) });
        var sheet = card.Add(new Canvas());
        var dot = new RectNode("Dot", card) { SizeDelta = new(30, 30), Anchored = new(-60, 20) }.Add(new Image { Color = new(0, 1, 0) });
        Color32 At(float x, float y) => host.Shot()[(int)(90 + y) * 320 + (int)(160 + x)];
        void Frames(int count) { for (int i = 0; i < count; i++) host.Step(1 / 60.0); }

        Frames(2);
        sheet.Zoom = 0.5f;
        Frames(2);
        Assert.Equal((new Color32(0, 255, 0, 255), new Color32(0, 0, 0, 255)), (At(8 - 30, 5 + 10), At(8 - 60, 5 + 20)));
        dot.Color = new(0, 0, 1);
        Frames(2);
        Assert.Equal(new(0, 0, 255, 255), At(8 - 30, 5 + 10));

        sheet.Zoom = 1;
        Frames(2);
        var kept = host.Shot();
        sheet.EndFilm();
        Frames(2);
        Assert.Equal(host.Shot(), kept);
    }

    /// <summary>The first picture after a cover has nothing to wait for.</summary>
    [Fact]
    public void What_lies_under_a_cover_is_with_the_device_before_it_shows()
    {
        using var host = new PictureHost(32, 32);
        Texture print = new(8, 8, new Color32[64]), sticker = new(8, 8, new Color32[64]);
        Mesh plain = Forms.Box(new(1, 0, 0)), printed = Forms.Patch(new(1, 0, 0), -Vector3.UnitZ);
        printed.Uvs = new Vector2[printed.Positions.Length];
        new Node("Plain") { Position = new(-1, 0, 4) }.Add(new MeshRenderer { Mesh = plain, Materials = [Forms.Paint] });
        new Node("Printed") { Position = new(1, 0, 4) }.Add(new MeshRenderer { Mesh = printed, Materials = [new("Print", Look.Toon) { Map = print }] });
        new Node("Sticker") { Position = new(0, 0, 3) }.Add(new SpriteRenderer { Sprite = new(sticker, new(0, 0, 8, 8), default) });
        new Node("Eye").Add(new Camera { Clear = new(0, 1, 0), Covered = true });
        host.Step(1 / 60.0);
        Assert.All(host.Shot(), static pixel => Assert.Equal(new Color32(0, 0, 0, 255), pixel));
        Assert.Equal((plain.Version, printed.Version), (plain.Sent, printed.Sent));
        Assert.All([print, sticker], static picture => Assert.NotNull(picture.OnDevice));
    }

    /// <summary>A portrait may take the time of a picture, never that of two in a row.</summary>
    [Fact]
    public void The_screen_moves_on_while_portraits_are_made()
    {
        using var host = new PictureHost(32, 32) { Repeats = false };
        var camera = new Node("Eye").Add(new Camera());
        Color[] colors = [new(1, 0, 0), new(0, 1, 0), new(0, 0, 1)];
        for (int i = 0, behind = 0; i < 12; i++)
        {
            new RenderTexture(8, 8).Develop(8, 8, "Portrait").DestroyNow();
            camera.Clear = colors[i % colors.Length];
            host.Step(1 / 60.0);
            behind = host.Shot()[0] == (Color32)camera.Clear ? 0 : behind + 1;
            Assert.True(behind < 2, $"frame {i} shows {host.Shot()[0]}");
        }
    }

    /// <summary>What stands still is kept as a picture: one of another size must not be taken for it.</summary>
    [Fact]
    public void A_resting_world_is_drawn_anew_in_a_frame_of_another_size()
    {
        using var one = new Several(1);
        Color32[] Shown(float before)
        {
            using var host = new PictureHost(320, 180);
            Hours.Set(12.5f);
            WorldGallery.Build();
            Screen.RenderScale = before;
            for (int i = 0; i < 30; i++) host.Step(1 / 60.0);
            Screen.RenderScale = 0.5f;
            for (int i = 0; i < 3; i++) host.Step(1 / 60.0);
            return host.Shot();
        }
        Assert.Equal(Shown(0.5f), Shown(1));
    }

    /// <summary>While little of it moves, the interface is a picture over the world.
    /// Nobody may see a difference, nor a trace of where a piece was, and a film on it goes on.</summary>
    [Fact]
    public void An_interface_that_stands_still_looks_as_if_drawn_anew()
    {
        Color32[] Shown((float At, float Red)[] places)
        {
            using var host = new PictureHost(320, 180);
            new Node("Eye").Add(new Camera { Clear = new(0.2f, 0.5f, 0.7f) });
            var canvas = new RectNode("Canvas").Add(new Canvas()).Rect;
            foreach (var at in (float[])[-90, 60]) new RectNode("Panel", canvas) { Anchored = new(at, 20), SizeDelta = new(120, 60) }.Add(new Image { Color = new(1, 0.9f, 0.7f, 0.6f) });
            var moves = new RectNode("Moves", canvas) { SizeDelta = new(40, 30) };
            moves.Add(new Image { Color = new(0.9f, 0.3f, 0.3f, 0.5f) });
            var lens = new Node("Lens").Add(new Camera { Target = new(16, 16), Order = -1 });
            new RectNode("Film", canvas) { Anchored = new(-40, -50), SizeDelta = new(60, 40) }.Add(new RawImage { Texture = lens.Target });
            foreach (var (place, red) in places)
            {
                moves.Anchored = new(place, 10);
                lens.Clear = new(red, 0.4f, 0.5f);
                host.Step(1 / 60.0);
            }
            return host.Shot();
        }

        Color32[] anew = Shown([(35, 0.9f)]), kept = Shown([(-60, 0), (-60, 0), (-60, 0), (-20, 0), (0, 0), (35, 0), (35, 0.9f)]);
        for (int i = 0; i < anew.Length; i++)
            Assert.True(Math.Abs(anew[i].R - kept[i].R) <= 2 && Math.Abs(anew[i].G - kept[i].G) <= 2 && Math.Abs(anew[i].B - kept[i].B) <= 2, $"{i % 320}, {i / 320}: {anew[i]} and {kept[i]}");
    }

    // While the view rests, what stands still is kept as a picture.
    // Whoever leaves it, comes to rest in it or gets other light must look as if drawn anew.
    [Theory]
    [InlineData(1, 4)]
    [InlineData(1, 1)]
    [InlineData(80, 4)]
    [InlineData(80, 1)]
    public void A_world_at_rest_looks_as_if_drawn_anew(int frames, int samples)
    {
        using var several = new Several(samples);
        Color32[] Shown(bool rests)
        {
            using var host = new PictureHost(320, 180);
            Hours.Set(12.5f);
            var eye = WorldGallery.Build().Node;
            var home = eye.Position;
            var things = World.Scene.Children.Where(node => node.Name is "Box" or "Ball").ToArray();
            for (int i = 0; i < 20; i++) Step(last: false);
            things[0].Position += new Vector3(0.3f, 0.2f, 0);
            things[1].Active = false;
            Hours.Set(20.75f);
            for (int i = 1; i <= frames; i++) Step(i == frames);
            return host.Shot();

            void Step(bool last)
            {
                eye.Position = rests || last ? home : home + new Vector3(Time.Frame % 2 * 0.1f, 0.1f, 0);
                host.Step(1 / 60.0);
            }
        }

        Assert.Equal(Shown(rests: false), Shown(rests: true));
    }

    // Equal things are drawn together, their labels apart from the rest.
    // One that wanders, comes to rest or goes away must neither leave a trace nor take the others along, also when several do so at once.
    [Theory]
    [InlineData(0, 4)]
    [InlineData(3, 1)]
    [InlineData(40, 1)]
    public void Of_equal_things_each_moves_and_rests_for_itself(int after, int samples)
    {
        using var several = new Several(samples);
        Color32[] Shown(bool rests)
        {
            using var host = new PictureHost(320, 180);
            Hours.Set(12.5f);
            var eye = WorldGallery.Build().Node;
            var home = eye.Position;
            var first = World.Scene.Children.First(node => node.Name == "Box");
            var labelled = Forms.Box(Color.Hex("#7CC4EE"));
            labelled.Uvs = [.. labelled.Colors.Select((_, corner) => corner % 24 < 12 ? new Vector2(0.5f) : Mesh.Plain)];
            var (sent, label) = (first.Get<MeshRenderer>()!, new Texture(2, 2, [.. Enumerable.Repeat(new Color32(240, 220, 90, 255), 4)]));
            (sent.Mesh, sent.Materials) = (labelled, [new("Labelled", Look.Toon) { Map = label }]);
            Node[] row = [.. Enumerable.Range(0, 6).Select(i => first.Copy())];
            for (int i = 0; i < row.Length; i++) row[i].Position = first.Position + new Vector3(0.7f * i - 1.6f, 0.9f, 0.3f * i);
            for (int i = 0; i < 30; i++)
            {
                row[2].Position += new Vector3(0, 0.01f, 0);
                Step(last: false);
            }
            row[0].Active = row[5].Active = false;
            row[3].Position += new Vector3(0, 0.4f, 0);
            for (int i = 0; i <= after; i++) Step(i == after);
            return host.Shot();

            void Step(bool last)
            {
                eye.Position = rests || last ? home : home + new Vector3(Time.Frame % 2 * 0.1f, 0.1f, 0);
                host.Step(1 / 60.0);
            }
        }

        Assert.Equal(Shown(rests: false), Shown(rests: true));
    }

    /// <summary>The hours go by slowly, and the picture of what stands still follows piece by piece: nobody may see its seams.</summary>
    [Fact]
    public void A_world_at_rest_follows_the_light_of_the_day()
    {
        const int frames = 300;

        Color32[] Shown(int from)
        {
            using var host = new PictureHost(320, 180);
            Hours.Set(12.5f);
            WorldGallery.Build();
            for (int i = from; i <= frames; i++)
            {
                (Lighting.Night, Lighting.ShopNight) = (i * 0.0008f, i * 0.0008f);
                host.Step(1 / 60.0);
            }
            return host.Shot();
        }

        Color32[] anew = Shown(frames), followed = Shown(0);
        for (int i = 0; i < anew.Length; i++)
            Assert.True(Math.Abs(anew[i].R - followed[i].R) <= 3 && Math.Abs(anew[i].G - followed[i].G) <= 3 && Math.Abs(anew[i].B - followed[i].B) <= 3, $"{i % 320}, {i / 320}: {anew[i]} and {followed[i]}");
    }
}
