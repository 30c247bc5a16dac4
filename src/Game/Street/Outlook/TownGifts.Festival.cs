/*
 * Dresses lane and square for the festival: strings of flags, balloons, bulbs, confetti, and
 * figures that make music and dance. Festival hands each group to Piece, together with a point and
 * a callback that paints it, and gives flags and balloons a Sways. The callbacks paint into the
 * shared `solid` and look at `near`: without it Band leaves out its people, and bulbs and balloons
 * get simpler shapes. Drummer, Piper and Dancers all turn their figures through ToCamera, so the
 * group faces one picture's viewpoint.
 */
using static System.MathF;

namespace Pennyway;

// The festival in the lane: flags, balloons, a band and its dancers.
partial class TownGifts
{
    // Down the lane, flags from lamp to lamp take turns with balloons: between them one sees the tram.
    void Festival(Node root)
    {
        const float pairsApart = 11;                                      // metres between every other pair of lamps
        int color = 0;
        // Flags hang at 23.5 and 34.5, balloons at 18 and 29: the two rows are half a step, 5.5 m,
        // apart.
        for (float z = 23.5f; z < 40; z += pairsApart)
        {
            SetAir(z);
            Vector3 from = new(LaneLeft + 0.3f, 3.75f, z), to = new(LaneRight - 0.3f, 3.75f, z);
            // The callback captures variables, not values. `color` goes on changing, so without
            // this copy a callback that runs later would paint with another string's colours.
            int first = color;
            Piece("Flags", root, (from + to) / 2, () => Flags(from, to, first)).Add(new Sways { Degrees = new(9, 0, 0), Seconds = 2.6f });
            color += 2;
        }
        Piece("Band", root, new(LaneMiddle, 0, 25), Band, used: true);
        for (float z = 18; z < 40; z += pairsApart)
            foreach (float x in (float[])[LaneLeft + 0.3f, LaneRight - 0.3f])
            {
                SetAir(z);
                Vector3 knot = new(x, 3.5f, z - 0.1f);
                int first = color;
                Piece("Balloons", root, knot, () => Balloons(knot, first)).Add(new Sways { Degrees = new(5, 0, 7), Seconds = 3.7f });
                color += 3;
            }
    }

    // Bulbs over the square, from a lamp to the tower.
    void Festoon(Vector3 from, Vector3 to)
    {
        const int bulbs = 9;
        var last = from;
        // Nine bulbs need ten lengths of wire; the last one reaches the tower and the loop ends
        // before it would hang a bulb there.
        for (int i = 1; i <= bulbs + 1; i++)
        {
            float t = i / (bulbs + 1f);
            // The wire sags as a parabola: nothing at either end, 0.85 m in the middle.
            var at = Vector3.Lerp(from, to, t) - new Vector3(0, 3.4f * t * (1 - t), 0);
            if (near) Paint(ShopPaint.Ink).Tube(last, at, 0.014f, 4);
            last = at;
            if (i > bulbs) break;
            var tint = Color.Lerp(Lanterns[i % Lanterns.Length], new(1, 0.84f, 0.5f), 0.5f);
            if (near) Lit(tint, 1.1f).Ball(at - new Vector3(0, 0.1f, 0), new(0.1f, 0.13f, 0.1f), 2);
            else
            {
                solid.Glow = 1.1f;
                Plate(tint, at.X, at.Y - 0.22f, at.Z, 0.2f, 0.24f);
            }
            solid.Glow = 0;
            Shine(at.X, at.Y - 0.1f, at.Z + 0.1f, 0.7f, 0.7f, 0.32f, tint);
        }
    }

