/*
 * Plays effects made of several sprites or texts at once. Most methods work the same way: they
 * read the camera's rotation with Facing, borrow sprites from the pool through Spawn, and give
 * each one a sequence from Steps, which returns it to the pool when it ends. Spawn yields null
 * when the place is far outside the view or enough sprites are showing, and the effect then goes
 * on with fewer pieces or stops. Scent, Float and Cheer build nodes of their own instead and
 * destroy them at the end. Many motions are formulas of `share`, which runs from 0 to 1 over a
 * life.
 */
using static System.MathF;
using static Pennyway.FxSprites;

namespace Pennyway;

// Larger effects of several kinds of sprites: stamps, glows, scents and floating texts.
static partial class WorldFx
{
    /// <summary>
    /// Must stay at 2 or more, since ScentLine divides by one less than this to spread the points
    /// from foot to top.
    /// </summary>
    const int ScentPoints = 12;
    static readonly TextStyle paleEdge = new(new Color32(255, 250, 240, 255), 0.36f, Shadow: false);
    static readonly TextStyle darkEdge = new(Palette.Ink, 0.36f, Shadow: false);
    /// <summary>
    /// Shared by all floating words; OnTop is what keeps them readable behind furniture.
    /// </summary>
    static readonly Material inFront = new("Float", Look.Sprite) { OnTop = true };
    /// <summary>
    /// Made by Scent on first use and again whenever it is no longer alive, so ScentLine may only
    /// be called from there.
    /// </summary>
    static Material? line;

    /// <summary>
    /// Stricter than FarAside: the margin lies inside the picture here, so a place at 0.02 of the
    /// width counts as unseen, while FarAside would still accept it.
    /// </summary>
    internal static bool InSight(Camera? view, Vector3 place)
    {
        const float edge = 0.03f;
        return view.Alive && view.ToView(place) is { Z: > 0, X: > edge and < 1 - edge, Y: > edge and < 1 - edge };
    }

    /// <summary>Foam that shoots up against something and splashes to all sides.</summary>
    public static void Foam(Vector3 from, Vector3 against, float seconds, bool unscaled = false)
    {
        // The drop flies from `from` to `against` in the first 22% of its life and splashes in the
        // remaining 78%.
        const float hitShare = 0.22f;                                     // of its life
        var facing = Facing();
        Axes(facing, out var right, out _);
        int count = FewerOnSlow(40);
        for (int i = 0; i < count; i++)
        {
            float size = Between(0.08f, 0.16f);
            float aside = Between(-1, 1);
            float life = Between(0.45f, 0.65f);
            float height = Between(0.05f, 0.34f);
            float fall = Between(0.2f, 0.5f);
            // Size 0 hides a drop until its turn comes. All drops start from the same place, so
            // once one is refused there is no use in trying the rest.
            if (Spawn(DotShape, Color.Lerp(Color.White, Water, Between(0, 0.25f)), from, facing, 0, 7) is not { } one) return;
            var node = one.Node;
            // Spreads the starts evenly over `seconds`: with 40 drops in one second, one leaves
            // every 0.025 s.
            var steps = Steps(one, unscaled).Wait(seconds * i / count);
            steps.Append(Drive(life, share =>
            {
                // `up` reaches 1 at the hit and stays there; only then does `away` leave 0. At
                // share 0.61 it is 0.39 / 0.78 = 0.5.
                float up = Min(share / hitShare, 1), away = Max(share - hitShare, 0) / (1 - hitShare);
                var across = right * aside * (0.03f * up + 0.5f * away * (1.4f - 0.4f * away));
                // A parabola that peaks near `height`, less a growing drop, so that the drop ends
                // `fall` metres below the point it hit. Halfway through the splash it stands at
                // height - fall / 4.
                var rise = 4 * height * away * (1 - away) - fall * away * away;
                node.LocalPosition = Vector3.Lerp(from, against, up) + across + Up * rise;
                // Grows from half to full size until the hit and shrinks to nothing in the last
                // third. Painted shapes are one metre wide, so the scale is the size in metres.
                node.Scale = new(size * (0.5f + 0.5f * up) * Min((1 - share) * 3, 1));
            }));
        }
    }

