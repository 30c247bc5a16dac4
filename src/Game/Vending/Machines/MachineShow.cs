/*
 * Builds and poses what a machine shows on its front during a sale: a stage of dimmed glass, rail
 * and running bulbs, and a face with several sets of eyes and mouths. OpenStage and ShowFace build
 * their nodes under the machine's body at the first call that needs them, and later calls only
 * switch and scale them. RunLights, Gape, Splat, Chew and Watch work on what stands already and
 * build nothing. The dozing flag marks a face that HideFace is closing or has closed, so that the
 * next ShowFace opens it anew.
 */
namespace Pennyway;

/// <summary>What wakes for a sale: a face in place of the name, bulbs that run round the window, and a dark stage on which the goods shine.
/// Made when first needed.</summary>
sealed class MachineShow(MachineBody machine) : MachineShape(machine)
{
    /// <summary>
    /// Each mood picks one pair of eyes and one mouth: Watches has open eyes and lips, Amazed
    /// taller eyes and a narrow open mouth, Braced pinched eyes and lips, Glad arched eyes and the
    /// open mouth.
    /// </summary>
    public enum Mood { Watches, Amazed, Braced, Glad }

    const int BulbRows = 3;                                               // take turns
    const float BulbGap = 0.075f;                                         // metres
    const float BulbRadius = 0.017f;                                      // metres
    const float EyeFromMiddle = 0.105f;                                   // metres
    const float EyeHeight = 0.072f;                                       // metres
    const float LookAside = 0.026f;                                       // metres

    static readonly Color ink = new(0.24f, 0.16f, 0.24f), cheek = new(0.99f, 0.62f, 0.6f), tongue = new(0.98f, 0.5f, 0.48f);
    static Material? dusk;

    /// <summary>
    /// Discs round the blob's middle, in metres; together they make one ragged blot.
    /// </summary>
    static readonly (float X, float Y, float Radius)[] splat =
    [
        (0, 0.004f, 0.046f), (0.048f, 0.022f, 0.03f), (-0.046f, 0.016f, 0.028f), (0.018f, -0.044f, 0.019f), (-0.026f, -0.034f, 0.022f),
        (0.086f, -0.006f, 0.013f), (-0.08f, 0.036f, 0.011f),
    ];

    /// <summary>
    /// Filled by BuildStage, so its entries are null until the stage stands.
    /// </summary>
    readonly Node[] running = new Node[BulbRows];
    Node? stage, face, eyes, braced, glad, lips, laugh, munch;

    bool dozing;

    /// <summary>
    /// Stays true while the face is still closing, as HideFace switches it off only at the end of
    /// its tween.
    /// </summary>
    public bool Awake => face is { Active: true };

    /// <summary>Puts the lights in the window out and those around it on, or the other way round.</summary>
    public void OpenStage(bool on)
    {
        // Closing a stage that was never opened builds nothing.
        if (on) stage ??= BuildStage();
        if (stage.Alive) stage.Active = on;
    }

    public void RunLights(int beat)
    {
        // One bulb in three is dark at each beat: at beat 0 the bulbs 0, 3, 6, at beat 1 the bulbs
        // 2, 5, 8, so the gap steps back by one place. The rows of the stage follow the same rule.
        for (var i = 0; i < machine.Bulbs.Count; i++) machine.Bulbs[i].Active = (beat + i) % BulbRows != 0;
        for (var i = 0; i < BulbRows && stage.Alive; i++) running[i].Active = (beat + i) % BulbRows != 0;
    }

