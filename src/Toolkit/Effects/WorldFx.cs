/*
 * Plays small sprite effects at a point in the world. An effect method takes the current facing,
 * thins its count through FewerOnSlow, then draws random sizes and times for a sprite, spawns it
 * and queues its motion on a timeline from Steps. Simple motions are queued as eased moves, scales
 * and fades; curved ones go through Drive, whose callback computes the pose afresh from `share`,
 * the part of the life gone by. Bubbles and Droplets also queue calls that start PopDots and
 * Splash later on. When Spawn gives nothing the loop ends, and sprites already started are left to
 * play.
 */
using static System.MathF;
using static Pennyway.FxSprites;

namespace Pennyway;

/// <summary>Short-lived effects in the shop: each is one call that starts it and returns. Sizes are metres.
/// Here: groups of small sprites that pop in, fly, fall or rise, and fade.</summary>
public static partial class WorldFx
{
    public static readonly Color Coral = Palette.Coral;
    public static readonly Color Mint = Palette.Mint;
    public static readonly Color Mustard = Palette.Mustard;
    public static readonly Color Lilac = Palette.Lilac;
    public static readonly Color Cream = Palette.Cream;
    public static readonly Color Pink = new(0.97f, 0.62f, 0.72f);
    public static readonly Color Kraft = new(0.86f, 0.68f, 0.47f);
    public static readonly Color Leaf = new(0.45f, 0.78f, 0.42f);
    public static readonly Color Water = new(0.55f, 0.80f, 0.99f);
    public static readonly Color Gold = new(1.00f, 0.82f, 0.36f);

    /// <summary>
    /// Must stay below the colours it lists: static fields are initialised in the order they are
    /// written, so above them it would hold blank colours.
    /// </summary>
    static readonly Color[] ribbonColors = [Coral, Mint, Mustard, Lilac, Pink];
    /// <summary>
    /// Used by Bubbles when no tint is given. The alpha of 0.95 matches the one that Bubbles gives
    /// to a tint of the caller's.
    /// </summary>
    static readonly Color[] bubbleTints =
        [new(0.74f, 0.90f, 1.00f, 0.95f), new(0.86f, 0.80f, 1.00f, 0.95f), new(1.00f, 0.84f, 0.92f, 0.95f)];

    /// <summary>
    /// The world's up, for rising and falling. The local `up` in Twinkle and Paws is that of the
    /// facing instead and tilts with it.
    /// </summary>
    internal static readonly Vector3 Up = Vector3.UnitY;

    /// <summary>Small hearts that rise, before the signs over the same head and behind those over a nearer one.
    /// `paint`: that of the signs there, if not a sprite's usual one.</summary>
    public static void Hearts(Vector3 at, Sprite? heart, int count = 3, float size = 0.11f, bool unscaled = false, Material? paint = null)
    {
        const float towardsEye = 0.2f;                                    // metres
        var facing = Facing();
        // Steps back along the facing's own Z axis, so the hearts start 0.2 m nearer the eye than
        // the point asked for.
        at -= towardsEye * Vector3.Transform(Vector3.UnitZ, facing);
        count = FewerOnSlow(count);
        for (int i = 0; i < count; i++)
        {
            var start = at + new Vector3(Between(-0.08f, 0.08f), 0, Between(-0.04f, 0.04f));
            if (Spawn(heart, Color.White, start, facing, 0) is not { } one) return;
            one.Sign = one.Node;
            if (paint != null) one.Materials = [paint];
            float rise = Between(0.28f, 0.42f), life = Between(0.9f, 1.2f);
            // The wait staggers the hearts: the third starts 0.28 s after the first.
            var steps = Steps(one, unscaled).Wait(i * 0.14f);
            steps.Append(one.Node.ScaleTo(Unit(heart) * size * Between(0.8f, 1.15f), 0.22f).Ease(Ease.OutBack));
            // The rise and the sideways drift are separate moves, each bound to one axis, so they
            // can run together with different easing and neither overwrites the other.
            steps.Join(one.Node.MoveTo(start + Up * rise, life, Axis.Y).Ease(Ease.OutCubic));
            steps.Join(one.Node.MoveTo(start + new Vector3(Between(-0.06f, 0.06f), 0, 0), life, Axis.X).Ease(Ease.InOutSine));
            // Insert counts from the start of the timeline, wait included, so the wait is added
            // again. With i = 2 and life = 1 the fade runs from 0.88 s to 1.28 s and ends together
            // with the rise.
            steps.Insert(i * 0.14f + 0.6f * life, one.FadeTo(0, 0.4f * life));
        }
    }

