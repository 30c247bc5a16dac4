/*
 * Builds the flower arch and the two rows of troughs on the pier. PierGarden works out the spots
 * from Pier and gives Piece one builder for the arch and one for each row; the builders draw in
 * world coordinates and read near to choose fine or coarse shapes. Near shapes get leaves and
 * flowers from Tuft, far ones from plain balls, and both take their flower colours from Bloom, so
 * winter shows in either.
 */
using static System.MathF;

namespace Pennyway;

// The garden on the pier.
partial class TownGifts
{
    // An arch of flowers where the pier begins, and troughs along its planks.
    void PierGarden(Node root)
    {
        SetAir(47);
        Vector3 foot = new(Pier.X, Pier.Y, 46.9f);
        Piece("Arch", root, foot, () => Arch(foot));
        foreach (float side in Geo.Sides)
        {
            // Declared inside the loop, so each row's builder keeps its own x even if it runs
            // after the loop has moved on.
            float x = Pier.X + side * 3.5f;
            Piece("Troughs", root, new(x, Pier.Y, 50), () =>
            {
                for (int i = 0; i < 4; i++) Trough(new(x, Pier.Y, 47.6f + 2.1f * i), i);
            });
        }
    }

    void Arch(Vector3 foot)
    {
        const float half = 2.2f, post = 2.8f;
        foreach (float side in Geo.Sides)
            Paint(Color.White).Box(foot + new Vector3(side * half, post / 2, 0), new(0.16f, post, 0.16f), near ? 0.03f : 0);
        Shine(foot.X, foot.Y + 3.4f, foot.Z - 0.6f, 6, 3.6f, 0.5f);
        if (near)
        {
            const int tufts = 34;
            // Both ends count: i = 0 sits on top of one post, i = 34 on the other, and i = 17 at
            // the crown, 2.8 + 1.5 = 4.3 m over the foot.
            for (int i = 0; i <= tufts; i++) Tuft(foot + Along(i / (float)tufts), 0.34f, i, 5);
            foreach (float side in Geo.Sides)
                for (int i = 0; i < 7; i++)
                    Tuft(foot + new Vector3(side * half, 0.55f + 0.34f * i, 0), 0.22f + 0.015f * i, i + (int)side + 1, 3);
            return;
        }
        for (int i = 0; i <= 14; i++)
        {
            var at = foot + Along(i / 14f);
            Paint(Vary(bush, 0.2f)).Ball(at, new(0.38f, 0.34f, 0.32f), 0, 0.2f);
            Paint(Bloom(i)).Ball(at + new Vector3(0.08f, 0.16f, -0.24f), new(0.2f), 0);
            Paint(Bloom(i + 4)).Ball(at + new Vector3(0.1f, 0.1f, 0.26f), new(0.2f), 0);
            Paint(Bloom(i + 2)).Ball(at + new Vector3(-0.16f, -0.1f, -0.26f), new(0.16f), 0);
        }

        static Vector3 Along(float t) => new(-half * Cos(PI * t), post + 1.5f * Sin(PI * t), 0);
    }

    static readonly Color bush = new(0.47f, 0.70f, 0.43f);

    // Leaves all round, with open flowers on them.
    void Tuft(Vector3 middle, float size, int seed, int flowers)
    {
        Color other = Geo.Hash(seed, 1) < 0.5f ? new(0.30f, 0.54f, 0.38f) : new(0.70f, 0.84f, 0.46f);
        Paint(Color.Lerp(bush, other, 0.45f * Geo.Hash(seed, 2))).Ball(middle, new(size, 0.92f * size, 0.9f * size), 1, 0.3f);
        for (int i = 0; i < flowers; i++)
        {
            float turn = Tau * (i + Geo.Hash(seed, 7)) / flowers;
            // A hash of 0 gives -0.45 and a hash of 1 gives 0.85, so the range leans towards the
            // upper side of the leaves.
            float up = 1.3f * Geo.Hash(seed * 3 + i, 5) - 0.45f;
            var away = Vector3.Normalize(new(Sin(turn), up, Cos(turn)));
            if (Season == TimeOfYear.Winter) Paint(Bloom(seed + i)).Ball(middle + away * size, new(0.055f));
            else solid.Color(Bloom(seed + i)).Blossom(middle + away * (size * 0.98f), 0.105f + 0.04f * Geo.Hash(i, seed), away);
        }
    }

    void Trough(Vector3 at, int number)
    {
        Paint(new(0.85f, 0.50f, 0.38f)).Box(at + new Vector3(0, 0.3f, 0), new(0.6f, 0.6f, 1.4f), near ? 0.05f : 0);
        if (near)
        {
            Paint(new(0.92f, 0.62f, 0.48f)).Box(at + new Vector3(0, 0.58f, 0), new(0.7f, 0.12f, 1.5f), 0.04f);
            // Seeds step by seven for five tufts, so no two troughs share one: number 0 uses 0 to
            // 4, number 1 uses 7 to 11.
            for (int k = 0; k < 5; k++) Tuft(at + new Vector3(0.06f * (k % 2 * 2 - 1), 0.76f, 0.28f * (k - 2)), 0.26f, 7 * number + k, 6);
            return;
        }
        for (int k = 0; k < 3; k++)
            Paint(k == 1 ? bush : Bloom(number + k)).Ball(at + new Vector3(0, 0.75f, 0.42f * (k - 1)), new(0.36f, 0.32f, 0.3f), 0);
    }

    // In winter the garden has berries.
    Color Bloom(int i) => Season == TimeOfYear.Winter ? berries[i % berries.Length] : Blooms[i % Blooms.Length];
}
