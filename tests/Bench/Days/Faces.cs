using Picture = Pennyway.Picture;

/// <summary>Counts the people in the picture: how many show their face, whose is hidden by whom,
/// how often two of them do something together, and how often somebody stands in front.</summary>
sealed class Faces(ShopDirector shop)
{
    const float HeadHeight = 0.92f;                                       // metres over the feet, to its middle
    const float NeckHeight = 0.7f;                                        // metres over the feet
    const float Waist = 0.35f;                                            // metres over the feet
    const float HalfHead = 0.22f;                                         // metres
    const float HalfBody = 0.17f;                                         // metres
    const int RaysAcross = 5;                                             // across a head, and down it
    const float HiddenShare = 0.2f;                                       // of a head
    const float FacingCosine = -0.2f;                                     // the cosine of how far a body may be turned from the player
    const float InFrontZ = -2.3f;                                         // z: in front is who stands nearer, where the eye looks first
    const float MiddleShare = 0.6f;                                       // of half the picture's width, to both sides of its middle
    const int MostTold = 8;                                               // of those who hide each other, the most frequent

    readonly record struct Seen(Walker Who, Vector2 Feet, float Away);    // tangents

    readonly List<Seen> there = [];
    readonly Dictionary<string, int> hiders = [];
    int looks, pairs, fronts, people, free, hidden, turned, under, walking;

    public void Look()
    {
        Find();
        looks++;
        people += there.Count;
        if (there.Exists(one => one.Who is Shopper shopper && shop.People.Meetings.Of(shopper) is { Clock: > 0 })) pairs++;
        var front = false;
        foreach (var one in there)
        {
            if (one.Who.GaitSpeed > 0) walking++;
            if (UnderButtons(one.Who)) under++;
            else if (Hider(one) is { } other)
            {
                hidden++;
                var pair = $"{Does(other)} before {Does(one.Who)}";
                hiders[pair] = hiders.GetValueOrDefault(pair) + 1;
            }
            else if (TurnedAway(one.Who)) turned++;
            else
            {
                free++;
                front |= StandsInFront(one);
            }
        }
        if (front) fronts++;
    }

    void Find()
    {
        var eye = shop.View!.Node;
        there.Clear();
        foreach (var body in Crowd.Bodies)
        {
            if (body.Walker is not { Alive: true } who || !shop.People.Sight.Sees(who.Node, inShop: true)) continue;
            var off = who.Node.Position - eye.Position;
            var away = Vector3.Dot(off, eye.Forward);
            there.Add(new(who, new(Vector3.Dot(off, eye.Right) / away, Vector3.Dot(off, eye.Up) / away), away));
        }
    }

    bool UnderButtons(Walker who) =>
        shop.View!.ToView(who.Node.Position + new Vector3(0, Waist, 0)) is { Y: < Picture.Low, X: < Picture.LowLeft or > Picture.LowRight };

    bool TurnedAway(Walker who) =>
        Vector3.Dot(who.Node.Forward, Vector3.Normalize(Crowd.Flat(shop.View!.Node.Position - who.Node.Position))) < FacingCosine;

    bool StandsInFront(in Seen one)
    {
        var half = shop.View!.Aspect * MathF.Tan(shop.View.Fov * MathF.PI / 360);
        return one.Who.GaitSpeed == 0 && one.Who.Node.Position.Z < InFrontZ && MathF.Abs(one.Feet.X) < MiddleShare * half;
    }

    /// <summary>Counts the people whom the last look found between two x:
    /// how many, how many of them are hidden, and the most on two square metres.</summary>
    public (int People, int Hidden, int Knot) Between(float left, float right)
    {
        const float reach = 0.8f;                                         // metres
        var (count, covered, knot) = (0, 0, 0);
        foreach (var one in there)
        {
            var at = one.Who.Node.Position;
            if (at.X <= left || at.X >= right) continue;
            count++;
            if (Hider(one) != null) covered++;
            knot = Math.Max(knot, there.Count(other => Crowd.Flat(other.Who.Node.Position - at).Length() < reach));
        }
        return (count, covered, knot);
    }

    // Whoever covers most of a head, if it is much.
    Walker? Hider(in Seen one)
    {
        var (who, most) = (default(Walker), HiddenShare * RaysAcross * RaysAcross);
        foreach (var other in there)
        {
            if (other.Away >= one.Away) continue;
            var hits = 0;
            for (var i = 0; i < RaysAcross * RaysAcross; i++)
            {
                var spot = new Vector2(0, HeadHeight) + HalfHead * new Vector2(Spread(i % RaysAcross), Spread(i / RaysAcross));
                var at = (one.Feet + spot / one.Away - other.Feet) * other.Away;
                if (at.Y > 0 && at.Y < HeadHeight + HalfHead && MathF.Abs(at.X) < (at.Y < NeckHeight ? HalfBody : HalfHead)) hits++;
            }
            if (hits >= most) (who, most) = (other.Who, hits);
        }
        return who;

        static float Spread(int ray) => 2 * ray / (RaysAcross - 1f) - 1;
    }

    string Does(Walker who) => who switch
    {
        Shopper { Chat.Chatting: true } => "talks",
        { GaitSpeed: > 0 } => who is Shopper ? "walks" : "staff on the way",
        Shopper { Around.Lingers: true } => "stands about",
        Shopper shopper => shop.Tills.All.Any(till => till.Line.Has(shopper)) ? "queues" : "shops",
        _ => "staff",
    };

    public override string ToString()
    {
        if (people == 0) return "nobody";
        string[] told =
        [
            $"{people / (float)looks:0.0} people in a picture",
            $"two of them together in {100f * pairs / looks:0} %",
            $"somebody stands in front in {100f * fronts / looks:0} %",
            $"{Share(walking)} walk", $"{Share(free)} show their face", $"{Share(hidden)} are hidden by others",
            $"{Share(under)} by buttons", $"{Share(turned)} turn away",
        ];
        var most = hiders.OrderByDescending(pair => pair.Value).Take(MostTold).Select(pair => $"\n{pair.Value,5} {pair.Key}");
        return string.Join(", ", told) + string.Concat(most);

        string Share(int some) => $"{100f * some / people:0} %";
    }
}