    /// <summary>Copies of a sprite that fly out, always upwards, and fade.</summary>
    public static void Burst(Vector3 at, Sprite? sprite, Color color, int count, float speed, float size, float life,
        bool unscaled = false)
    {
        var facing = Facing();
        count = FewerOnSlow(count);
        for (int i = 0; i < count; i++)
        {
            float full = Unit(sprite) * size * Between(0.7f, 1.3f), seconds = Between(0.8f, 1.2f) * life;
            if (Spawn(sprite, color, at, facing, 0) is not { } one) return;
            one.Node.Scale = new(full * 0.5f);
            var way = AnyWay();
            // Abs turns downward directions up, and 0.25 lifts level ones: (1, 0, 0) becomes (1,
            // 0.25, 0), about 14 degrees above the horizon. As Y is at least 0.25, Normalize never
            // gets a zero vector.
            way = Vector3.Normalize(way with { Y = Abs(way.Y) * 0.8f + 0.25f });
            var steps = Steps(one, unscaled);
            steps.Append(one.Node.MoveTo(at + way * speed * Between(0.6f, 1.1f), seconds).Ease(Ease.OutCubic));
            steps.Join(one.Node.ScaleTo(full * 1.5f, seconds).Ease(Ease.OutCubic));
            steps.Join(Spin(one, Between(-90, 90), seconds));
            steps.Insert(0.45f * seconds, one.FadeTo(0, 0.55f * seconds));
        }
    }

    /// <summary>
    /// A random unit vector. Drawing the height evenly, and then an angle round the vertical axis,
    /// avoids the crowding at the poles that two random angles would give. A height of 0.6 gives a
    /// width of 0.8, so the length is 1.
    /// </summary>
    static Vector3 AnyWay()
    {
        // Max keeps rounding from handing Sqrt a negative number, which would give NaN.
        float height = Between(-1, 1), angle = Phase(), width = Sqrt(Max(0, 1 - height * height));
        return new(Cos(angle) * width, height, Sin(angle) * width);
    }

    /// <summary>A lamp that comes on: its light swells, and a few golden specks sink from it.</summary>
    public static void Bloom(Vector3 at)
    {
        var facing = Facing();
        // A glow that can't be spawned doesn't end the method; the specks are still tried.
        if (Spawn(GlowShape, Paler(Gold, 0.5f).With(0), at, facing, 0.5f, 7) is { } light)
        {
            var steps = Steps(light, unscaled: false);
            steps.Append(light.FadeTo(0.8f, 0.09f).Ease(Ease.OutQuad));
            steps.Join(light.Node.ScaleTo(2.4f, 0.7f).Ease(Ease.OutCubic));
            // Starts just after the 0.09 s fade-in, so two fades never compete for the alpha, and
            // ends at 0.7 s along with the swelling.
            steps.Insert(0.1f, light.FadeTo(0, 0.6f).Ease(Ease.InQuad));
        }
        int count = FewerOnSlow(5);
        for (int i = 0; i < count; i++)
        {
            var from = at + new Vector3(Between(-0.3f, 0.3f), Between(-0.15f, 0), Between(-0.15f, 0.1f));
            float size = Between(0.035f, 0.06f);
            float fall = Between(0.5f, 1.1f);
            float life = Between(1.4f, 2.2f);
            float sway = Between(-0.12f, 0.12f);
            float turns = Between(1, 2);
            if (Spawn(TwinkleShape, Paler(Gold, 0.35f), from, facing, 0, 7) is not { } one) return;
            var node = one.Node;
            Steps(one, unscaled: false).Wait(0.1f + 0.06f * i).Append(Drive(life, share =>
            {
                // The sway is a sine from zero, so a speck leaves `from` without a jump; 6.283 is
                // a full turn in radians, which makes `turns` the number of swings.
                node.LocalPosition = from + new Vector3(sway * Sin(turns * 6.283f * share), -fall * share, 0);
                node.Scale = new(size * Min(6 * share, 1) * Min((1 - share) * 3, 1) * (0.75f + 0.25f * Sin(20 * share + i)));
            }));
        }
    }