    /// <summary>Pieces of something crisp that fly out of its bag.</summary>
    public static void Crisps(Vector3 from, Color color, int count, bool unscaled = false)
    {
        var facing = Facing();
        Axes(facing, out var right, out _);
        // Reduced before the loop, because the fan below is laid out by the final count. A count
        // of zero makes no pieces and never reaches the division.
        count = FewerOnSlow(count);
        for (int i = 0; i < count; i++)
        {
            float size = Between(0.1f, 0.15f);
            // An even fan with a little disorder: four pieces aim at -0.75, -0.25, 0.25 and 0.75,
            // each shifted by up to 0.15.
            float aside = (i + 0.5f) / count * 2 - 1 + Between(-0.15f, 0.15f);
            float life = Between(0.75f, 0.95f);
            float height = Between(0.3f, 0.5f);
            float spin = Between(-500, 500);
            float start = Between(0, 360);
            if (Spawn(CrispShape, color, from, facing, 0, 7) is not { } one) return;
            var node = one.Node;
            Steps(one, unscaled).Append(Drive(life, share =>
            {
                node.LocalPosition = from + right * aside * 0.42f * share + Up * (4 * height * share * (1 - share) - 0.3f * share * share);
                node.LocalRotation = facing * Roll(start + spin * share);
                // Squeezing the height between 0.45 and 1 makes a flat sprite seem to tumble.
                // `start` only shifts the phase here, so that the pieces don't tumble in step. The
                // last factors grow it in the first eighth and shrink it in the last sixth.
                node.Scale = new Vector3(1, 0.45f + 0.55f * Abs(Cos(5 * share + start)), 1)
                    * (size * Min(8 * share, 1) * Min((1 - share) * 6, 1));
            }));
        }
    }

    /// <summary>Sunbeams that turn behind something worth showing.</summary>
    public static void Rays(Vector3 behind, float size, float seconds, bool unscaled = false)
    {
        var facing = Facing();
        if (Spawn(RaysShape, new(1, 0.96f, 0.66f), behind, facing, 0, 4) is not { } rays) return;
        var node = rays.Node;
        Steps(rays, unscaled).Append(Drive(seconds, share =>
        {
            node.Scale = new(size * Swell(share));
            node.LocalRotation = facing * Roll(60 * share);
        }));
    }

    /// <summary>
    /// Size over a life: springs from 0 past 1 in the first fifth, breathes by 5% around 1, then
    /// shrinks evenly to 0 over the last 15%. At 0.94 it is 0.06 / 0.15 = 0.4.
    /// </summary>
    static float Swell(float share)
    {
        if (share < 0.2f) return EaseOutBack(share / 0.2f);
        return share > 0.85f ? (1 - share) / 0.15f : 1 + 0.05f * Sin(30 * share);
    }

