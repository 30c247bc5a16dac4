/*
 * Keeps a fixed number of specks rising slowly through a box of air and draws them in one sprite
 * batch. Create makes the node and has Build scatter the specks; from then on Step moves them, and
 * sets their brightness by the sunlight.
 */
namespace Pennyway;

/// <summary>Specks that float in the sunlit air before the shop's front.</summary>
public sealed class DustMotes : Component
{
    const int Count = 44;

    // Between the front and whoever stands in line: before a face they would be blots
    static readonly Vector3 min = new(-2.6f, 0.4f, -0.75f);
    static readonly Vector3 max = new(1.8f, 2.4f, -0.25f);
    static readonly Color tint = new Color(1, 0.98f, 0.9f).Linear();

    /// <summary>
    /// At is in world space and is taken into the batch's space only for drawing.
    /// </summary>
    readonly (Vector3 At, Vector2 Drift, float Phase, float Size)[] motes = new (Vector3, Vector2, float, float)[Count];
    SpriteBatch? specks;
    Camera? view;

    public static DustMotes Create(Sprite sprite, Camera? camera, Node parent)
    {
        var dust = new Node("DustMotes", parent).Add(new DustMotes());
        dust.Build(sprite, camera);
        return dust;
    }

    void Build(Sprite sprite, Camera? camera)
    {
        view = camera;
        specks = SpriteBatch.Create("Specks", Node, sprite, Count, 3);
        var random = Dice.Free;
        for (int i = 0; i < Count; i++)
        {
            // Divided by the picture's width, so a speck is 3 to 5 cm wide whatever the sprite;
            // the floor avoids dividing by zero.
            float size = random.Range(0.03f, 0.05f) / MathF.Max(sprite.Size.X, 0.001f);
            Vector3 at = new(random.Range(min.X, max.X), random.Range(min.Y, max.Y), random.Range(min.Z, max.Z));
            Vector2 drift = new(random.Range(-0.03f, 0.03f), random.Range(0.02f, 0.06f));
            motes[i] = (at, drift, random.Range(0f, 10f), size);
        }
    }

    protected override void Step()
    {
        if (!specks.Alive) return;
        var sun = Lighting.SunLight;
        // Full from a mean of about 0.45 upwards.
        float bright = FrameBudget.Lite ? 0 : Math.Clamp((sun.R + sun.G + sun.B) / 3 * 2.2f, 0, 1);
        var toLocal = specks.Node.ToLocal;
        // Specks are spread along the camera's own axes so that they face it; without a camera the
        // world's axes serve.
        Vector3 right = Vector3.TransformNormal(view.Alive ? view.Node.Right : Vector3.UnitX, toLocal);
        Vector3 up = Vector3.TransformNormal(view.Alive ? view.Node.Up : Vector3.UnitY, toLocal);
        for (int i = 0; i < Count; i++)
        {
            ref var mote = ref motes[i];
            mote.At.Y += mote.Drift.Y * Time.Delta;
            // At 0.02 to 0.06 m a second the 2 m climb takes 33 to 100 seconds; then the speck
            // starts at the bottom in a new spot.
            if (mote.At.Y > max.Y) mote.At = new(Dice.Free.Range(min.X, max.X), min.Y, Dice.Free.Range(min.Z, max.Z));
            else mote.At.X += (mote.Drift.X + 0.02f * MathF.Sin(0.7f * Time.Now + mote.Phase)) * Time.Delta;
            // Comes after the movement, so hidden specks drift on.
            if (bright <= 0)
            {
                specks.Hide(i);
                continue;
            }
            // Between 0.35 and 0.9 of the brightness.
            float twinkle = 0.35f + 0.55f * (0.5f + 0.5f * MathF.Sin(1.3f * Time.Now + 3 * mote.Phase));
            specks.SetSprite(i, Vector3.Transform(mote.At, toLocal), right * mote.Size, up * mote.Size, tint with { A = bright * twinkle });
        }
        specks.Apply();
    }
}