    /// <summary>
    /// Stars that pop up, turn and shrink away. The first sits exactly at `at` and is the largest;
    /// the others scatter round it in the plane of the facing, more above than below. A default
    /// colour becomes Mustard.
    /// </summary>
    public static void Twinkle(Vector3 at, Color color = default, int count = 3, float scale = 1, bool unscaled = false)
    {
        color = Or(color, Mustard);
        var pale = Color.Lerp(color, Color.White, 0.65f);
        var facing = Facing();
        Vector3 right = Vector3.Transform(Vector3.UnitX, facing);
        Vector3 up = Vector3.Transform(Vector3.UnitY, facing);
        count = FewerOnSlow(Math.Clamp(count, 1, 8));
        for (int i = 0; i < count; i++)
        {
            var place = i == 0 ? at : at + (right * Between(-1, 1) + up * Between(-0.5f, 1)) * scale * 0.1f;
            float size = i == 0 ? 0.12f : Between(0.06f, 0.09f);
            // The second, fifth and eighth stars take the pale tone.
            if (Spawn(TwinkleShape, i % 3 == 1 ? pale : color, place, facing * Roll(Between(-20, 20)), 0, 7) is not { } one) return;
            var steps = Steps(one, unscaled).Wait(i * 0.07f);
            steps.Append(one.Node.ScaleTo(size * scale, 0.16f).Ease(Ease.OutBack));
            steps.Join(Spin(one, dice.Value() < 0.5f ? 90 : -90, 0.5f).Ease(Ease.OutQuad));
            // Growth ends at 0.16 s, the star holds, then shrinks from 0.3 s to 0.5 s, when the
            // spin ends too. It vanishes by size, so no fade is needed.
            steps.Insert(i * 0.07f + 0.3f, one.Node.ScaleTo(0, 0.2f).Ease(Ease.InQuad));
        }
    }

    /// <summary>Soap bubbles that rise, sway and pop.</summary>
    public static void Bubbles(Vector3 at, int count = 4, float scale = 1, bool unscaled = false, Color tint = default)
    {
        var facing = Facing();
        var right = Vector3.Transform(Vector3.UnitX, facing);
        count = FewerOnSlow(Math.Clamp(count, 1, 8));
        for (int i = 0; i < count; i++)
        {
            // A tint with zero alpha, as the default has, means none was given, and the bubble
            // takes one of the three stock tints.
            var tone = tint.A > 0 ? Paler(tint, 0.45f).With(0.95f) : bubbleTints[(i + dice.Range(0, 3)) % 3];
            float size = Between(0.035f, 0.06f) * scale;
            float rise = Between(0.16f, 0.28f) * scale;
            float sway = Between(0.015f, 0.03f) * scale;
            float turns = Between(1.2f, 2), phase = Phase(), life = Between(0.55f, 0.75f);
            var start = at + right * Between(-0.06f, 0.06f) * scale + Up * Between(0, 0.03f) * scale;
            if (Spawn(BubbleShape, tone, start, facing, 0, 7) is not { } one) return;
            var node = one.Node;
            // The stagger starts over after four bubbles, so even the eighth waits only 0.18 s.
            var steps = Steps(one, unscaled).Wait(i % 4 * 0.06f);
            steps.Append(Drive(life, share =>
            {
                // Rises fast, then slows: at half its life a bubble has made 1 - 0.5 * 0.5 = 75%
                // of its rise.
                node.LocalPosition = start + Up * rise * (1 - (1 - share) * (1 - share))
                    + right * sway * Sin(phase + turns * share * 6.283f);
                // Full size is reached 0.12 s after the start, however long the life. The wobble
                // adds to the width what it takes from the height, up to 8%.
                float grown = size * Min(life * share / 0.12f, 1), wobble = 0.08f * Sin(18 * share + phase);
                node.Scale = new((1 + wobble) * grown, (1 - wobble) * grown, size);
            }));
            // Queued between the flight and the final swelling, so the dots appear as the bubble
            // bursts. The position is read when the call runs; read while queueing, it would be
            // the starting point.
            steps.Call(() => PopDots(node.LocalPosition, size, tone, unscaled));
            steps.Append(node.ScaleTo(size * 1.3f, 0.08f));
            steps.Join(one.FadeTo(0, 0.08f));
        }
    }

