namespace Pennyway;

// Frames the compartment that waits for the goods in hand with light, from behind while nothing stands there.
partial class ShelfView
{
    const float LookEvery = 0.2f;                                         // seconds
    const float DimmestGlow = 0.7f;                                       // of full light
    const float PulseSpeed = 4.2f;                                        // a second

    const float GlowGap = 0.006f;                                         // metres
    const float UnderTags = 0.0005f;                                      // metres
    const float LyingHeight = 0.4f;                                       // of a leaning compartment's height: goods lie in it
    const float BackScale = 1.08f;                                        // of a compartment's size
    const float GlowScale = 1.16f;                                        // of a compartment's size: the line lies on its boards

    static readonly Color light = Color.Hex("FFFCE8"), edge = Color.Hex("F5821E");       // either is seen on any wood

    Sprite? soft, frame;
    SpriteRenderer? glow, back;
    Section? lit;
    bool facesEye;
    float lookAgain;

    void LightWanted()
    {
        if (Time.Real >= lookAgain)
        {
            lookAgain = Time.Real + LookEvery;
            Light(Waiting());
        }
        if (!lit.Alive || !glow.Alive || !back.Alive) return;
        glow.Alpha = DimmestGlow + (1 - DimmestGlow) * (0.5f + 0.5f * MathF.Sin(PulseSpeed * Time.Real));
        (back.Alpha, back.Node.Active) = (glow.Alpha, lit.Visible == 0 && !BehindDoor(lit));
        if (facesEye) FaceEye(lit);
    }

    // The compartment that waits for the goods in hand, from the free view or from the shelf.
    Section? Waiting()
    {
        if (Shop.Roaming) return State.HeldProduct is { } product ? Fingers!.WantedInRoom(product) : null;
        var stocking = Shop.Mode == ShopMode.Shelf && Fingers is { TakingBack: false, Unit.Alive: true };
        return stocking ? Fingers!.WantedSection() : null;
    }

    void Light(Section? wanted)
    {
        var faces = wanted.Alive && (wanted.Unit.InMiddle || BehindDoor(wanted));
        if (wanted == lit && faces == facesEye && (wanted == null || glow.Alive)) return;
        (lit, facesEye) = (wanted, faces);
        if (glow.Alive) glow.Node.Destroy();
        if (back.Alive) back.Node.Destroy();
        glow = back = null;
        if (!wanted.Alive) return;
        soft ??= FxSprites.Paint("Wanted", static (x, y) => light with { A = Math.Clamp(1.7f * (1 - Squarish(x, y)), 0, 1) });
        frame ??= FxSprites.Paint("WantedFrame", Frame);
        var (inner, middle) = (wanted.InnerSize, wanted.InnerSize.Y / 2);
        glow = Hang(frame, GlowScale * new Vector2(inner.X, inner.Y), new(0, middle, FrontOf(wanted)));
        back = Hang(soft, BackScale * new Vector2(inner.X, inner.Y), new(0, middle, inner.Z / 2 - GlowGap));
        if (!faces) return;
        FaceEye(wanted);
        (back.Node.LocalPosition, back.Node.LocalRotation) = (new(0, LayerDepth.PlaceLight, 0), Maths.Euler(90, 0, 0));
        back.Node.Scale = new(BackScale * inner.X, BackScale * inner.Z, 1);

        SpriteRenderer Hang(Sprite sprite, Vector2 size, Vector3 at)
        {
            var place = new Node("Wanted", wanted.Node) { LocalPosition = at, Scale = new(size.X, size.Y, 1) };
            return place.Add(new SpriteRenderer { Sprite = sprite });
        }
    }

    static float FrontOf(Section section) =>
        section.Label.Alive ? section.Label.Node.LocalPosition.Z - UnderTags : GlowGap - section.InnerSize.Z / 2;

    // Whether the compartment is behind a door: a machine is only open in its close-up.
    bool BehindDoor(Section section) => section.IsLane && Shop.Roaming;

    // What the light goes round, in the compartment's frame: on low units the goods as they are seen from
    // above, on a closed machine a whole tray.
    (Vector3 Middle, Vector3 Half, float Front) BoxOf(Section section)
    {
        var (inner, front) = (section.InnerSize, -FrontOf(section));
        if (section.Unit.IsFreezer) return (new(0, inner.Y, 0), new(inner.X / 2, 0, inner.Z / 2), front);
        if (!BehindDoor(section))
        {
            var height = section.Node.LocalRotation == Quaternion.Identity ? inner.Y : LyingHeight * inner.Y;
            return (new(0, height / 2, 0), new(inner.X / 2, height / 2, inner.Z / 2), front);
        }
        var (low, top) = (new Vector3(float.MaxValue), new Vector3(float.MinValue));
        foreach (var lane in section.Unit.Sections)
        {
            var (at, half) = (lane.Node.LocalPosition - section.Node.LocalPosition, lane.InnerSize / 2);
            low = Vector3.Min(low, at - half with { Y = 0 });
            top = Vector3.Max(top, at + half with { Y = lane.InnerSize.Y });
        }
        var door = section.Unit.Hit is { Alive: true } box ? section.Node.Position.Z - box.Bounds.Center.Z + box.Bounds.Size.Z / 2 : front;
        return ((low + top) / 2, (top - low) / 2, door + GlowGap);
    }

    // The frame stands before all of it, turned to the eye.
    void FaceEye(Section section)
    {
        var (eye, place, (center, half, front)) = (Shop.View.Node, section.Node, BoxOf(section));
        var middle = Vector3.Transform(center, place.ToWorld) - eye.Position;
        var (ahead, up) = (Vector3.Transform(Vector3.UnitZ, eye.Rotation), Vector3.Transform(Vector3.UnitY, eye.Rotation));
        var (tall, deep) = (Vector3.Transform(Vector3.UnitY, place.Rotation), Vector3.Transform(Vector3.UnitZ, place.Rotation));
        var height = half.Y * MathF.Abs(Vector3.Dot(tall, up)) + half.Z * MathF.Abs(Vector3.Dot(deep, up));
        var before = half.Y * MathF.Abs(Vector3.Dot(tall, ahead)) + front * MathF.Abs(Vector3.Dot(deep, ahead));
        var nearer = 1 - before / MathF.Max(Vector3.Dot(middle, ahead), 2 * before);
        (glow!.Node.Position, glow.Node.Rotation) = (eye.Position + nearer * middle, eye.Rotation);
        glow.Node.Scale = 2 * GlowScale * nearer * new Vector3(half.X, height, 1);
    }

    // A line of light with a warm edge.
    static Color Frame(float x, float y)
    {
        const float middle = 0.86f;
        const float line = 0.05f;
        const float half = 0.13f;
        var off = MathF.Abs(middle - Squarish(x, y));
        var shown = Math.Clamp(2 * (half - off) / (half - line), 0, 1);
        return Color.Lerp(light, edge, Math.Clamp((off - line) / 0.03f, 0, 1)) with { A = shown };
    }

    // How far from the middle, where a square with round corners counts as a circle.
    static float Squarish(float x, float y) => MathF.Sqrt(MathF.Sqrt(x * x * x * x + y * y * y * y));
}