    public void ShowFace(Mood mood)
    {
        // Read before the face is switched on below, which would make Awake true in any case.
        var up = Awake && !dozing;
        // BuildFace also sets the eyes and mouths, so they can be used without a check from here
        // on.
        face ??= BuildFace();
        face.Active = true;
        (eyes!.Active, braced!.Active, glad!.Active) = (mood is Mood.Watches or Mood.Amazed, mood == Mood.Braced, mood == Mood.Glad);
        (laugh!.Active, lips!.Active, munch!.Active) = (mood is Mood.Glad or Mood.Amazed, mood is Mood.Watches or Mood.Braced, false);
        // Both scales are set at each call, which also undoes a mouth left wide by Gape.
        laugh.Scale = mood == Mood.Amazed ? new(0.6f, 1.15f, 1) : Vector3.One;
        eyes.Scale = new(1, mood == Mood.Amazed ? 1.2f : 1, 1);
        // A face that is open already only changes its features; one that is hidden or closing
        // unfolds again.
        if (up) return;
        dozing = false;
        // The closing tween would otherwise run on and switch the face off at its end.
        face.StopTweens();
        face.Scale = new(1, 0.1f, 1);
        face.ScaleTo(1, 0.3f).Ease(Ease.OutBack, 2.6f);
    }

    /// <summary>
    /// In the body's own measures, 3 cm in front of the face's plate; it holds whether or not a
    /// face is built.
    /// </summary>
    public Vector3 Mouth => new(0, NameY - 0.03f, -0.06f - depth);

    /// <summary>Opens the face's mouth wide, because something flies into it.</summary>
    public void Gape()
    {
        // Shows only in a mood with the open mouth, and lasts until the next ShowFace.
        if (laugh.Alive) laugh.Scale = new(1.5f, 1.6f, 1);
    }

    /// <summary>Throws a blob of foam at the face's cheek, where it runs down.</summary>
    public void Splat(float seconds)
    {
        // One blob at a time: while a child of that name hangs on the face, further throws are
        // dropped.
        if (!face.Alive || face.Child("Splat") != null) return;
        var blob = Geo.Shared("Splat", face, g =>
        {
            (g.Skin, g.Glow) = (new(catalog.Paint(Color.White)), 0.7f);
            // A bluish blot, 7 mm wider all round, lies 1 mm behind the white one and shows as its
            // rim.
            Drops(new(0.6f, 0.78f, 0.93f), 0.007f, 0);
            Drops(Color.White, 0, -0.001f);

            void Drops(Color color, float rim, float z)
            {
                g.Color(color);
                // Drops lower than 3 cm under the middle are drawn half as high again, as if they
                // hung down.
                foreach (var (x, y, radius) in splat) Oval(g, new(x, y, z), radius + rim, radius * (y < -0.03f ? 1.5f : 1) + rim, 14);
            }
        });
        (blob.LocalPosition, blob.Scale) = (new(0.235f, 0.02f, -0.022f), default);
        // The blob swells, slides down 5 cm in the given seconds and shrinks, 0.29 seconds longer
        // in all than the slide.
        var runs = new Sequence();
        runs.Append(blob.ScaleTo(1, 0.14f).Ease(Ease.OutBack));
        runs.Append(blob.MoveTo(new(0.235f, -0.03f, -0.022f), seconds).Ease(Ease.InQuad));
        runs.Append(blob.ScaleTo(0, 0.15f));
        runs.With(blob).OnKill(blob.Destroy);
    }

    /// <summary>Lets the face chew with full cheeks, now the one, now the other.</summary>
    public void Chew(int bite)
    {
        // Only a glad face chews; the chewing mouth then takes the place of the open one until
        // ShowFace resets both.
        if (!munch.Alive || !glad!.Active) return;
        (munch.Active, laugh!.Active) = (true, false);
        // The cheeks differ in size, so mirroring them on odd bites moves the fuller one to the
        // other side.
        munch.Scale = new(bite % 2 == 0 ? 1 : -1, bite % 2 == 0 ? 1 : 0.9f, 1);
    }

    public void HideFace()
    {
        // A second call while the face closes must not start the tween again.
        if (dozing || face is not { Active: true }) return;
        dozing = true;
        face.StopTweens();
        face.ScaleTo(new Vector3(1, 0.05f, 1), 0.14f).Ease(Ease.InQuad).OnDone(() => face.Active = false);
    }