    // Dots that fly apart where a bubble was.
    static void PopDots(Vector3 at, float size, Color color, bool unscaled)
    {
        var facing = Facing();
        int count = SavesWork ? 2 : 3;
        for (int i = 0; i < count; i++)
        {
            // Dots are spread evenly round the circle, then shifted by at most 0.4 radians. Three
            // dots are about 2.09 apart, so at least 1.29 remains between neighbours.
            float angle = i * 6.283f / count + Between(-0.4f, 0.4f);
            var way = Vector3.Transform(new(Cos(angle), Sin(angle), 0), facing);
            // Alpha is set to 1 because the bubble's own tone is slightly transparent.
            if (Spawn(DotShape, color.With(1), at + way * size * 0.4f, facing, size * 0.24f, 7) is not { } one) return;
            var steps = Steps(one, unscaled);
            steps.Append(one.Node.MoveTo(at + way * size * 1.1f, 0.16f).Ease(Ease.OutQuad));
            steps.Join(one.Node.ScaleTo(0, 0.16f).Ease(Ease.InQuad));
        }
    }

    /// <summary>Leaves that hop up and flutter down.</summary>
    public static void Leaves(Vector3 at, Color color = default, int count = 5, float scale = 1, bool unscaled = false,
        Color accent = default)
    {
        color = Or(color, Leaf);
        var facing = Facing();
        var right = Vector3.Transform(Vector3.UnitX, facing);
        count = FewerOnSlow(Math.Clamp(count, 1, 10));
        for (int i = 0; i < count; i++)
        {
            var sunlit = i % 2 == 1 ? Color.White : new Color(0.98f, 0.9f, 0.4f);
            // An accent with any alpha colours the third, sixth and ninth leaves; the rest shift
            // up to a quarter towards white or yellow in turn.
            var tone = accent.A > 0 && i % 3 == 2 ? accent : Color.Lerp(color, sunlit, Between(0, 0.25f));
            float size = Between(0.045f, 0.07f) * scale;
            float spin = Between(0, 360);
            float phase = Phase();
            float zig = Between(0.05f, 0.08f) * scale;
            float pop = Between(0.08f, 0.14f) * scale;
            float fall = Between(0.26f, 0.38f) * scale;
            float life = Between(0.92f, 1.08f);
            float drift = Between(-0.04f, 0.04f) * scale;
            var start = at + right * Between(-0.08f, 0.08f) * scale + Up * Between(0, 0.05f) * scale;
            if (Spawn(LeafShape, tone.With(1), start, facing * Roll(spin), 0) is not { } one) return;
            var node = one.Node;
            var steps = Steps(one, unscaled).Wait(i * 0.01f);
            steps.Append(Drive(life, share =>
            {
                // Two pieces that meet at `pop`: a quarter sine up during the first 22%, then a
                // fall that gathers speed and ends `fall` below the start. With pop 0.1 and fall
                // 0.3, the height is 0.1 at share 0.22, about -0.06 at 0.61 and -0.3 at 1.
                float height = share < 0.22f ? pop * Sin(share / 0.22f * PI / 2) : pop - Pow((share - 0.22f) / 0.78f, 1.3f) * (pop + fall);
                float wave = Sin(2.6f * PI * share + phase), grown = size * Min(life * share / 0.12f, 1);
                // The zigzag is eased in over the first third. Without that, a leaf with a random
                // phase would jump sideways as it starts.
                node.LocalPosition = start + Up * height + right * (Min(3 * share, 1) * wave * zig + drift * share);
                node.LocalRotation = facing * Roll(45 * wave + spin);
                // Narrowing the width to between half and full makes a flat sprite seem to turn in
                // the air.
                node.Scale = new(grown * (0.5f + 0.5f * Abs(Cos(7 * share + phase))), grown, size);
            }));
            // May overlap the Drive above because that callback leaves the alpha alone.
            steps.Insert(i * 0.01f + 0.68f * life, one.FadeTo(0, 0.32f * life));
        }
    }