    // On the square: a drum, a pipe, and whoever can't keep still.
    void Band()
    {
        // A seed of its own gives the same confetti whenever this runs. The lane's confetti comes
        // before the check of `near`, so it lies alike in both versions.
        dice = new(31);
        Confetti(LaneLeft + 0.2f, LaneRight - 0.2f, 22, 33, 0.03f);
        foreach (float end in Geo.Sides)
        {
            Vector3 lamp = new(LaneLeft + 0.3f, 3.75f, end < 0 ? 29 : 34.5f);
            // The two strings part towards the tower: one ends at 5.0 m and 1.2 m behind its
            // middle, the other at 5.4 m and as far before it.
            Festoon(lamp, new(Tower.X + 1.3f, 5.2f + 0.2f * end, Tower.Z + 1.2f * end));
        }
        if (!near) return;
        Confetti(-10, -3.2f, 36, 42, 0.045f);
        Drummer(new(-9.2f, 0, 39.4f));                                    // clear of the tram
        Piper(new(-9.9f, 0, 38.8f));
        Dancers();
    }

    void Confetti(float x0, float x1, float z0, float z1, float y)
    {
        // Half the diagonals of a flake, nearly at right angles. `y` keeps the flakes just above
        // the ground they lie on.
        Vector3 side = new(0.07f, 0, 0.03f), along = new(-0.04f, 0, 0.09f);
        for (int i = 0; i < 60; i++)
        {
            Vector3 at = new(dice.Range(x0, x1), y, dice.Range(z0, z1));
            Paint(Lanterns[i % Lanterns.Length]).Poly(Vector3.UnitY, [at - side, at + along, at + side, at - along]);
        }
    }

    void Drummer(Vector3 at)
    {
        float yaw = ToCamera(at);
        Somebody(at, yaw, drummer,
            TownFolk.Stands with { LeftHand = new(-0.3f, 0.8f, 0.3f), RightHand = new(0.36f, 0.72f, 0.26f), Leans = -6 });
        var drum = at + Vector3.Transform(new(0, 0.58f, 0.33f), Maths.Euler(0, yaw, 0));
        // The order counts: the drum is first laid on its side, so that its ends point to the
        // drummer's left and right, then turned with him, and last moved before his belly.
        solid.At = Matrix4x4.CreateRotationZ(PI / 2) * Matrix4x4.CreateRotationY(yaw * PI / 180) * Matrix4x4.CreateTranslation(drum);
        Paint(coral).Lathe(new(0, -0.16f, 0), [0.27f, 0, 0.27f, 0.32f], 18);
        Paint(new(1, 0.95f, 0.86f)).Lathe(new(0, -0.17f, 0), [0, 0, 0.25f, 0, 0.28f, 0.02f], 18);
        solid.Lathe(new(0, 0.15f, 0), [0.28f, 0, 0.25f, 0.02f, 0, 0.02f], 18);
        // Whatever is painted into `solid` afterwards would otherwise be tipped and moved like the
        // drum.
        solid.At = Matrix4x4.Identity;
    }

    void Piper(Vector3 at)
    {
        var plays = TownFolk.Stands with { LeftHand = new(-0.05f, 0.82f, 0.36f), RightHand = new(0.06f, 0.72f, 0.44f), Nods = -6 };
        Somebody(at, ToCamera(at), sailorBoy, plays);
        var turn = Maths.Euler(0, ToCamera(at), 0);
        // Both ends are given in the piper's own frame and turned as he is. His hands above lie
        // close to the line between them, so move pipe and hands together.
        Vector3 mouth = at + Vector3.Transform(new(0, 0.9f, 0.25f), turn), bell = at + Vector3.Transform(new(0.03f, 0.62f, 0.62f), turn);
        Paint(Gold).Tube(mouth, bell, 0.025f, 8, 0.07f);
    }

    // Hand in hand.
    void Dancers()
    {
        for (int i = 0; i < dancers.Length; i++)
        {
            // The row bows 0.3 m back in the middle: with five dancers the outer ones stand at z
            // 39.8, the third at 39.5. It takes at least two dancers, as one would divide zero by
            // zero.
            Vector3 at = new(-5.1f - 0.78f * i, 0, 39.8f - 0.3f * Sin(PI * i / (dancers.Length - 1)));
            Somebody(at, ToCamera(at), dancers[i], TownFolk.Stands with
            {
                LeftHand = new(-0.36f, 0.86f, 0.04f), RightHand = new(0.36f, 0.86f, 0.04f),
                LeftFoot = dancers[i].Skirt ? new(-0.08f, 0, 0) : new(-0.08f, 0.12f, 0.16f), Leans = -4, Turns = 10 * (i % 2 * 2 - 1),
            });
        }
    }

