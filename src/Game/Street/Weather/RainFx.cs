/*
 * Shows rainfall with three sprite batches (falling streaks, sliding window drops, breathing
 * puddles), a tint on the street's ground and a looping sound. `Create` builds all of it once and
 * starts it. After that `Stop` and `FallAgain` switch the same node off and on, so nothing is
 * rebuilt for the next wet day. `Step` moves the streaks and redraws the other two batches from
 * the state kept in `drops` and `puddles`. `Create` is the way in, because it sets `streaks`,
 * which `Step` uses without a check.
 */
namespace Pennyway;

/// <summary>Rain before the shop: streaks, drops on the window, puddles, wet ground and its sound.</summary>
public sealed class RainFx : Component
{
    const int Streaks = 320;
    const int WindowDrops = 84;                                           // drops on the window
    const int Puddles = 7;
    const float FallSpeed = 9;                                            // metres a second
    const float Slant = 0.12f;                                            // metres sideways for each metre down
    const float FallHeight = 7;                                           // metres

    // where it falls, in metres along and before the front
    const float LeftX = -12;
    const float RightX = 18;
    const float NearZ = RollerShutter.HidesFromZ;
    const float FarZ = 7;

    const float RainVolume = 0.22f;
    const float FadeInSeconds = 2;
    const float FadeOutSeconds = 1.5f;
    /// <summary>
    /// Must stay longer than `FadeOutSeconds`: the node goes inactive 0.1 seconds after the fade
    /// has ended, so the sound isn't cut off.
    /// </summary>
    const float PutAwayAfter = 1.6f;                                      // seconds

    const float GlassFoot = 0.55f;                                        // metres up
    const float GlassMiddle = 1.6f;                                       // metres up
    const float GlassTop = 2.2f;                                          // metres up
    const float GlassZ = 0.03f;                                           // metres before the front

    static readonly (float Left, float Right)[] panes = [(-3.5f, -2.78f), (-1.12f, -0.3f)];   // beside the door

    static readonly Color streakColor = new(0.88f, 0.93f, 1);
    static readonly Color dropColor = new(0.74f, 0.88f, 1, 0.6f);
    static readonly Color puddleColor = new(0.55f, 0.62f, 0.76f, 0.55f);
    static readonly Color wetGround = new(0.74f, 0.78f, 0.88f);

    readonly (Vector3 At, float Size, float Speed)[] drops = new (Vector3, float, float)[WindowDrops];
    readonly (Vector3 At, Vector3 Along, Vector3 Across, float Beat)[] puddles = new (Vector3, Vector3, Vector3, float)[Puddles];
    readonly List<MeshRenderer> ground = [];
    Node streaks = null!;
    SpriteBatch? glass, pavement;
    AudioSource? sound;
    Tween? putAway;

    public static RainFx Create(Node parent, Camera? view, ShopCatalog catalog, AudioClip? clip)
    {
        var rain = new Node("Rain", parent).Add(new RainFx());
        rain.BuildStreaks(view);
        rain.glass = SpriteBatch.Create("Drops", rain.Node, FxSprites.DropShape, WindowDrops, 3);
        rain.pavement = SpriteBatch.Create("Puddles", rain.Node, catalog.Disc, Puddles, 1);
        rain.Scatter(catalog.Disc.IfAlive?.Size.X ?? 1);
        if (clip.Alive) rain.sound = rain.Node.Add(new AudioSource { Clip = clip, Loop = true, Volume = 0 });
        rain.FallAgain();
        return rain;
    }

    /// <summary>Whether it falls, and is not on its way out.</summary>
    public bool Falling { get; private set; }

    /// <summary>Lets the rain fall again that was put away.</summary>
    public void FallAgain()
    {
        Falling = true;
        // Without this, a `Stop` less than 1.6 seconds ago would still switch the node off in the
        // middle of the new rain.
        putAway?.Kill();
        Node.Active = true;
        Wet(wetGround);
        if (!sound.Alive) return;
        sound.StopTweens();
        // `Rain.Turn` also calls this while it already rains. A sound that still plays, even one
        // fading out, keeps its place and rises from its present volume; only a stopped one starts
        // from silence.
        if (!sound.Playing)
        {
            sound.Volume = 0;
            sound.Play();
        }
        sound.FadeTo(RainVolume, FadeInSeconds).With(Node);
    }

    public void Stop()
    {
        Falling = false;
        // `Rain.Turn` calls this again on each further dry day, when the rain is already put away
        // and there is nothing left to fade or dry.
        if (!Node.Active) return;
        Wet(null);
        if (sound.Alive)
        {
            sound.StopTweens();
            sound.FadeTo(0, FadeOutSeconds).With(Node);
        }
        putAway?.Kill();
        putAway = Tween.After(PutAwayAfter, () =>
        {
            if (sound.Alive) sound.Stop();
            Node.Active = false;
        }, Node).Real();
    }

    // The street is repeated as the shop grows, so its strips are looked up each time.
    void Wet(Color? tint)
    {
        // `Stop` passes null to take the wet colour off. Without a street nothing is tinted.
        if (World.Find(Names.Street) is not { } street) return;
        street.Gather(ground);
        foreach (var piece in ground) if (piece.Node.Parent!.Name.StartsWith(Names.Ground, StringComparison.Ordinal)) piece.Tint = tint;
        ground.Clear();
    }