    /// <summary>Water that arcs out; the first drops splash where they land, `below` under the start.</summary>
    public static void Droplets(Vector3 at, Color color = default, int count = 5, float scale = 1, bool unscaled = false, float below = 0)
    {
        color = Or(color, Water);
        var facing = Facing();
        Axes(facing, out var right, out var depth);
        count = FewerOnSlow(Math.Clamp(count, 1, 10));
        for (int i = 0; i < count; i++)
        {
            var offset = (right * Between(-1, 1) + depth * Between(-0.4f, 0.4f)) * Between(0.08f, 0.2f) * scale;
            float height = Between(0.08f, 0.16f) * scale;
            float size = Between(0.03f, 0.045f) * scale;
            // A deeper landing gets more time: 1 m below adds 0.6 s.
            float life = Between(0.4f, 0.55f) + below * 0.6f;
            float across = Vector3.Dot(right, offset);
            var land = at + offset - Up * below;
            var tone = Color.Lerp(color, Color.White, Between(0, 0.25f)).With(1);
            if (Spawn(DropShape, tone, at, facing, 0) is not { } one) return;
            var node = one.Node;
            var steps = Steps(one, unscaled).Wait(i % 5 * 0.02f);
            steps.Append(Drive(life, share =>
            {
                // Size is set here and not at the spawn, so a drop stays hidden during its wait.
                node.Scale = new(size);
                // A straight line from start to landing plus an arc that is zero at both ends and
                // peaks at `height` when share is 0.5.
                node.LocalPosition = Vector3.Lerp(at, land, Math.Clamp(share, 0, 1)) + Up * 4 * height * share * (1 - share);
                // Turns the drop along its path. The second argument is the downward speed, the
                // negated slope of the height above, so a straight fall gives 0 degrees and, with
                // `below` at 0, the top of the arc gives 90 either way.
                node.LocalRotation = facing * Roll(Atan2(across, below - (1 - 2 * share) * 4 * height) * 180 / PI);
            }));
            // Runs after the flight and before the drop shrinks, so the ring opens at the moment
            // of landing.
            if (i <= 2) steps.Call(() => Splash(land, tone, scale, unscaled));
            steps.Append(node.ScaleTo(0, 0.08f));
        }
    }

    // A ring that spreads flat on the floor.
    static void Splash(Vector3 at, Color color, float scale, bool unscaled)
    {
        // Raised 4 mm so that the ring doesn't coincide with the floor and flicker against it.
        if (Spawn(RingShape, Paler(color, 0.3f).With(0.85f), at + Up * 0.004f, Flat, scale * 0.02f, 5) is not { } one) return;
        var steps = Steps(one, unscaled);
        steps.Append(one.Node.ScaleTo(Between(0.08f, 0.11f) * scale, 0.32f).Ease(Ease.OutCubic));
        steps.Join(one.FadeTo(0, 0.32f).Ease(Ease.InQuad));
    }

