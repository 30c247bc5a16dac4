/*
 * Plays the world effects without a real screen and checks their reach, number, end and reuse of
 * sprites. Begin sets up the host and the pictures that effects draw with, so it comes before any
 * effect. The effects table feeds one theory that watches each entry through its life; the other
 * tests go to FxSprites, the pool beneath the effects. Lite and Time.Scale are static, so the
 * tests that change them set them back.
 */
namespace Pennyway.Tests.InToolkit;

public class WorldFxTests
{
    /// <summary>
    /// Counts the active children of the pool's root; idle sprites do not show up, and before the
    /// root exists the answer is 0.
    /// </summary>
    static int Live => World.Find("WorldFx") is { } root ? root.Children.Count(child => child.Active) : 0;

    static readonly Sprite coin = new(new Texture(64, 64), new(0, 0, 64, 64), new(0.5f), 64);

    public static TheoryData<string> Names => [.. effects.Keys];

    static readonly Dictionary<string, Action<Vector3>> effects = new()
    {
        ["hearts"] = at => WorldFx.Hearts(at, FxSprites.HeartShape, 5),
        ["burst"] = at => WorldFx.Burst(at, coin, WorldFx.Coral, 6, 0.3f, 0.1f, 0.8f),
        ["twinkle"] = at => WorldFx.Twinkle(at, count: 20),
        ["bubbles"] = at => WorldFx.Bubbles(at),
        ["leaves"] = at => WorldFx.Leaves(at, accent: WorldFx.Coral),
        ["droplets"] = at => WorldFx.Droplets(at, below: 0.5f),
        ["ribbons"] = at => WorldFx.Ribbons(at, 40),
        ["mist"] = at => WorldFx.Mist(at, coin, 1),
        ["steam"] = at => WorldFx.Steam(at),
        ["exhaust"] = at => WorldFx.Exhaust(at, default),
        ["paws"] = at => WorldFx.Paws(at, 5),
        ["coin"] = at => CoinFx.Pop(at),
        ["coins"] = at => CoinFx.Fountain(at, 12),
        ["bonk"] = at => WorldFx.Bonk(at),
        ["dust"] = at => WorldFx.DustShine(at, 1.9f, 1.7f),
        ["glow"] = at => WorldFx.GlowRing(at),
        ["stamp"] = at => WorldFx.StampPop(at),
        ["scent"] = at => WorldFx.Scent(at, WorldFx.Pink),
        ["words"] = at => WorldFx.Float("+2", at, WorldFx.Gold),
    };

    [Theory, MemberData(nameof(Names))]
    public void Every_effect_plays_near_its_place_and_leaves_nothing_behind(string name)
    {
        using var host = Begin();
        // Far from the origin on purpose: anything left at zero would be some 40 units away and
        // break the limit of 2.2.
        var at = new Vector3(40, 1, 7);
        effects[name](at);
        List<Renderer> shown = [];
        float farthest = 0;
        int most = 0;
        // 150 steps of a thirtieth are 5 seconds. The list is refilled after each step, so at the
        // end it tells what is still drawn.
        for (int i = 0; i < 150; i++)
        {
            host.Step(1 / 30.0);
            shown.Clear();
            World.Gather(shown, inactive: false);
            most = Math.Max(most, shown.Count);
            foreach (var renderer in shown) farthest = MathF.Max(farthest, Vector3.Distance(renderer.Node.Position, at));
        }
        // The lower bound matters too: an effect that showed nothing would pass the other checks.
        Assert.InRange(most, 1, 40);
        Assert.InRange(farthest, 0, 2.2f);
        Assert.Empty(shown);
    }

    [Theory]                                                              // over white hair and over black
    [InlineData("F2B340"), InlineData("2E8B57"), InlineData("9E85DB"), InlineData("8C99BF"), InlineData("FFFFFF"), InlineData("000000")]
    public void Floating_words_stand_out_from_their_own_edge(string color)
    {
        using var host = Begin();
        WorldFx.Float("+2", default, Color.Hex(color));
        var words = World.First<WorldText>()!;
        // Ink of light 1 needs an edge of at most 0.6, ink of light 0 one of at least 0.4. The
        // weights add up to 1, so the difference cannot pass 1.
        Assert.InRange(MathF.Abs(Light(words.Color) - Light(words.Style!.Outline)), 0.4f, 1);

        static float Light(Color ink) => 0.3f * ink.R + 0.59f * ink.G + 0.11f * ink.B;
    }