    // All streaks are one still mesh that falls as a whole. It holds them twice, one fall apart: when the lower ones
    // have sunk into the ground, the upper ones are where those began.
    void BuildStreaks(Camera? view)
    {
        var sprite = new Sprite(Painted(), new(0, 0, 4, 32), new(0.5f), 32);
        var batch = SpriteBatch.Create("Streaks", Node, sprite, 2 * Streaks, 2)!;
        streaks = batch.Node;
        // Turns the streaks' width towards the camera's heading at the time of building; the mesh
        // isn't turned again later.
        var across = Vector3.Transform(Vector3.UnitX, Maths.Euler(0, view.Alive ? Maths.Yaw(view.Node.Forward) : 0, 0)) * 0.42f;
        var random = Dice.Free;
        for (int i = 0; i < Streaks; i++)
        {
            Vector3 at = new(random.Range(LeftX, RightX), random.Range(0, FallHeight), random.Range(NearZ, FarZ));
            // Leans by the same `Slant` that `Step` moves by, so that each streak falls along its
            // own length.
            var up = new Vector3(Slant, 1, 0) * random.Range(0.9f, 1.5f);
            var color = streakColor with { A = random.Range(0.6f, 0.95f) };
            batch.SetSprite(i, at, across, up, color);
            // One whole fall higher: 7 metres up and 0.12 * 7 = 0.84 metres sideways.
            batch.SetSprite(i + Streaks, at + new Vector3(Slant * FallHeight, FallHeight, 0), across, up, color);
        }
        batch.Apply();
    }

    // Soft at both ends, thinner at the sides.
    static Texture Painted()
    {
        var pixels = new Color32[4 * 32];
        for (int i = 0; i < pixels.Length; i++)
        {
            float side = i % 4 is 1 or 2 ? 1 : 0.4f;
            // `i / 4` is a whole row, 0 to 31, so the sine is 0 in the first and last row and
            // close to 1 in rows 15 and 16. The outer columns reach at most 255 * 0.4 = 102.
            pixels[i] = new(255, 255, 255, (byte)(255 * side * MathF.Max(0, MathF.Sin(i / 4 * MathF.PI / 31))));
        }
        return new(4, 32, pixels) { Name = "RainStreak" };
    }

    void Scatter(float disc)
    {
        var random = Dice.Free;
        // Starts above `GlassFoot`, spread over the whole pane. Sizes in metres are divided by the
        // sprite's width, which makes them scale factors.
        for (int i = 0; i < WindowDrops; i++)
            drops[i] = (OnGlass(i, 0.6f), random.Range(0.014f, 0.036f) / FxSprites.DropShape.Size.X, Slide());
        for (int i = 0; i < Puddles; i++)
        {
            float size = random.Range(0.5f, 1.1f) / disc;
            var (sin, cos) = MathF.SinCos(random.Range(0, MathF.Tau));
            Vector3 at = new(random.Range(-9f, 12f), 0.012f, random.Range(0.4f, 1.7f));
            var along = new Vector3(cos, 0, sin) * size;
            // At right angles to `along` on the ground and 0.6 as long, which makes the disc an
            // oval.
            var across = new Vector3(-sin, 0, cos) * (0.6f * size);
            puddles[i] = (at, along, across, random.Range(0.6f, 1.1f));
        }
    }

    static Vector3 OnGlass(int drop, float lowest)
    {
        // Chosen by index, so a drop that starts again stays on its pane: even ones on the left,
        // odd ones on the right.
        var (left, right) = panes[drop % panes.Length];
        return new(Dice.Free.Range(left, right), Dice.Free.Range(lowest, GlassTop), GlassZ);
    }

    static float Slide() => Dice.Free.Range(0.02f, 0.12f);                // metres a second

    protected override void Step()
    {
        if (sound.Alive) sound.Mute = !ShopSounds.On;
        // Runs from 0 to 7 metres and starts over about every 0.78 seconds. The jump back isn't
        // seen, because the upper copy has just reached the place where the lower one began.
        float fallen = Time.Now * FallSpeed % FallHeight;
        var (up, off) = Camera.Main is { } eye ? Snowfall.BeforeWindow(eye) : default;
        streaks.LocalPosition = new(-Slant * fallen, up - fallen, off);
        if (glass.Alive) RunDown();
        if (pavement.Alive) Ripple();
    }

    void RunDown()
    {
        for (int i = 0; i < WindowDrops; i++)
        {
            // By reference, so that the new height and speed stay in the array for the next frame.
            ref var drop = ref drops[i];
            drop.At.Y -= drop.Speed * Time.Delta;
            if (drop.At.Y < GlassFoot)
            {
                // Comes back in the upper part only, between 1.6 and 2.2 metres, and with a new
                // speed, so the drops don't fall into step.
                drop.At = OnGlass(i, GlassMiddle);
                drop.Speed = Slide();
            }
            glass!.SetSprite(i, drop.At, new(drop.Size, 0, 0), new(0, 1.45f * drop.Size, 0), dropColor);
        }
        glass!.Apply();
    }

    void Ripple()
    {
        for (int i = 0; i < Puddles; i++)
        {
            ref var puddle = ref puddles[i];
            // Swells from 1 to 1.06 and back in twice `Beat` seconds: a beat of 0.6 takes 1.2
            // seconds.
            float size = 1.03f - 0.03f * MathF.Cos(Time.Now * MathF.PI / puddle.Beat);
            pavement!.SetSprite(i, puddle.At, puddle.Along * size, puddle.Across * size, puddleColor);
        }
        pavement!.Apply();
    }
}
