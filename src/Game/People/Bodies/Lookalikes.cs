namespace Pennyway;

/// <summary>Who was seen in the shop just now, so that the next one can be told apart from them at a glance.
/// Regulars are known by their shirts and their hair: others rather come in different ones.</summary>
sealed class Lookalikes(IEnumerable<RegularDefinition> regulars)
{
    const int JustCame = 8;                                               // looks given out that may not have a body yet
    const float SameColor = 0.30f;                                        // nearer than this on the colour cube, two shirts look alike

    // How much each likeness weighs. Two in the very same shirt are seen from across the shop.
    const int SameFaceAndHair = 6;
    const int SameHaircut = 5;
    const int SameHat = 6;
    const int AlikeShirt = 4;
    const int SameShirt = 26;
    const int SameHairdo = 26;                                            // as a regular
    const int AlikeLegs = 1;
    const int SameFace = 2;

    readonly record struct Sight(string? Hair, string? Hat, string? Face, string? Top, Color? Shirt, Color? Legs);

    readonly HashSet<string> known = [.. regulars.Select(regular => "Top_" + regular.Look.Top)];
    readonly HashSet<(string? Cut, string? Face)> hairdos =
        [.. regulars.Where(regular => !regular.Look.InHat).Select(regular => Hairdo("Hair_" + regular.Look.Hair, "Face_" + regular.Look.Face))];
    readonly List<Sight> here = [];
    readonly Queue<Sight> came = new(JustCame);

    /// <summary>Notes who is here now, and what they wear.</summary>
    public void Look(List<PoolBody> bodies)
    {
        here.Clear();
        foreach (var body in bodies) if (body.Alive && body.Taken) here.Add(See(body.WornNames));
        here.AddRange(came);
    }

    /// <summary>Notes the look of somebody who is about to come.</summary>
    public void NoteLook(List<string> look)
    {
        if (came.Count == JustCame) came.Dequeue();
        came.Enqueue(See(look));
    }

    /// <summary>How like those who are here somebody would look: 0 = like nobody.
    /// One twin is worse than a few who are a little alike.</summary>
    public int Likeness(List<string> look)
    {
        var one = See(look);
        int sum = one.Top != null && known.Contains(one.Top) ? SameShirt * SameShirt : 0;
        if (one.Hat == null && hairdos.Contains(Hairdo(one.Hair, one.Face))) sum += SameHairdo * SameHairdo;
        foreach (var other in here)
        {
            int alike = Likeness(one, other);
            sum += alike * alike;
        }
        return sum;
    }

    /// <summary>How alike two people look: 0 for two who can be told apart at a glance.</summary>
    public static int Likeness(PoolBody one, PoolBody other) => Likeness(See(one.WornNames), See(other.WornNames));

    static int Likeness(in Sight one, in Sight other)
    {
        int sum = (AlikeColors(one.Shirt, other.Shirt) ? AlikeShirt : 0) + (one.Top == other.Top ? SameShirt : 0);
        if (one.Hat != null || other.Hat != null) sum += one.Hat == other.Hat ? SameHat : 0;
        else if (Haircuts.SameOutline(one.Hair, other.Hair)) sum += SameHaircut;
        if (AlikeColors(one.Legs, other.Legs)) sum += AlikeLegs;
        if (one.Face != other.Face) return sum;
        return sum + (HairColor(one.Hair) == HairColor(other.Hair) ? SameFaceAndHair : SameFace);
    }

    // A face has hair colours of its own; silver is the same on all.
    static (string? Cut, string? Face) Hairdo(string? cut, string? face) => (cut, Haircuts.Silver(cut) ? null : face);

    internal static int HairColor(string? hair) => hair == null || Haircuts.Silver(hair) ? -1 : Haircuts.Dye(hair);

    public static bool AlikeColors(Color? one, Color? other, float apart = SameColor) =>
        one is { } a && other is { } b && Vector3.DistanceSquared(new(a.R, a.G, a.B), new(b.R, b.G, b.B)) < apart * apart;

    static Sight See(List<string> look)
    {
        string? hair = null, hat = null, face = null, top = null;
        Color? shirt = null, legs = null;
        foreach (string piece in look)
            switch (piece[0])
            {
                case 'H' when piece.StartsWith("Hair_", StringComparison.Ordinal): hair = piece; break;
                case 'H': hat = piece; break;
                case 'F': face = piece; break;
                case 'T': (top, shirt) = (piece, Garment.ColorOf(piece)); break;
                case 'B' when piece.StartsWith("Bottom_", StringComparison.Ordinal): legs = Garment.ColorOf(piece); break;
            }
        return new(hair, hat, face, top, shirt, legs);
    }
}