    /// <summary>Turns the face's eyes to something, given as a place on the machine.</summary>
    public void Watch(Vector3 there)
    {
        if (eyes is not { Active: true }) return;
        var way = new Vector2(there.X, there.Y - NameY);
        // Nearer than 1 cm to the face's middle there is no clear direction, and a zero vector
        // can't be normalized.
        if (way.LengthSquared() < 0.0001f) return;
        way = Vector2.Normalize(way) * LookAside;
        // The eyes go the full way aside however near the thing is, but only 0.6 of it up or down:
        // for something straight below, from 0.012 to about -0.004.
        eyes.LocalPosition = new(way.X, 0.012f + way.Y * 0.6f, eyes.LocalPosition.Z);
    }

    Node BuildStage()
    {
        var show = new Node("Stage", body);
        // Shared by the shows of all machines, and made again if the material has died.
        if (!dusk.Alive) dusk = new("VendDusk", Look.Glass) { Tint = Dusk };
        // A posted machine shows no goods through glass, so it gets only the rail and the bulbs.
        if (!Posted)
            Geo.Shared($"VendDusk_{spec.Id}", show, g =>
            {
                g.Skin = new(dusk) { Sheet = true };
                Patch(g, WindowX, (bottom + top) / 2, 0.036f - depth, WindowWidth, top - bottom);
            });
        Geo.Shared($"VendRail_{spec.Id}", show, g =>
        {
            g.Skin = new(catalog.Paint(Color.White));
            g.Color(Dusk with { A = 1 });
            float wide = 0.04f, z = -0.03f - depth, high = top - bottom;
            // The level strips reach half a strip's width past the window at each end and so close
            // the corners.
            foreach (var y in (float[])[bottom, top]) Patch(g, WindowX, y, z, WindowWidth + wide, wide);
            foreach (var x in (float[])[left, right]) Patch(g, x, (bottom + top) / 2, z, wide, high);
        });
        // Each row is a node of its own, so that RunLights can switch it as one.
        for (var row = 0; row < BulbRows; row++) running[row] = BulbRow(show, row);
        return show;
    }

    Node BulbRow(Node show, int row) => Geo.Shared($"VendBulbs_{spec.Id}_{row}", show, g =>
    {
        (g.Skin, g.Glow) = (new(catalog.Paint(Color.White)), 1);
        g.Color(new(1, 0.9f, 0.5f));
        float wide = WindowWidth, high = top - bottom, round = 2 * (wide + high);
        // Rounded to a multiple of the rows, so the pattern meets itself at the start. A window of
        // 0.8 by 1.2 m is 4 m round: 53.3 gaps, 17.8 for each row, hence 18 and 54 bulbs.
        var count = Maths.Round(round / BulbGap / BulbRows) * BulbRows;
        for (var i = row; i < count; i += BulbRows)
        {
            var (x, y) = Along(round * i / count);
            Oval(g, new(x, y, -0.0325f - depth), BulbRadius, BulbRadius, 8);
        }

        // clockwise round the window, from its upper left corner
        (float X, float Y) Along(float way)
        {
            // With that window, 1.0 m of way ends on the right edge 0.2 m below the top, and 2.5 m
            // on the bottom edge 0.5 m from the right.
            if (way < wide) return (left + way, top);
            if (way < wide + high) return (right, top - (way - wide));
            if (way < 2 * wide + high) return (right - (way - wide - high), bottom);
            return (left, bottom + (way - 2 * wide - high));
        }
    });

