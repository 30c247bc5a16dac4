/*
 * Dresses a body as the rider: Dress sets the face, puts the uniform on and then hangs two
 * modelled pieces on bones. Helmet and Pack draw in the coordinates of the standing figure, and
 * Wear shifts them by the joint's place, so that each piece goes along with its bone.
 */
using static System.MathF;

namespace Pennyway;

/// <summary>The delivery rider's jacket, helmet with goggles, and pack.</summary>
static class RiderLook
{
    // Joints of the standing figure, 1.54 m tall
    static readonly Vector3 headAt = new(0, 0.955f, 0.005f);
    static readonly Vector3 chestAt = new(0, 0.72f, 0);

    static readonly UniformLook clothes = Uniforms.Look(
        Uniforms.P(Clothes.ZipJacket, Swatch.Gold, Swatch.Ivory),
        Uniforms.P(Clothes.BlackTrousers, Swatch.Navy), default, ApronCut.None, default);
    /// <summary>
    /// Has to stay below clothes: static fields are filled in the order they are written, and
    /// higher up it would take a look that isn't filled yet.
    /// </summary>
    static readonly UniformSet set = new("rider", "", default, clothes, clothes);

    public static void Dress(Node body, ShopCatalog catalog)
    {
        Outfit.Split(body);
        Outfit.Wear(body, "Face", "Face_A2");
        Outfit.Wear(body, "Hair", null);
        Outfit.Wear(body, "Eyewear", null);
        Uniforms.Dress(body, set);
        Wear(body, catalog, Bone.Head, headAt, "RiderHelmet", Helmet);
        Wear(body, catalog, Bone.Chest, chestAt, "RiderPack", Pack);
    }

    // Hangs on a bone what is modelled where it sits on the standing figure.
    static void Wear(Node body, ShopCatalog catalog, Bone bone, Vector3 joint, string name, Action<Geo> build)
    {
        var bearer = body.Get<Animator>()?.Find(bone) ?? body;
        var holder = new Node(name, bearer) { LocalPosition = default, LocalRotation = Quaternion.Identity };
        // The joint is subtracted before build runs, because the holder sits at the bone: the
        // helmet's bottom at 1.235 comes to lie 0.28 above the head joint at 0.955.
        Geo.Shared(name, holder, g =>
        {
            (g.Skin, g.At) = (new(catalog.Toon), Matrix4x4.CreateTranslation(-joint));
            build(g);
        });
    }

    static void Helmet(Geo g)
    {
        Vector3 bottom = new(0, 1.235f, 0.012f);
        g.Smoothed = true;
        // Pairs of radius and height above bottom; the last radius, 0, closes the dome at 0.342.
        g.Color("F0705A").Lathe(bottom, [0.304f, 0.02f, 0.312f, 0.075f, 0.3f, 0.165f, 0.252f, 0.25f, 0.165f, 0.312f, 0, 0.342f], 18);
        g.Smoothed = false;
        g.Color("FFF3DC");
        for (int i = 0; i < 9; i++)
            g.Poly(Stripe(i, 0) - bottom, [Stripe(i, -1), Stripe(i, 1), Stripe(i + 1, 1), Stripe(i + 1, -1)]);
        g.Color("C9503F").Lathe(bottom, [0.3f, -0.008f, 0.322f, 0.004f, 0.322f, 0.026f, 0.304f, 0.034f], 18);
        foreach (float side in Geo.Sides)
        {
            var turn = Maths.Euler(-14, side * 18, 0);
            g.Color("F0705A").Ball(new(side * 0.29f, 1.185f, -0.012f), new Vector3(0.036f, 0.092f, 0.085f));      // over the ears
            g.Color("FFF3DC").Ball(new(side * 0.318f, 1.195f, -0.012f), new Vector3(0.014f, 0.036f, 0.036f));
            g.Color("3A4A5E").Ball(new(side * 0.1f, 1.385f, 0.29f), new Vector3(0.092f, 0.068f, 0.05f), 1, 0, turn);
            g.Color("8FD8EA").Ball(new(side * 0.103f, 1.387f, 0.312f), new Vector3(0.072f, 0.05f, 0.042f), 1, 0, turn);
            // The shift of 0.026 isn't multiplied by side, so both glints sit on the same side of
            // their lens, as from one light.
            g.Color("FFFDF7").Ball(new(side * 0.103f - 0.026f, 1.405f, 0.347f), new Vector3(0.017f, 0.013f, 0.01f), 0);
        }

        Vector3 Stripe(int i, int side)
        {
            // The angle runs from 0.32 at the front over the top to 2.82 at the back, for i = 9.
            // At the top the stripe reaches 0.366 against the dome's 0.342, so it isn't buried in
            // it.
            var (sin, cos) = SinCos(0.32f + i * 2.5f / 9);
            return bottom + new Vector3(side * 0.042f, 0.014f + 0.352f * sin, 0.326f * cos);
        }
    }

    static void Pack(Geo g)
    {
        g.Color("6DD19C").Box(new(0, 0.74f, -0.245f), new(0.37f, 0.36f, 0.2f), 0.035f);
        g.Color("3FA874").Box(new(0, 0.9f, -0.245f), new(0.385f, 0.07f, 0.215f), 0.025f);
        g.Color("FFF3DC").Box(new(0, 0.73f, -0.35f), new(0.2f, 0.17f, 0.012f), 0.005f);
        g.Color("F0705A");
        foreach (float side in Geo.Sides)
            g.Ball(new(side * 0.026f, 0.752f, -0.358f), new Vector3(0.034f, 0.034f, 0.01f));
        // With the two balls above it this makes a heart, set farther back than the pale patch so
        // that it shows.
        g.Poly(-Vector3.UnitZ, [new(-0.056f, 0.742f, -0.366f), new(0.056f, 0.742f, -0.366f), new(0, 0.672f, -0.366f)]);
        g.Color("3FA874");
        foreach (float side in Geo.Sides)
            g.Path(0.016f, 6, new(side * 0.11f, 0.9f, -0.15f), new(side * 0.11f, 0.955f, -0.03f),
                new(side * 0.115f, 0.9f, 0.11f), new(side * 0.125f, 0.74f, 0.155f));
    }
}