    [Fact]
    public void Enough_is_enough_and_sprites_are_used_again()
    {
        using var host = Begin();
        // One more than the 180 that may be out at a time, so the last request comes back null.
        // Give has to bear that null in the loop below.
        SpriteRenderer?[] taken = [.. Enumerable.Range(0, 181).Select(_ => FxSprites.TakeSprite(coin, Color.White))];
        Assert.Null(taken[180]);
        foreach (var one in taken) FxSprites.Give(one);
        // Of the 180 returned, 96 are kept for later and the other 84 are let go.
        Assert.Equal(96, FxSprites.IdleCount);
        host.Step(0.1);
        Assert.Contains(FxSprites.TakeSprite(coin, Color.White), taken);
        // Taking one left 95 idle; trimming to 16 removes 79, and that is the number returned.
        Assert.Equal(79, FxSprites.TrimIdle(16));
        Assert.Null(FxSprites.TakeSprite(null, Color.White));
    }

    [Fact]
    public void A_weak_machine_gets_half_the_particles_rounded_up()
    {
        using var host = Begin();
        FrameBudget.Lite = true;
        Assert.Equal([0, 1, 1, 2, 4, 5], new[] { 0, 1, 2, 3, 7, 10 }.Select(FxSprites.FewerOnSlow));
        WorldFx.Twinkle(default, count: 8);
        Assert.Equal(4, Live);
        FrameBudget.Lite = false;
    }

    [Fact]
    public void Effects_that_start_while_the_shop_stands_still_play_all_the_same()
    {
        using var host = Begin();
        Time.Scale = 0;
        WorldFx.Twinkle(default);
        // Two seconds of host time while the scaled clock stands. Effects that ran on scaled time
        // would still be there.
        for (int i = 0; i < 40; i++) host.Step(0.05);
        Assert.Equal(0, Live);
        Time.Scale = 1;
    }

    [Fact]
    public void A_new_scene_gets_a_new_pool()
    {
        using var host = Begin();
        FxSprites.Give(FxSprites.TakeSprite(coin, Color.White));
        World.Find("WorldFx")!.DestroyNow();
        // The idle sprite died with its root. The pool must notice and make a new one instead of
        // handing out the dead one.
        Assert.True(FxSprites.TakeSprite(coin, Color.White).Alive);
        Assert.Equal(0, FxSprites.IdleCount);
    }

    [Fact]
    public void Empty_pixels_are_white_so_that_edges_do_not_fray_dark()
    {
        var pixels = FxSprites.Pixels((x, y) => new(0, 0, 0, x > 0.9f ? 1 : 0));
        // Filtering blends neighbouring pixels, so the color of a fully transparent one still
        // shows at the edge.
        Assert.All(pixels, pixel => Assert.True(pixel is { A: 0, R: 255 } or { A: 255, R: 0 }));
    }

    [Fact]
    public void Places_on_the_screen_keep_an_effects_size_and_find_the_floor()
    {
        using var host = Begin();
        // Looks straight down from 7.1, so the middle of the picture is a vertical line and the
        // results can be reckoned by height alone.
        var above = new Node("Camera") { Position = new(0, 7.1f, 0), Rotation = Maths.Look(-Vector3.UnitY, Vector3.UnitZ) };
        var camera = above.Add(new Camera { Fov = 36, Near = 0.1f, IsMain = true });
        Assert.True(FxSprites.InView(camera, 0.5f, 0.5f, 6.5f, 1.8f, out var at, out float scale));
        // Depth counts from the near plane: 7.1 - 0.1 - 6.5 = 0.5.
        Assert.Equal((1.8f, 0.5f), (MathF.Round(scale, 3), MathF.Round(at.Y, 3)));
        // The near plane is at 7.0 and the reach is 14, so a floor just above -7 is found and one
        // just below is not. The floor at 8 lies behind the camera.
        Assert.True(FxSprites.OnFloor(camera, 0.5f, 0.5f, -6.99f, out _));
        Assert.False(FxSprites.OnFloor(camera, 0.5f, 0.5f, -7.01f, out _));
        Assert.False(FxSprites.OnFloor(camera, 0.5f, 0.5f, 8, out _));
    }

    static HeadlessHost Begin()
    {
        var host = new HeadlessHost();
        // One coin stands in for all four pictures, as the tests look at places and counts only.
        Assets.Add("EffectPictures", static () => new EffectPictures(coin, coin, coin, coin));
        Screen.Quality = 2;
        return host;
    }
}
