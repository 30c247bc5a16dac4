namespace Pennyway;

/// <summary>Umbrellas in seven colours, open over a head or folded in the stand.</summary>
public static class Umbrellas
{
    const int Panels = 8;
    const float LeansBack = 4;                                            // degrees
    const float LeansOver = 8;                                            // degrees, to cover the head
    static readonly Vector3 grip = new(0.3f, 0.62f, 0.22f);               // metres from the feet: the stick passes beside the head
    const float BrimY = 1.14f;                                            // metres from the feet to a hat's brim
    const float AirToHead = 0.03f;                                        // metres between them

    const float RimRadius = 0.52f;                                        // metres from the stick
    const float RimY = 0.8f;                                              // metres above the hand
    const float ShoulderY = 0.93f;                                        // metres above the hand
    const float TipY = 1.01f;                                             // metres above the hand
    const float FrontZ = 0.06f;                                           // z of the shop's front, with a little air
    const float DrawnIn = 0.01f;                                          // least share of its width, when it is drawn in

    static readonly Color[] canopies =
    [
        new(0.93f, 0.48f, 0.42f), new(0.36f, 0.64f, 0.66f), new(0.98f, 0.8f, 0.34f), new(0.74f, 0.62f, 0.9f),
        new(0.48f, 0.78f, 0.58f), new(0.97f, 0.6f, 0.7f), new(0.46f, 0.6f, 0.88f),
    ];
    static readonly Color stick = new(0.3f, 0.26f, 0.28f);
    static readonly Color wood = new(0.55f, 0.34f, 0.22f);

    public static int Count => canopies.Length;
    public static int Wrap(int color) => (color % Count + Count) % Count;
    public static Color Canopy(int color) => canopies[Wrap(color)];

    /// <summary>How large an open umbrella is on the smaller bodies.</summary>
    public static Vector3 OnBody => new(1 / Grown.Scale);
    /// <summary>How small an umbrella is once it has closed.</summary>
    public static Vector3 Folded => new(0.175f, 1.3f, 0.175f);

    /// <summary>A new open umbrella; the body holds it at its origin.</summary>
    public static Node Open(ShopCatalog catalog, Node body, int color)
    {
        var canopy = Canopy(color);
        var umbrella = new Node("Umbrella", body) { Scale = OnBody };
        Geo.Shared("UmbrellaOpen" + Wrap(color), umbrella, geo => Build(geo, new(catalog.Toon), canopy));
        return umbrella;
    }

    /// <summary>Holds an umbrella in the right hand for this frame, or in the left one.
    /// Hand and stick make room for the head, however that is held.</summary>
    public static void Hold(Node umbrella, Walker who, bool left = false)
    {
        var side = left ? -1 : 1;
        var outward = side * who.Node.Right;
        var leans = who.Node.Rotation * Maths.Euler(-LeansBack, 0, LeansOver * side);
        var along = Vector3.Transform(Vector3.UnitY, leans);
        var hand = who.FromBody(grip with { X = grip.X * side });
        umbrella.Position = who.Arms.RaiseHand(hand + InHead(who, hand, along, outward) * outward, left);
        var aside = InHead(who, umbrella.Position, along, outward) / (BrimY - grip.Y);
        umbrella.Rotation = Maths.Between(along, Vector3.Normalize(along + aside * outward)) * leans;
        var wide = OpenShare(umbrella);
        umbrella.Children[0].Scale = new(wide, 1, wide);
    }

    // How wide it may open, as a share: whoever walks close along the shop's front draws it in, or it would come through the wall.
    static float OpenShare(Node umbrella)
    {
        var up = umbrella.Up;
        var middle = umbrella.Position + RimY * up;
        var reach = RimRadius * MathF.Sqrt(MathF.Max(0, 1 - up.Z * up.Z));
        return Math.Clamp((middle.Z - FrontZ) / reach, DrawnIn, 1);
    }