    /// <summary>A ring, a comic star and small stars around a head.</summary>
    public static void Bonk(Vector3 head, float scale = 1, bool unscaled = false)
    {
        var facing = Facing();
        Axes(facing, out var right, out var depth);
        var at = head + Up * 0.1f * scale + right * 0.05f * scale;
        Wave(at, facing, 0.05f * scale, 0.34f * scale, 0.32f, unscaled);

        var (picture, color) = StarPicture();
        // A drawn star may have any width, so Unit converts the wanted 0.15 m into a scale: a
        // picture 2 m wide gets 0.075.
        float full = 0.15f * scale * Unit(picture);
        // If this star is refused, the small ones below are still tried.
        if (Spawn(picture, color, at, facing * Roll(-25), 0, 7) is { } comic)
        {
            var steps = Steps(comic, unscaled);
            // Shoots up stretched in 0.1 s, settles to its true shape by 0.26 s, and shrinks away
            // from 0.52 to 0.7 s. The spin of 25 degrees undoes the tilt it was spawned with, so
            // it ends level.
            steps.Append(comic.Node.ScaleTo(new Vector3(1.35f, 1.15f, 1) * full, 0.1f).Ease(Ease.OutQuad));
            steps.Join(Spin(comic, 25, 0.3f).Ease(Ease.OutBack));
            steps.Insert(0.1f, comic.Node.ScaleTo(full, 0.16f).Ease(Ease.OutBack));
            steps.Insert(0.52f, comic.Node.ScaleTo(0, 0.18f).Ease(Ease.InBack));
        }

        var middle = head + Up * 0.04f * scale;
        float radius = 0.14f * scale, size = 0.045f * scale;
        int count = FewerOnSlow(3);
        for (int i = 0; i < count; i++)
        {
            var tone = i switch { 0 => Mustard, 1 => Cream, _ => Color.Lerp(Mustard, Coral, 0.4f) };
            // Spaces the stars evenly on the circle by the count really made: 120 degrees apart
            // for three, 180 for two on a slow machine.
            float start = i * 6.283f / count;
            if (Spawn(StarShape, tone, middle, facing, 0, 7) is not { } one) return;
            var node = one.Node;
            Steps(one, unscaled).Append(Drive(0.95f, share =>
            {
                // One and a quarter turns around the head. Both axes lie level, with the depth
                // shortened to 0.8, and the star bobs up and down twice in each turn.
                float angle = 1.25f * 6.283f * share + start;
                var (aside, away) = (right * Cos(angle) * radius, depth * Sin(angle) * radius * 0.8f);
                node.LocalPosition = middle + aside + away + Up * Sin(2 * angle) * 0.015f * scale;
                node.Scale = new(size * ComeAndGo(share));
                node.LocalRotation = facing * Roll(200 * share);
            }));
        }
    }

    /// <summary>
    /// Pops up in the first 12%, holds full size and shrinks evenly over the last quarter: at 0.875
    /// it is 0.5.
    /// </summary>
    static float ComeAndGo(float share)
    {
        if (share < 0.12f) return EaseOutBack(share / 0.12f);
        return share > 0.75f ? (1 - share) * 4 : 1;
    }

    /// <summary>Dust along the foot of a new unit, a sweep of light across it and a sparkle in its corner.</summary>
    public static void DustShine(Vector3 foot, float width, float height, bool shine = true, float scale = 1, bool unscaled = false)
    {
        var facing = Facing();
        Vector3 right = Vector3.Transform(Vector3.UnitX, facing);
        Vector3 forward = Vector3.Transform(Vector3.UnitZ, facing);
        // Keeps a very narrow unit from squeezing the dust and the sweep into a single spot.
        width = Max(width, 0.2f);
        Dust(foot, width, scale, unscaled, facing, right, forward);
        if (!shine) return;

        var kit = Drawn?.Glint;
        var picture = kit.IfAlive ?? BeamShape;
        float length = Max(0.85f * height, 0.3f);
        float thick = Math.Clamp(0.12f * width, 0.1f, 0.22f) * scale;
        float peak = kit.Alive ? 1 : 0.85f;
        var middle = foot + Up * height / 2 - forward * 0.12f * scale;
        // The second streak is less than half as wide and starts 0.08 s later, so it trails the
        // first.
        for (int i = 0; i < 2; i++)
        {
            float wait = i == 0 ? 0.12f : 0.2f, wide = i == 0 ? thick : 0.45f * thick;
            var start = middle - right * width / 2;
            // The drawn glint is long along its X axis and the painted beam along its Y axis; 70
            // and -20 degrees therefore give both the same slant. Zero alpha hides the streak
            // while it waits.
            if (Spawn(picture, Color.White.With(0), start, facing * Roll(kit.Alive ? 70 : -20), 0, 7) is not { } streak) break;
            // Replaces the zero scale from Spawn. The drawn picture is divided by its own width
            // and height, which Unit could not do, as it knows only the width.
            streak.Node.Scale = kit.Alive
                ? new(length / Max(kit.Size.X, 0.001f), wide / Max(kit.Size.Y, 0.001f), 1)
                : new(wide * 1.6f, length, 1);
            var steps = Steps(streak, unscaled).Wait(wait);
            steps.Append(streak.Node.MoveTo(middle + right * width / 2, 0.42f).Ease(Ease.InOutSine));
            steps.Join(streak.FadeTo(peak, 0.126f));
            // Insert counts from the start of the sequence, so the wait has to be added. The fade
            // ends at 0.273 + 0.147 = 0.42 s into the sweep, just as the streak arrives.
            steps.Insert(wait + 0.273f, streak.FadeTo(0, 0.147f));
        }
        var corner = foot + right * 0.42f * width + Up * 0.92f * height - forward * 0.12f * scale;
        var later = Tween.After(0.5f, () => Twinkle(corner, Cream, 2, scale, unscaled), Root);
        // This delay does not come from Steps, so it must be put on real time by itself, or the
        // sparkle would hang while the shop stands still.
        if (Clock(unscaled)) later.Real();
    }

