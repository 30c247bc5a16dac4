namespace Pennyway;

/// The compartment that waits for the goods in hand is softly lit from behind, or framed with light where goods hide its back.
partial class ShelfView
{
    const float LookEvery = 0.2f;                                         // seconds
    const float Dimmest = 0.45f;                                          // of full light
    const float Brighter = 0.45f;                                         // of full light
    const float Pulse = 4.2f;                                             // a second

    const float Skin = 0.006f;                                            // metres

    static readonly Color Waiting = new(1, 0.96f, 0.7f);

    Sprite? soft, frame;
    SpriteRenderer? glow;
    Section? lit;
    float lookAgain;

    void LightWanted()
    {
        if (Time.Real >= lookAgain)
        {
            lookAgain = Time.Real + LookEvery;
            var stocking = Shop.Mode == MarketMode.Shelf && Shelf is { TakingBack: false, Unit: { Alive: true, InMiddle: false } };
            Light(stocking ? Shelf!.WantedSection() : null);
        }
        if (!lit.Alive || !glow.Alive) return;
        var (stocked, deep) = (lit.Visible > 0, lit.Inner.Z / 2);
        glow.Node.LocalPosition = new(0, lit.Inner.Y / 2, stocked ? -deep - Skin : deep - Skin);
        glow.Sprite = stocked ? frame : soft;
        glow.Alpha = Dimmest + Brighter * (0.5f + 0.5f * MathF.Sin(Pulse * Time.Real));
    }

    void Light(Section? wanted)
    {
        if (wanted == lit && (wanted == null || glow.Alive)) return;
        lit = wanted;
        if (glow.Alive) glow.Node.Destroy();
        glow = null;
        if (!wanted.Alive) return;
        soft ??= FxSprites.Paint("Wanted", static (x, y) => new(1, 1, 1, Math.Clamp(1.7f * (1 - Squarish(x, y)), 0, 1)));
        frame ??= FxSprites.Paint(
            "WantedFrame", static (x, y) => new(1, 1, 1, Math.Clamp(1 - MathF.Abs(0.86f - Squarish(x, y)) / 0.14f, 0, 1)));
        var inner = wanted.Inner;
        glow = new Node("Wanted", wanted.Node).Add(new SpriteRenderer { Sprite = soft, Color = Waiting });
        glow.Node.Scale = new(inner.X * 1.08f, inner.Y * 1.1f, 1);
    }

    /// How far from the middle, where a square with round corners counts as a circle.
    static float Squarish(float x, float y) => MathF.Sqrt(MathF.Sqrt(x * x * x * x + y * y * y * y));
}
