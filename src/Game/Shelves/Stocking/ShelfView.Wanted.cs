namespace Pennyway;

/// The compartment that waits for the goods in hand is softly lit from behind.
partial class ShelfView
{
    const float LookEvery = 0.2f;                                         // seconds
    const float Dimmest = 0.45f, Brighter = 0.45f, Pulse = 4.2f;           // of full light; a second

    static readonly Color Waiting = new(1, 0.96f, 0.7f);

    Sprite? soft;
    SpriteRenderer? glow;
    Section? lit;
    float lookAgain;

    void LightWanted()
    {
        if (Time.Real >= lookAgain)
        {
            lookAgain = Time.Real + LookEvery;
            Light(Shop.Mode == MarketMode.Shelf && Shelf is { TakingBack: false, Fixture: { Alive: true, InMiddle: false } } ? Shelf.WantedSection() : null);
        }
        if (lit.Alive && glow.Alive) glow.Alpha = Dimmest + Brighter * (0.5f + 0.5f * MathF.Sin(Pulse * Time.Real));
    }

    void Light(Section? wanted)
    {
        if (wanted == lit && (wanted == null || glow.Alive)) return;
        lit = wanted;
        if (glow.Alive) glow.Node.Destroy();
        glow = null;
        if (!wanted.Alive) return;
        soft ??= FxSprites.Paint("Wanted", static (x, y) => new(1, 1, 1, Math.Clamp(1.7f * (1 - MathF.Sqrt(MathF.Sqrt(x * x * x * x + y * y * y * y))), 0, 1)));
        glow = new Node("Wanted", wanted.Node) { LocalPosition = new(0, wanted.Inner.Y / 2, wanted.Inner.Z / 2 - 0.006f), Scale = new(wanted.Inner.X * 1.08f, wanted.Inner.Y * 1.1f, 1) }.Add(new SpriteRenderer { Sprite = soft, Color = Waiting });
    }
}