    static void Dust(Vector3 foot, float width, float scale, bool unscaled, Quaternion facing, Vector3 right, Vector3 forward)
    {
        var puff = Drawn?.Puff.IfAlive ?? DotShape;
        // A width of 1 m gives six puffs, or three on a slow machine; the limits keep it between 4
        // and 9 before halving.
        int count = FewerOnSlow(Math.Clamp(Maths.Round(4 * width) + 2, 4, 9));
        for (int i = 0; i < count; i++)
        {
            // Spreads the puffs from edge to edge: six over 1 m stand 0.2 m apart, from -0.5 to
            // 0.5. A single puff goes to the middle, where the division would otherwise be by
            // zero.
            float x = width * ((count == 1 ? 0.5f : i / (count - 1f)) - 0.5f);
            float size = Between(0.12f, 0.18f) * scale;
            float life = Between(0.5f, 0.65f);
            // Puffs drift outwards from the middle. One at the very middle has no side of its own
            // and gets a random drift.
            float side = Abs(x) < 0.01f ? Between(-1, 1) : Sign(x);
            var start = foot + right * x + Up * 0.03f * scale - forward * 0.05f * scale;
            if (Spawn(puff, Paler(Kraft, 0.3f).With(0.85f), start, facing * Roll(Between(0, 360)), size * 0.6f) is not { } one) return;
            var steps = Steps(one, unscaled);
            var lands = start + right * side * Between(0.06f, 0.14f) * scale + Up * Between(0.04f, 0.1f) * scale;
            steps.Append(one.Node.MoveTo(lands, life).Ease(Ease.OutCubic));
            // Spawn applies Unit by itself but ScaleTo does not, so it is repeated here; without
            // it a drawn puff would grow to a wrong size.
            steps.Join(one.Node.ScaleTo(Unit(puff) * size * 1.5f, life).Ease(Ease.OutCubic));
            steps.Insert(0.35f * life, one.FadeTo(0, 0.65f * life));
        }
    }