    Node BuildFace()
    {
        // At least 17 cm, so that the features keep their room where the name is lower, as on the
        // mini machines.
        var high = Math.Max(NameHeight + 0.03f, 0.17f);
        var plate = new Node("Face", body) { LocalPosition = new(0, NameY, -0.03f - depth) };
        Part($"VendFace_{Maths.Round(high * 1000)}", g =>
        {
            g.Color(deep).Box(default, new(width - 0.04f, high + 0.022f, 0.02f), 0.009f);
            g.Glow = 0.55f;
            g.Color(new(1, 0.96f, 0.84f)).Box(new(0, 0, -0.006f), new(width - 0.066f, high - 0.004f, 0.02f), 0.009f);
            g.Color(cheek);
            foreach (var side in Geo.Sides) Oval(g, new(side * 0.205f, -0.022f, -0.0175f), 0.034f, 0.021f, 14);
        });
        eyes = Part("VendEyes", g =>
        {
            foreach (var side in Geo.Sides)
            {
                Oval(g.Color(ink), new(side * EyeFromMiddle, 0, -0.018f), EyeHeight * 0.36f, EyeHeight / 2, 18);
                Oval(g.Color(Color.White), new(side * EyeFromMiddle - 0.008f, 0.014f, -0.019f), 0.0105f, 0.0125f, 10);
                Oval(g, new(side * EyeFromMiddle + 0.009f, -0.016f, -0.019f), 0.005f, 0.006f, 8);
            }
        });
        braced = Part("VendBraced", g =>
        {
            g.Color(ink);
            foreach (var side in Geo.Sides)
                foreach (var lid in Geo.Sides)
                {
                    // Two strokes that meet at the inner point make each eye a wedge pointing to
                    // the middle of the face.
                    var outer = new Vector2(side * (EyeFromMiddle + 0.026f), 0.012f + lid * 0.026f);
                    var inner = new Vector2(side * (EyeFromMiddle - 0.022f), 0.012f);
                    Stroke(g, outer, inner, 0.013f);
                }
        });
        glad = Part("VendGlad", g =>
        {
            g.Color(ink);
            foreach (var side in Geo.Sides) Arc(g, new(side * EyeFromMiddle, -0.006f), 0.032f, 0.013f, 0.15f, MathF.PI - 0.15f);
        });
        lips = Part("VendLips", g => Arc(g.Color(ink), new(0, -0.012f), 0.026f, 0.01f, MathF.PI + 0.35f, MathF.Tau - 0.35f));
        laugh = Part("VendLaugh", g =>
        {
            Span<Vector3> open = stackalloc Vector3[13];
            for (var i = 0; i < open.Length; i++)
            {
                // Runs through the lower half circle from left to right; the polygon closes it
                // with a straight upper edge.
                var (sin, cos) = MathF.SinCos(MathF.PI * (1 + i / (open.Length - 1f)));
                open[i] = new(cos * 0.042f, -0.014f + sin * 0.046f, -0.018f);
            }
            g.Color(new(0.62f, 0.2f, 0.28f)).Poly(-Vector3.UnitZ, open);
            Oval(g.Color(tongue), new(0, -0.045f, -0.019f), 0.02f, 0.0115f, 12);
        });
        munch = Part("VendMunch", g =>
        {
            g.Color(cheek);
            Oval(g, new(-0.062f, -0.03f, -0.0182f), 0.052f, 0.042f, 16);
            Oval(g, new(0.05f, -0.03f, -0.018f), 0.036f, 0.03f, 14);
            Arc(g.Color(ink), new(0.004f, -0.052f), 0.02f, 0.011f, 0.5f, MathF.PI - 0.5f);
        });
        // The height at which Watch also centres the eyes; the two must agree.
        eyes.LocalPosition = new(0, 0.012f, 0);
        return plate;

        // All parts hang on the plate, so scaling the face folds them with it.
        Node Part(string key, Action<Geo> build) => Geo.Shared(key + "_" + spec.Id, plate, g =>
        {
            g.Skin = new(catalog.Paint(Color.White));
            build(g);
        });
    }

    static void Stroke(Geo g, Vector2 from, Vector2 to, float thick)
    {
        // Half the thickness, square to the line. The two ends must differ, or there is no
        // direction to normalize.
        var aside = Vector2.Normalize(new(from.Y - to.Y, to.X - from.X)) * thick / 2;
        g.Poly(-Vector3.UnitZ, [At(from - aside), At(from + aside), At(to + aside), At(to - aside)]);

        static Vector3 At(Vector2 point) => new(point, -0.018f);
    }

    static void Arc(Geo g, Vector2 middle, float radius, float thick, float from, float to)
    {
        const int steps = 8;
        // Eight straight strokes, each 0.15 of a step too long at both ends, so that no gaps open
        // at the bends.
        for (var i = 0; i < steps; i++) Stroke(g, On(i - 0.15f), On(i + 1.15f), thick);

        Vector2 On(float i)
        {
            var (sin, cos) = MathF.SinCos(float.Lerp(from, to, i / steps));
            return middle + new Vector2(cos, sin) * radius;
        }
    }
}