    // Metres further out that a stick would have to go up `along` from this hand, to pass beside hat and hair.
    static float InHead(Walker who, Vector3 hand, Vector3 along, Vector3 outward)
    {
        if (who.Bearing.Skull is not { Middle: { } middle } head) return 0;
        var off = Crowd.Flat(hand + along * (BrimY - grip.Y) - middle);
        var room = head.Reach(off) + AirToHead;
        var across = Vector3.Dot(off, outward);
        var deep = room * room - (off - across * outward).LengthSquared();
        return deep > 0 ? MathF.Max(0, MathF.Sqrt(deep) - across) : 0;
    }

    static void Build(Geo geo, Surface paint, Color canopy)
    {
        geo.Paint = stick;
        geo.Tube(new(0, 0.05f, 0), new(0, TipY + 0.05f, 0), 0.012f, paint, 6);
        geo.Paint = wood;
        geo.Tube(new(0, -0.1f, 0), new(0, 0.06f, 0), 0.018f, paint, 6, 0.015f);
        for (var i = 0; i < Panels; i++)
        {
            geo.Paint = i % 2 == 0 ? canopy : Color.Lerp(canopy, Color.White, 0.25f);
            Vector3 tip = new(0, TipY, 0);
            Vector3 low = At(i, RimRadius, RimY), lowNext = At(i + 1, RimRadius, RimY);
            Vector3 high = At(i, 0.3f, ShoulderY), highNext = At(i + 1, 0.3f, ShoulderY);
            var middle = (low + lowNext) * 0.47f + new Vector3(0, RimY * 0.06f + 0.015f, 0);    // the rim hangs in bows
            foreach (var up in sides)
            {
                var outward = new Vector3(0, up, 0);
                geo.Face([tip, high, highNext], paint, outward);
                geo.Face([high, low, middle], paint, outward);
                geo.Face([high, middle, highNext], paint, outward);
                geo.Face([highNext, middle, lowNext], paint, outward);
            }
        }

        static Vector3 At(int corner, float radius, float y)
        {
            var angle = corner * MathF.Tau / Panels;
            return new(radius * MathF.Cos(angle), y, radius * MathF.Sin(angle));
        }
    }

    static readonly float[] sides = [1, -1];

    /// <summary>A folded umbrella, its foot at the origin, the handle up. The canopy comes first, so that it can be tinted apart.</summary>
    public static Node FoldedUp(ShopCatalog catalog, Node parent) => Geo.Shared("UmbrellaFolded", parent, geo =>
    {
        Surface canopy = new(catalog.Toon), rest = new(catalog.Paint(Color.White));
        geo.Paint = Color.White;
        geo.Tube(new(0, 0.05f, 0), new(0, 0.18f, 0), 0.013f, canopy, 8, 0.032f);
        geo.Tube(new(0, 0.18f, 0), new(0, 0.44f, 0), 0.032f, canopy, 8, 0.03f);
        geo.Tube(new(0, 0.44f, 0), new(0, 0.6f, 0), 0.03f, canopy, 8, 0.01f);
        geo.Paint = stick;
        geo.Tube(default, new(0, 0.06f, 0), 0.007f, rest, 6, 0.01f);
        geo.Tube(new(0, 0.58f, 0), new(0, 0.72f, 0), 0.008f, rest, 6);
        geo.Paint = wood;
        geo.Tube(new(0, 0.7f, 0), new(0, 0.75f, 0), 0.011f, rest, 6);
        var last = new Vector3(0, 0.75f, 0);
        for (var i = 1; i <= 6; i++)
        {
            var angle = i * MathF.PI / 6;
            var next = new Vector3(0.032f * (1 - MathF.Cos(angle)), 0.75f + 0.032f * MathF.Sin(angle), 0);
            geo.Tube(last, next, 0.011f, rest, 6);
            last = next;
        }
        geo.Tube(last, last - new Vector3(0, 0.025f, 0), 0.011f, rest, 6, 0.009f);
    });
}