    /// <summary>A glow, two rings and rising light at someone's feet.</summary>
    public static void GlowRing(Vector3 feet, Color color = default, float scale = 1, bool unscaled = false)
    {
        // The default colour has no alpha, which Or takes as none given.
        color = Or(color, Gold);
        var light = Paler(color, 0.35f);
        if (Spawn(DotShape, light.With(0), feet + Up * 0.015f, Flat, 0.6f * scale, 4) is { } glow)
        {
            var steps = Steps(glow, unscaled);
            steps.Append(glow.FadeTo(0.45f, 0.15f));
            steps.Join(glow.Node.ScaleTo(0.85f * scale, 0.8f).Ease(Ease.OutCubic));
            steps.Insert(0.4f, glow.FadeTo(0, 0.45f));
        }
        for (int i = 0; i < 2; i++)
        {
            // Each ring lies 3 mm above the layer below it, the glow being lowest, so that the
            // flat sprites do not share one plane.
            var (tone, at) = ((i == 0 ? color : light).With(0.95f), feet + Up * (0.015f + 0.003f * (i + 1)));
            if (Spawn(RingShape, tone, at, Flat, 0.12f * scale, 5) is not { } ring) break;
            var steps = Steps(ring, unscaled).Wait(i * 0.16f);
            steps.Append(ring.Node.ScaleTo((i == 0 ? 1 : 0.75f) * scale, 0.65f).Ease(Ease.OutCubic));
            // Counts the ring's own wait of 0.16 s again, so that both rings begin to fade 0.25 s
            // after they start and are gone when they stop growing.
            steps.Insert(i * 0.16f + 0.25f, ring.FadeTo(0, 0.4f));
        }
        Beams(feet, light, scale, unscaled);
        // Lifts a faint colour by 35% of what it lacks, so the sparkle stays visible: an alpha of
        // 0.2 becomes 0.48.
        Twinkle(feet + Up * 0.45f * scale, light.With(color.A + (1 - color.A) * 0.35f), 2, scale, unscaled);
    }

    static void Beams(Vector3 feet, Color light, float scale, bool unscaled)
    {
        var upright = Upright();
        int count = FewerOnSlow(6);
        for (int i = 0; i < count; i++)
        {
            float angle = i * 6.283f / count + Between(-0.2f, 0.2f);
            float tall = Between(0.4f, 0.6f) * scale;
            float width = 0.07f * scale;
            var start = feet + new Vector3(Cos(angle), 0, Sin(angle)) * 0.26f * scale;
            if (Spawn(BeamShape, light.With(0), start, upright, 0) is not { } beam) return;
            var node = beam.Node;
            // No height yet, so nothing shows during the wait.
            node.Scale = new(width, 0, 1);
            Steps(beam, unscaled).Wait(i * 0.03f + 0.05f).Append(Drive(0.75f, share =>
            {
                // Rises fast and slows down over the first 45% of the life: halfway through that,
                // `left` is 0.5 and the beam has 75% of its height.
                float left = 1 - Min(share / 0.45f, 1), height = (1 - left * left) * tall;
                node.Scale = new(width, Max(height, 0.001f), 1);
                // The sprite scales about its middle, so it is lifted by half its height to keep
                // its foot where it started.
                node.LocalPosition = start + Up * height / 2;
                beam.Alpha = Min(share / 0.2f, 1) * 0.75f * Min((1 - share) / 0.45f, 1);
            }));
        }
    }

    /// <summary>A stamp where it can be seen: at its place, or before the eye; in a close-up over what is worked at.</summary>
    public static void Stamp(Camera? view, Sprite? icon, Vector3? near, bool closeUp)
    {
        // Without a place, with one out of sight, or in a close-up, the stamp goes 2.6 m before
        // the eye instead. InView then fits the scale to the lens: 2.8 * 2.6 / 6.5 = 1.12 at 36
        // degrees. Without a living camera nothing is shown.
        if (!closeUp && near is { } place && InSight(view, place)) StampPop(place, icon, 1.6f);
        else if (InView(view, 0.5f, closeUp ? 0.82f : 0.62f, 2.6f, 2.8f, out var at, out var scale)) StampPop(at, icon, scale);
    }