    // Degrees, towards who takes the festival's picture.
    static float ToCamera(Vector3 at)
    {
        var eye = Postcard.Shots["street_festival"].Eye;
        // X comes first, so 0 looks along +z and the angle grows towards +x: an eye as far to +x
        // as to +z gives 45. If that shot's Eye moves, the whole band turns with it.
        return Atan2(eye.X - at.X, eye.Z - at.Z) * 180 / PI;
    }

    static readonly TownFolk.Look drummer = new("FFFDF7", "4A4250", "3A2A2C", "D9A27C") { Hat = Headwear.Wool, HatPaint = "E4574A" };
    static readonly TownFolk.Look sailorBoy = new("3F9C9A", "8C5A3C", "6B4A3A");

    static readonly TownFolk.Look[] dancers =
    [
        new("F46F5E", "C8506E", "4A2E2A") { Locks = HairStyle.Bob, Skirt = true },
        new("FFC94F", "3F7FC8", "3C2A28", "D9A27C"),
        new("A98AE8", "7A5FB0", "B3875A") { Locks = HairStyle.Tails, Skirt = true, Size = 0.78f },
        new("6DD19C", "596685", "E6E4E0") { Hat = Headwear.Cap, HatPaint = "8C5A3C" },
        new("F7A3B5", "C8506E", "3C2A28", "E3B08C") { Locks = HairStyle.Bun, Skirt = true },
    ];

    void Flags(Vector3 from, Vector3 to, int color)
    {
        const int flags = 7;
        var last = from;
        for (int i = 1; i <= flags; i++)
        {
            float t = i / (float)flags;
            // The same curve as the bulbs' wire, but 0.45 m deep at most. Each flag hangs from its
            // own length of string, so the flags follow the sag.
            var at = Vector3.Lerp(from, to, t) - new Vector3(0, 1.8f * t * (1 - t), 0);
            Paint(ShopPaint.Ink).Tube(last, at, 0.02f, 3);
            Paint(Lanterns[(i + color) % Lanterns.Length]).Poly(-Vector3.UnitZ, [last, at, (last + at) / 2 - new Vector3(0, 0.55f, 0)]);
            last = at;
        }
    }

    void Balloons(Vector3 knot, int color)
    {
        float inwards = 0.3f * Sign(LaneMiddle - knot.X);                 // free of the roofs
        for (int i = 0; i < 3; i++)
        {
            // The balloons are 0.56 m apart, the middle one 0.62 m higher, and all are shifted 0.3
            // m towards the lane's middle.
            var at = knot + new Vector3((i - 1) * 0.56f + inwards, 1.5f + i % 2 * 0.62f, -0.2f);
            // The index comes to 3 * color + 4 * i, so neighbours are four lanterns apart, counted
            // round the table.
            var paint = Lanterns[((color + i) * 3 + i) % Lanterns.Length];
            Lit(paint, 0.4f).Ball(at, new(0.34f, 0.42f, 0.34f), near ? 3 : 1);      // over the lamps
            if (near)
            {
                solid.Tube(at - new Vector3(0, 0.4f, 0), at - new Vector3(0, 0.5f, 0), 0.02f, 6, 0.055f);
                var gleam = at + new Vector3(-0.13f, 0.17f, -0.255f);
                Paint(Pale(paint, 0.7f)).Ball(gleam, new(0.05f, 0.085f, 0.03f), 1, 0, Maths.Euler(30, 25, 20));
            }
            // The balloon's glow ends here, before the string is painted. The string runs to 0.4 m
            // below the centre, just inside the skin at 0.42, so no gap shows.
            solid.Glow = 0;
            Paint(ShopPaint.Ink).Tube(knot, at - new Vector3(0, 0.4f, 0), 0.014f, 3);
        }
    }
}