    /// <summary>Confetti that twirls down.</summary>
    public static void Ribbons(Vector3 at, int count = 10, float scale = 1, bool unscaled = false, float fall = 1)
    {
        var facing = Facing();
        Axes(facing, out var right, out var depth);
        count = FewerOnSlow(Math.Clamp(count, 1, 24));
        // A random first colour, then the list in order, so consecutive strips always differ.
        int first = dice.Range(0, ribbonColors.Length);
        for (int i = 0; i < count; i++)
        {
            var tone = ribbonColors[(first + i) % ribbonColors.Length];
            float length = Between(0.065f, 0.09f) * scale;
            float pop = Between(0.06f, 0.14f) * scale;
            float fallen = Between(0.32f, 0.48f) * scale * fall;
            float spin = Between(0, 360);
            float life = Between(0.95f, 1.1f);
            // Half turns over the whole life; the sign picks the direction of the twirl.
            float roll = Between(2.5f, 4.5f) * (dice.Value() < 0.5f ? 1 : -1);
            float phase = Phase();
            float sway = Between(0.03f, 0.06f) * scale;
            var start = at + (right * Between(-0.22f, 0.22f) + Up * Between(-0.03f, 0.06f) + depth * Between(-0.08f, 0.08f)) * scale;
            if (Spawn(StripShape, tone, start, facing * Roll(spin), 0) is not { } one) return;
            var node = one.Node;
            float wait = i % 6 * 0.01f;
            var steps = Steps(one, unscaled).Wait(wait);
            steps.Append(Drive(life, share =>
            {
                // Like the path of a leaf, but the fall is even: with pop 0.1 and fallen 0.4,
                // share 0.6 gives 0.1 - 0.5 * 0.5 = -0.15.
                float height = share < 0.2f ? pop * Sin(share / 0.2f * PI / 2) : pop - (share - 0.2f) / 0.8f * (pop + fallen);
                float wave = Sin(5 * share + phase);
                // How far the strip faces the viewer, from 1 to -1. A negative value shows the
                // back, which is drawn darker.
                float side = Cos(phase + roll * share * PI);
                float grown = length * Min(life * share / 0.1f, 1);
                float shade = side >= 0 ? 1 : 0.8f;
                node.LocalPosition = start + Up * height + right * wave * sway;
                node.LocalRotation = facing * Roll(25 * wave + 40 * roll * share + spin);
                // At least 15% of the height remains, so a strip seen edge-on doesn't vanish.
                node.Scale = new(grown, Max(Abs(side), 0.15f) * grown, length);
                // Shades from the fixed `tone`, so darkening doesn't build up, and passes on the
                // current alpha, since the fade queued below is changing it at the same time.
                one.Color = new(tone.R * shade, tone.G * shade, tone.B * shade, one.Alpha);
            }));
            steps.Insert(wait + 0.72f * life, one.FadeTo(0, 0.28f * life));
        }
    }