    /// <summary>An icon stamped into the air, with a ring and two ribbon tails.</summary>
    public static void StampPop(Vector3 at, Sprite? icon = null, float scale = 1, bool unscaled = false)
    {
        var facing = Facing();
        var (picture, color) = icon.Alive ? (icon, Color.White) : StarPicture();
        float full = 0.2f * scale * Unit(picture);
        var above = at + Vector3.Transform(Vector3.UnitY, facing) * 0.12f * scale;
        if (Spawn(picture, color.With(0), above, facing * Roll(8), 0, 8) is not { } stamp) return;
        var node = stamp.Node;
        // Starts too large, tilted, transparent and a little above its place; the first 0.17 s
        // bring all of that to rest together.
        node.Scale = new(1.7f * full);
        var steps = Steps(stamp, unscaled);
        steps.Append(node.MoveTo(at, 0.17f).Ease(Ease.InQuad));
        steps.Join(node.ScaleTo(full, 0.17f).Ease(Ease.InQuad));
        steps.Join(stamp.FadeTo(1, 0.102f));
        steps.Join(Spin(stamp, -8, 0.17f));
        // The blow flattens the stamp for 0.06 s before it springs back, stays and shrinks away,
        // about 1.03 s after the start.
        steps.Append(node.ScaleTo(new Vector3(1.2f, 0.78f, 1) * full, 0.06f).Ease(Ease.OutQuad));
        steps.Append(node.ScaleTo(full, 0.3f).Ease(Ease.OutBack));
        steps.Wait(0.3f);
        steps.Append(node.ScaleTo(0, 0.2f).Ease(Ease.InBack));
        // Must equal the length of the fall above, or the ring and ribbons would appear before or
        // after the stamp lands.
        steps.CallAt(0.17f, () => OnStampLanded(at, facing, scale, unscaled));
    }

    static void OnStampLanded(Vector3 at, Quaternion facing, float scale, bool unscaled)
    {
        Vector3 right = Vector3.Transform(Vector3.UnitX, facing);
        Vector3 up = Vector3.Transform(Vector3.UnitY, facing);
        Vector3 forward = Vector3.Transform(Vector3.UnitZ, facing);
        Wave(at + forward * 0.02f * scale, facing, 0.12f * scale, 0.46f * scale, 0.34f, unscaled);
        for (int side = -1; side <= 1; side += 2)
        {
            // A copy for the closure: a `for` variable is shared by all its lambdas, and both
            // tails would read its value after the loop.
            int way = side;
            // 22 degrees to either side of straight down, which is -90.
            float hang = side < 0 ? -112 : -68;
            var from = at + (right * side * 0.025f - up * 0.05f + forward * 0.01f) * scale;
            var tone = side < 0 ? Coral : Color.Lerp(Coral, new(0.75f, 0.3f, 0.3f), 0.3f);
            if (Spawn(StripShape, tone, from, facing, 0, 7) is not { } tail) break;
            var node = tail.Node;
            Steps(tail, unscaled).Append(Drive(0.9f, share =>
            {
                float length = (share < 0.3f ? EaseOutBack(share / 0.3f) : 1) * 0.13f * scale;
                // A swing of up to 10 degrees that dies away towards the end, mirrored between the
                // two tails.
                var turn = facing * Roll(hang + (1 - share) * Sin(9 * share) * 10 * way);
                node.LocalRotation = turn;
                node.Scale = new(length, 0.15f * scale, 1);
                // Moves the middle out by nearly half the length, so the upper end stays by the
                // stamp while the ribbon unrolls.
                node.LocalPosition = from + Vector3.Transform(Vector3.UnitX, turn) * length * 0.46f;
                if (share > 0.75f) tail.Alpha = (1 - share) * 4;
            }));
        }
        Twinkle(at + right * 0.1f * scale + up * 0.08f * scale, Mustard, 2, scale, unscaled);
    }

    /// <summary>Three wavy lines that rise in a colour.</summary>
    public static void Scent(Vector3 at, Color color)
    {
        // These lines are not taken through Spawn, so the check for places out of view has to be
        // made here.
        if (FarAside(at)) return;
        if (!line.Alive) line = new Material("Scent", Look.Sprite);
        var facing = Facing();
        var right = Camera.Main.Alive ? Vector3.Transform(Vector3.UnitX, facing) : Vector3.UnitX;
        for (int k = -1; k <= 1; k++) ScentLine(at + right * k * 0.07f, facing, color, (k + 1) * 0.22f);
    }

