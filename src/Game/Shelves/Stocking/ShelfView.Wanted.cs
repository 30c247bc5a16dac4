namespace Pennyway;

/// The compartment that waits for the goods in hand is framed with light, and lit from behind while nothing stands there.
partial class ShelfView
{
    const float LookEvery = 0.2f;                                         // seconds
    const float Dimmest = 0.7f;                                           // of full light
    const float Pulse = 4.2f;                                             // a second

    const float Skin = 0.006f;                                            // metres
    const float UnderTags = 0.0005f;                                      // metres
    const float AroundGoods = 1.16f;                                      // of a compartment's size: the line lies on its boards

    static readonly Color light = Color.Hex("FFFCE8"), edge = Color.Hex("F5821E");       // either is seen on any wood

    Sprite? soft, frame;
    SpriteRenderer? glow, back;
    Section? lit;
    float lookAgain;

    void LightWanted()
    {
        if (Time.Real >= lookAgain)
        {
            lookAgain = Time.Real + LookEvery;
            Light(Waiting());
        }
        if (!lit.Alive || !glow.Alive || !back.Alive) return;
        glow.Alpha = Dimmest + (1 - Dimmest) * (0.5f + 0.5f * MathF.Sin(Pulse * Time.Real));
        (back.Alpha, back.Node.Active) = (glow.Alpha, lit.Visible == 0);
    }

    /// From the room it leads to the shelf, and there to the compartment.
    Section? Waiting()
    {
        if (Shop.Roaming) return State.HeldProduct is { } product ? Shelf!.WantedInRoom(product) : null;
        var stocking = Shop.Mode == MarketMode.Shelf && Shelf is { TakingBack: false, Unit: { Alive: true, InMiddle: false } };
        return stocking ? Shelf!.WantedSection() : null;
    }

    void Light(Section? wanted)
    {
        if (wanted == lit && (wanted == null || glow.Alive)) return;
        lit = wanted;
        if (glow.Alive) glow.Node.Destroy();
        if (back.Alive) back.Node.Destroy();
        glow = back = null;
        if (!wanted.Alive) return;
        soft ??= FxSprites.Paint("Wanted", static (x, y) => light with { A = Math.Clamp(1.7f * (1 - Squarish(x, y)), 0, 1) });
        frame ??= FxSprites.Paint("WantedFrame", Frame);
        var deep = wanted.Inner.Z / 2 - Skin;
        back = Hang(soft, 1.08f, deep);
        glow = Hang(frame, AroundGoods, wanted.Label.Alive ? wanted.Label.Node.LocalPosition.Z - UnderTags : -deep);

        SpriteRenderer Hang(Sprite sprite, float size, float z)
        {
            var place = new Node("Wanted", wanted.Node) { LocalPosition = new(0, wanted.Inner.Y / 2, z) };
            place.Scale = new(wanted.Inner.X * size, wanted.Inner.Y * size, 1);
            return place.Add(new SpriteRenderer { Sprite = sprite });
        }
    }

    /// A line of light with a warm edge.
    static Color Frame(float x, float y)
    {
        const float middle = 0.86f;
        const float line = 0.05f;
        const float half = 0.13f;
        var off = MathF.Abs(middle - Squarish(x, y));
        return Color.Lerp(light, edge, Math.Clamp((off - line) / 0.03f, 0, 1)) with { A = Math.Clamp(2 * (half - off) / (half - line), 0, 1) };
    }

    /// How far from the middle, where a square with round corners counts as a circle.
    static float Squarish(float x, float y) => MathF.Sqrt(MathF.Sqrt(x * x * x * x + y * y * y * y));
}