    /// <summary>Cold mist that spills out of a cooler.</summary>
    public static void Mist(Vector3 at, Sprite? puff, float width)
    {
        var facing = Facing();
        int count = FewerOnSlow(7);
        for (int i = 0; i < count; i++)
        {
            // From 0 to 1 across the width. A single puff goes to the middle, as the division
            // would be 0 / 0.
            float along = count == 1 ? 0.5f : i / (count - 1f);
            float full = Unit(puff) * Between(0.25f, 0.4f);
            float life = Between(1.4f, 2);
            // Laid out along the world's X axis and not the facing's, so the row stays with the
            // cooler wherever the viewer stands; the mist then spills towards -Z.
            var start = new Vector3(at.X + (along - 0.5f) * width, at.Y + Between(0.6f, 1.2f), at.Z - 0.02f);
            if (Spawn(puff, new(0.92f, 0.97f, 1, 0), start, facing, 0, 4) is not { } one) return;
            one.Node.Scale = new(full * 0.5f);
            var steps = Steps(one, unscaled: false).Wait(i * 0.04f);
            steps.Append(one.FadeTo(Between(0.35f, 0.5f), 0.25f));
            steps.Join(one.Node.ScaleTo(full * 1.6f, life).Ease(Ease.OutCubic));
            var spills = new Vector3(Between(-0.15f, 0.15f), -Between(0.4f, 0.7f), -Between(0.15f, 0.3f));
            steps.Join(one.Node.MoveTo(start + spills, life).Ease(Ease.OutSine));
            // Life is at least 1.4 s, so this begins 0.63 s or more after the wait, well clear of
            // the 0.25 s fade-in.
            steps.Insert(i * 0.04f + 0.45f * life, one.FadeTo(0, 0.55f * life));
        }
    }

    /// <summary>Curls of steam over something hot.</summary>
    public static void Steam(Vector3 at, float scale = 1, bool unscaled = false)
    {
        var facing = Facing();
        var right = Vector3.Transform(Vector3.UnitX, facing);
        int count = FewerOnSlow(3);
        for (int i = 0; i < count; i++)
        {
            float size = Between(0.08f, 0.1f) * scale;
            float rise = Between(0.16f, 0.22f) * scale;
            float life = Between(0.85f, 0.95f);
            float phase = Phase();
            // Centres the row on `at`: three curls stand at -0.04, 0 and 0.04 times the scale.
            var start = at + right * (i - (count - 1) / 2f) * 0.04f * scale;
            // Leaves only this loop, so the puffs below are still tried.
            if (Spawn(WispShape, Cream.With(0), start, facing, 0) is not { } one) break;
            one.FlipX = i % 2 == 1;
            var node = one.Node;
            Steps(one, unscaled).Wait(i * 0.12f).Append(Drive(life, share =>
            {
                node.LocalPosition = start + Up * rise * share + right * 0.015f * scale * Sin(6 * share + phase);
                node.Scale = new(size * (0.55f + 0.7f * Math.Clamp(share, 0, 1)));
                node.LocalRotation = facing * Roll(10 * Sin(5 * share + phase));
                // Fades in over the first quarter, holds at 0.75 and fades out over the last 40%:
                // share 0.8 gives 0.375.
                one.Alpha = Min(4 * share, 1) * 0.75f * Min((1 - share) / 0.4f, 1);
            }));
        }
        var puff = Drawn?.Puff;
        count = FewerOnSlow(2);
        for (int i = 0; i < count; i++)
        {
            var start = at + right * (i - 0.5f) * 0.05f * scale;
            if (Spawn(puff, Cream.With(0.55f), start, facing, 0.05f * scale, 5) is not { } one) return;
            float wait = i * 0.1f + 0.18f;
            var steps = Steps(one, unscaled).Wait(wait);
            steps.Append(one.Node.MoveTo(start + Up * 0.12f * scale, 0.8f).Ease(Ease.OutSine));
            steps.Join(one.Node.ScaleTo(Unit(puff) * 0.11f * scale, 0.8f).Ease(Ease.OutCubic));
            steps.Insert(wait + 0.24f, one.FadeTo(0, 0.56f));
        }
    }