    static void ScentLine(Vector3 at, Quaternion facing, Color color, float wait)
    {
        var node = new Node("Scent") { Position = at, Rotation = facing };
        var wave = node.Add(new LineRenderer { Materials = [line!], Order = 4, Width = Thick });
        float phase = Phase(), height = Between(0.18f, 0.26f), life = Between(1.6f, 2.2f), alpha = 0;
        var points = new Vector3[ScentPoints];
        // Gives the line its points and makes it transparent before the wait, during which no
        // tween sets either.
        Shape(0);
        Show(0);
        var steps = new Sequence();
        steps.With(node);
        steps.Wait(wait);
        steps.Append(Tween.Value(0, 0.75f, 0.35f, Show));
        steps.Join(node.MoveTo(node.LocalPosition + Up * 0.3f, life).Ease(Ease.OutSine));
        steps.Join(Tween.Value(0, 6, life, Shape));
        // Ends together with the rise. The shortest life, 1.6 s, leaves room for fading in (0.35
        // s) and out (0.6 s) without the two overlapping.
        steps.Insert(wait + life - 0.6f, Tween.Value(0.75f, 0, 0.6f, Show));
        steps.OnDone(node.Destroy);

        void Shape(float sway)
        {
            for (int i = 0; i < ScentPoints; i++)
            {
                float along = i / (ScentPoints - 1f);
                // The wave swings wider towards the top, from 0.01 m at the foot to 0.035 m;
                // `sway` moves it along over time.
                points[i] = new((along + 0.4f) * 0.025f * Sin(8 * along + phase + sway), along * height, 0);
            }
            wave.Points = points;
        }

        // Width along the line: 3.2 mm at both ends, 16 mm in the middle.
        static float Thick(float along) => 0.016f * (0.2f + 0.8f * (1 - Abs(along * 2 - 1)));

        void Show(float now)
        {
            alpha = now;
            wave.From = wave.To = color.With(alpha);
        }
    }

    /// <summary>A bold outlined text that rises and fades. It is read whole, whatever stands before it.</summary>
    public static Node? Float(string text, Vector3 at, Color color, Font? font = null, float size = 1.1f)
    {
        const float riseHeight = 0.32f;                                   // metres
        // Callers must expect null: hushed words are dropped, not shown later.
        if (Hushed) return null;
        var node = new Node("Float") { Position = at, Rotation = Facing(), Scale = default };
        // Decides both the edge and the direction in which Apart shifts the colour, so that text
        // and edge always move away from each other.
        var pale = Light(color) > 0.62f;
        var words = Words(text, Apart(color, pale), size, order: 6);
        (words.Style, words.Materials) = (pale ? darkEdge : paleEdge, [inFront]);
        // Must come before Preferred below, which measures the text.
        if (font.Alive) words.Font = font;
        new Node("Words", node).Add(words);
        node.Add(new FloatingWords { Words = words.Node, Half = words.Preferred(text) / 2, Ends = at.Y + riseHeight });
        node.Add(new Billboard());
        var steps = new Sequence();
        steps.With(node);
        if (Clock(unscaled: false)) steps.Real();
        steps.Append(node.ScaleTo(1, 0.22f).Ease(Ease.OutBack));
        // Moves only the height, leaving the other two axes free. The fade ends at 0.55 + 0.35 =
        // 0.9 s, together with the rise.
        steps.Join(node.MoveTo(at + Up * riseHeight, 0.9f, Axis.Y).Ease(Ease.OutCubic));
        steps.Insert(0.55f, words.FadeTo(0, 0.35f));
        steps.OnDone(node.Destroy);
        return node;
    }

    /// <summary>Keeps words from floating in this frame, because something larger is read or a photograph is taken.</summary>
    public static void HushWords() => hushedIn = Time.Frame;

    /// <summary>
    /// True in the frame of the call and in the next one, so words are held back even if they are
    /// asked for before that frame's HushWords. For a longer silence it has to be called again and
    /// again.
    /// </summary>
    internal static bool Hushed => Time.Frame - hushedIn is 0 or 1;
    /// <summary>
    /// -2 keeps frame 0 from counting as hushed; -1 would give a difference of 1.
    /// </summary>
    static int hushedIn = -2;

