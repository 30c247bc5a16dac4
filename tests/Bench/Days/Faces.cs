using Picture = Pennyway.Picture;

/// Of the people in the picture: how many show their face, whose is hidden by whom, how often two of them do something together, and how often somebody stands in front.
sealed class Faces(MarketDirector shop)
{
    const float High = 0.92f, HalfHead = 0.22f, HalfBody = 0.17f, Neck = 0.7f, Waist = 0.35f;      // metres, over the feet and to each side
    const int Rays = 5;                                                   // across a head, and down it
    const float Hidden = 0.2f;                                            // of a head
    const float Open = -0.2f;                                             // the cosine of how far a body may be turned from the player
    const float InFront = -2.3f, Aside = 0.6f;                            // z; of half the picture's width: there the eye looks first
    const int Told = 8;                                                   // of those who hide each other, the most frequent

    readonly record struct Seen(Walker Who, Vector2 Feet, float Away);    // tangents

    readonly List<Seen> there = [];
    readonly Dictionary<string, int> hiders = [];
    int looks, pairs, fronts, people, free, hidden, turned, under, walking;

    public void Look()
    {
        var eye = shop.View!.Node;
        there.Clear();
        foreach (var body in Crowd.Bodies)
            if (body.Walker is { Alive: true } who && shop.People.Sight.Sees(who.Node, inShop: true) && who.Node.Position - eye.Position is var off && Vector3.Dot(off, eye.Forward) is var away)
                there.Add(new(who, new(Vector3.Dot(off, eye.Right) / away, Vector3.Dot(off, eye.Up) / away), away));
        looks++;
        people += there.Count;
        if (there.Exists(one => one.Who is Shopper shopper && shop.People.Meetings.Of(shopper) is { Clock: > 0 })) pairs++;
        var front = false;
        foreach (var one in there)
        {
            if (one.Who.GaitSpeed > 0) walking++;
            var waist = shop.View.ToView(one.Who.Node.Position + new Vector3(0, Waist, 0));
            if (waist.Y < Picture.Low && waist.X is < Picture.LowLeft or > Picture.LowRight) under++;
            else if (Hider(one) is { } other)
            {
                hidden++;
                var pair = $"{Does(other)} before {Does(one.Who)}";
                hiders[pair] = hiders.GetValueOrDefault(pair) + 1;
            }
            else if (Vector3.Dot(one.Who.Node.Forward, Vector3.Normalize(Crowd.Flat(eye.Position - one.Who.Node.Position))) < Open) turned++;
            else
            {
                free++;
                front |= one.Who.GaitSpeed == 0 && one.Who.Node.Position.Z < InFront && MathF.Abs(one.Feet.X) < Aside * shop.View.Aspect * MathF.Tan(shop.View.Fov * MathF.PI / 360);
            }
        }
        if (front) fronts++;
    }

    /// Of those whom the last look found between two x: how many, how many of them are hidden, and the most on two square metres.
    public (int People, int Hidden, int Knot) Between(float left, float right)
    {
        const float Reach = 0.8f;                                         // metres
        var (count, covered, knot) = (0, 0, 0);
        foreach (var one in there)
        {
            var at = one.Who.Node.Position;
            if (at.X <= left || at.X >= right) continue;
            count++;
            if (Hider(one) != null) covered++;
            knot = Math.Max(knot, there.Count(other => Crowd.Flat(other.Who.Node.Position - at).Length() < Reach));
        }
        return (count, covered, knot);
    }

    /// Who covers most of a head, if it is much.
    Walker? Hider(in Seen one)
    {
        var (who, most) = (default(Walker), Hidden * Rays * Rays);
        foreach (var other in there)
        {
            if (other.Away >= one.Away) continue;
            var hits = 0;
            for (var i = 0; i < Rays * Rays; i++)
            {
                var ray = one.Feet + new Vector2((i % Rays / (Rays - 1f) * 2 - 1) * HalfHead, High + (i / Rays / (Rays - 1f) * 2 - 1) * HalfHead) / one.Away;
                var at = (ray - other.Feet) * other.Away;
                if (at.Y > 0 && at.Y < High + HalfHead && MathF.Abs(at.X) < (at.Y < Neck ? HalfBody : HalfHead)) hits++;
            }
            if (hits >= most) (who, most) = (other.Who, hits);
        }
        return who;
    }

    string Does(Walker who) => who switch
    {
        Shopper { Chat.On: true } => "talks",
        { GaitSpeed: > 0 } => who is Shopper ? "walks" : "staff on the way",
        Shopper { Around.Lingers: true } => "stands about",
        Shopper shopper => shop.Tills.All.Any(till => till.Line.Has(shopper)) ? "queues" : "shops",
        _ => "staff",
    };

    public override string ToString()
    {
        if (people == 0) return "nobody";
        var told = $"{people / (float)looks:0.0} people in a picture, two of them together in {100f * pairs / looks:0} %, somebody stands in front in {100f * fronts / looks:0} %; {100f * walking / people:0} % walk, {100f * free / people:0} % show their face, {100f * hidden / people:0} % are hidden by others, {100f * under / people:0} % by buttons, {100f * turned / people:0} % turn away";
        return told + string.Concat(hiders.OrderByDescending(pair => pair.Value).Take(Told).Select(pair => $"\n{pair.Value,5} {pair.Key}"));
    }
}