    /// <summary>
    /// Puffs that leave a pipe along `away`, climb a little, grow and fade.
    /// </summary>
    public static void Exhaust(Vector3 pipe, Vector3 away, float scale = 1, bool unscaled = false)
    {
        var puff = Drawn?.Puff;
        var facing = Facing();
        // With hardly any direction given, `way` is zero and the puffs only rise; normalising a
        // zero vector would give NaN.
        var way = away.Length() > 1e-5f ? Vector3.Normalize(away) : default;
        int count = FewerOnSlow(4);
        for (int i = 0; i < count; i++)
        {
            float life = Between(0.7f, 0.9f), size = Between(0.08f, 0.11f) * scale;
            if (Spawn(puff, new(0.90f, 0.88f, 0.86f, 0.75f), pipe, facing * Roll(Between(0, 360)), size, 5) is not { } one) return;
            var steps = Steps(one, unscaled).Wait(i * 0.07f);
            var drifts = pipe + way * Between(0.2f, 0.4f) * scale + Up * Between(0.08f, 0.18f) * scale;
            steps.Append(one.Node.MoveTo(drifts, life).Ease(Ease.OutCubic));
            steps.Join(one.Node.ScaleTo(Unit(puff) * size * 2.2f, life).Ease(Ease.OutCubic));
            steps.Insert(i * 0.07f + 0.3f * life, one.FadeTo(0, 0.7f * life));
        }
    }

    /// <summary>A row of paw prints, then hearts.</summary>
    public static void Paws(Vector3 at, int count = 3, Color color = default, float scale = 1, bool unscaled = false)
    {
        color = Or(color, Pink);
        var facing = Facing();
        Vector3 right = Vector3.Transform(Vector3.UnitX, facing);
        Vector3 up = Vector3.Transform(Vector3.UnitY, facing);
        count = Math.Clamp(count, 1, 5);
        // Hearts follow the count asked for, half of it rounded up, and not the thinned prints: 1,
        // 3 and 5 prints ask for 1, 2 and 3 hearts.
        int prints = FewerOnSlow(count), hearts = FewerOnSlow(Math.Max((count + 1) / 2, 1));
        float side = dice.Value() < 0.5f ? 1 : -1;
        for (int i = 0; i < prints; i++)
        {
            float foot = i % 2 == 1 ? 1 : -1;
            // `side` sets whether the trail climbs to the right or the left, and `foot` shifts
            // prints to alternate sides of it. Three prints with side 1 lie at -0.072, 0.012 and
            // 0.048 across.
            var place = at + (right * (side * (i - (prints - 1) / 2f) * 0.06f + foot * 0.012f) + up * (i * 0.035f - 0.02f)) * scale;
            if (Spawn(PawShape, color, place, facing * Roll(8 * foot - 18 * side), 0, 7) is not { } one) break;
            var steps = Steps(one, unscaled).Wait(i * 0.12f);
            steps.Append(one.Node.ScaleTo(0.06f * scale, 0.16f).Ease(Ease.OutBack));
            // Holds the print at full size for 0.25 s before it fades and shrinks.
            steps.Wait(0.25f);
            steps.Append(one.FadeTo(0, 0.25f));
            steps.Join(one.Node.ScaleTo(0.048f * scale, 0.25f));
        }
        for (int i = 0; i < hearts; i++)
        {
            var start = at + right * Between(-0.05f, 0.05f) * scale + Up * 0.06f * scale;
            float size = Between(0.045f, 0.06f) * scale;
            float rise = Between(0.12f, 0.18f) * scale;
            float phase = Phase();
            float wait = i * 0.16f + 0.12f;
            if (Spawn(HeartShape, i % 2 == 1 ? Pink : Color.Lerp(Pink, Coral, 0.35f), start, facing, 0, 7) is not { } one) return;
            var node = one.Node;
            var steps = Steps(one, unscaled).Wait(wait);
            steps.Append(Drive(0.7f, share =>
            {
                float wave = Sin(7 * share + phase);
                node.LocalPosition = start + Up * rise * (1 - (1 - share) * (1 - share)) + right * wave * 0.02f * scale;
                // The pop is computed by hand because this callback sets the scale throughout.
                // Dividing by 0.2 brings the ease to its end just as the constant size takes over.
                node.Scale = new(share < 0.2f ? size * EaseOutBack(share / 0.2f) : size);
                node.LocalRotation = facing * Roll(12 * wave);
            }));
            // 0.42 + 0.28 = 0.7, so the fade ends with the flight.
            steps.Insert(wait + 0.42f, one.FadeTo(0, 0.28f));
        }
    }
}