    static float Light(Color color) => 0.3f * color.R + 0.59f * color.G + 0.11f * color.B;

    // Far enough from its edge's colour: what lies behind may be as light as either.
    static Color Apart(Color color, bool pale)
    {
        const float palest = 0.8f, darkest = 0.36f;
        var light = Light(color);
        // Blends in just enough white to reach `palest`: a lightness of 0.7 needs 0.1 / 0.3, a
        // third. Lighter colours stay as they are.
        if (pale) return Color.Lerp(color, Color.White, MathF.Max(0, (palest - light) / (1 - light)));
        // Scales towards black down to `darkest`: a lightness of 0.6 keeps 0.6 of its colour and
        // lands on 0.36. Darker colours, black included, are left alone by the limit of 1.
        return Color.Lerp(new(0, 0, 0), color, MathF.Min(1, darkest / light));
    }

    static WorldText Words(string text, Color color, float size, int order) => new()
    {
        Text = text,
        Bold = true,
        Size = size,
        Color = color,
        Align = Align.Center,
        Wrap = Wrap.None,
        Box = new(1, 0.3f),
        Order = order,
    };

    /// <summary>Praise on a little board: it pops up, stays to be read and goes.</summary>
    public static void Cheer(string text, Vector3 at, Color ground, Sprite? rounded, Font? font, float size = 1.3f)
    {
        var node = new Node("Cheer") { Position = at, Rotation = Facing(), Scale = default };
        var words = Words(text, Color.White, size, order: 10);
        if (font.Alive) words.Font = font;
        node.Add(words);
        float height = 0.16f * size, rim = 0.024f * size;
        // The board is as wide as the measured text plus a margin, so the font has to be set
        // before this.
        var board = new Vector2(words.Preferred(text).X + 0.13f * size, height);
        // The cream back is larger by `rim` in all, so half of it shows on each side. Depth and
        // order both place it behind the coloured board, and that behind the words.
        WorldPill.AddBack(node, rounded, Cream, board + new Vector2(rim), (height + rim) / 2, 8).Node.LocalPosition = new(0, 0, 0.004f);
        WorldPill.AddBack(node, rounded, ground, board, height / 2, 9).Node.LocalPosition = new(0, 0, 0.002f);
        node.Add(new Billboard());
        var steps = new Sequence();
        steps.With(node);
        if (Clock(unscaled: false)) steps.Real();
        steps.Append(node.ScaleTo(1, 0.26f).Ease(Ease.OutBack));
        steps.Join(node.MoveTo(node.LocalPosition + Up * 0.07f, 1.2f, Axis.Y).Ease(Ease.OutCubic));
        // Starts shortly before the slow drift ends, so the board is still moving as it shrinks;
        // all is over at 1.33 s.
        steps.Insert(1.15f, node.ScaleTo(0, 0.18f).Ease(Ease.InBack));
        steps.OnDone(node.Destroy);
    }

    // A ring that grows and fades in the plane of the picture.
    static void Wave(Vector3 at, Quaternion facing, float from, float to, float seconds, bool unscaled)
    {
        // `from` and `to` are widths in metres and can serve as scales directly, as the painted
        // ring is one metre wide.
        if (Spawn(RingShape, Color.White.With(0.9f), at, facing, from, 5) is not { } ring) return;
        var steps = Steps(ring, unscaled);
        steps.Append(ring.Node.ScaleTo(to, seconds).Ease(Ease.OutCubic));
        steps.Join(ring.FadeTo(0, seconds).Ease(Ease.InQuad));
    }

    /// <summary>
    /// A drawn star keeps its own colours under white; the painted one is tinted. Their widths may
    /// differ, so callers size the result with Unit.
    /// </summary>
    static (Sprite, Color) StarPicture() => Drawn?.Star is { Alive: true } star ? (star, Color.White) : (StarShape, Mustard);
}
