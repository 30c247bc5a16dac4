/*
 * Fills the pavements with walkers dressed from the shop's body pool. StartPeople looks up the
 * customer director and the shop light once; StepPeople then waits until the director's pool is
 * ready, adopts the first bodies, has Grow add more, and has Send set idle ones walking up to a
 * limit that Busyness draws from the hour. Walkers stay in the people list and can be picked again
 * once they are not Busy. StepPeople also rewrites ZebraBusy, which cars and cyclists read; they
 * step before the people do, so they act on the previous step's value.
 */
namespace Pennyway;

/// Passers-by: how many are out by the hour, where each one walks, and what they say to each other and about the shop.
partial class StreetLife
{
    const int MostPeople = 9, MostBodies = 14, FirstBodies = 3;
    const float BubbleSeconds = 2.2f, BubblePause = 0.6f, BubbleReach = 9;

    /// <summary>
    /// Must stay sorted by hour, because Busyness stops at the first entry that is not earlier than
    /// the present hour.
    /// </summary>
    static readonly (float Hour, float Busy)[] Hours = [(7, 0.35f), (9, 0.8f), (12.5f, 1), (16.5f, 0.9f), (19, 0.55f), (20.75f, 0.2f)];

    [Fresh] readonly List<Passerby> people = [];
    [Fresh] readonly List<Vector3> path = [];
    [Fresh] readonly List<string> look = new(12);
    [Fresh] CustomerDirector? customers;
    [Fresh] ShopLight? shopLight;
    [Fresh] PoolBody? growing;
    /// <summary>
    /// Starting lastBubble at -10 lets the first bubble pass the pause check even when the clock is
    /// near zero.
    /// </summary>
    [Fresh] float nextPerson, nextSocial, lastBubble = -10;
    [Fresh] int nextGrow;
    [Fresh] bool begun;

    /// Passers-by out now.
    public int Walking { get; private set; }

    void StartPeople()
    {
        customers = World.First<CustomerDirector>();
        shopLight = World.First<ShopLight>();
        nextPerson = Time.Now + 0.5f;
    }

    void StepPeople()
    {
        if (customers is not { Alive: true, Pool: { Ready: true } pool }) return;
        if (!begun)
        {
            begun = true;
            for (var i = 0; i < FirstBodies && Lend(pool) is { } body; i++) Adopt(pool, body);
            // The first walkers start midway along the street, so that it is not empty until
            // somebody has come in from an end.
            if (!customers.Paused) for (var i = 0; i < FirstBodies; i++) Send(midway: true);
        }
        Grow(pool);

        // Cleared and rebuilt on each step, so one walker leaving the crossing cannot release the
        // traffic while another is still on it.
        ZebraBusy = false;
        foreach (var person in people) ZebraBusy |= person is { Busy: true, Crossing: true };
        if (Time.Now >= nextPerson)
        {
            var busy = Busyness();
            // Quiet hours stretch the wait: 1.8 to 4.5 s at busy 1, but 6 to 15 s at 0.3, where
            // the floor also keeps the divisor away from zero.
            nextPerson = Time.Now + Any(1.8f, 4.5f) / MathF.Max(busy, 0.3f);
            // Rush can lift busy above 1, so it is clamped to keep MostPeople the ceiling. At
            // 0.575 the limit is 5.175, rounded to 5.
            if (!customers.Paused && Walking < Maths.Round(Math.Clamp(busy, 0, 1) * MostPeople)) Send(midway: false);
        }
        if (Time.Now < nextSocial) return;
        nextSocial = Time.Now + 0.25f;
        Socialise();
    }

    /// Bodies are made ahead, one every other frame at most, and never while the shoppers need the time.
    void Grow(BodyPool pool)
    {
        // At the full count a pass is still allowed while a lent body waits in growing, so that it
        // is not left unadopted.
        if (Time.Frame < nextGrow || pool.Busy || people.Count >= MostBodies && growing == null) return;
        nextGrow = Time.Frame + 2;
        if (growing.Alive) Adopt(pool, growing);
        // Lending and adopting fall in separate passes, which spreads the work: a pass that has
        // just adopted a body clears growing, and a later one lends the next.
        growing = growing.Alive || people.Count >= MostBodies ? null : Lend(pool);
    }

    /// <summary>
    /// Dresses a pool body as a random customer from the catalog. Null means that the pool had no
    /// live body to give, and callers must check for it. The look list is scratch space shared by
    /// all calls, so Dress has to read it before the next Lend.
    /// </summary>
    PoolBody? Lend(BodyPool pool)
    {
        var body = pool.Lend();
        if (!body.Alive) return null;
        pool.Everyday(customers!.Catalog.Customers[Dice.Free.Range(0, customers.Catalog.Customers.Count)], null, look);
        pool.Dress(body, look);
        return body;
    }

    void Adopt(BodyPool pool, PoolBody body)
    {
        pool.Merge(body);
        body.Node.Name = "Stroller";
        body.Node.Attach(Node, keepWorld: true);
        body.Node.Active = false;
        people.Add(body.Node.Add(new Passerby()));
    }

    /// <summary>
    /// Blends linearly between the two entries around the hour: at 8, halfway from 0.35 to 0.8, it
    /// gives 0.575. Hours before the first entry take its value, and hours past the last keep the
    /// last one's. Rush then scales the result by 0.7 to 1.3.
    /// </summary>
    float Busyness()
    {
        var hour = shopLight.Alive ? shopLight.Hour : 12;
        var busy = Hours[^1].Busy;
        if (hour <= Hours[0].Hour) busy = Hours[0].Busy;
        else
            for (var i = 1; i < Hours.Length; i++)
            {
                if (hour > Hours[i].Hour) continue;
                var (from, to) = (Hours[i - 1], Hours[i]);
                busy = from.Busy + (to.Busy - from.Busy) * (hour - from.Hour) / (to.Hour - from.Hour);
                break;
            }
        return busy * Math.Clamp(customers!.Rush, 0.7f, 1.3f);
    }

    /// <summary>
    /// Gives one random idle walker a side, a lane, a direction and perhaps a crossing or a look at
    /// a window. With nobody idle it does nothing, and StepPeople tries again after its usual wait.
    /// </summary>
    void Send(bool midway)
    {
        var free = people.FindAll(one => one.Alive && !one.Busy);
        if (free.Count == 0) return;
        var person = free[Dice.Free.Range(0, free.Count)];

        var along = Chance(0.5f) ? 1 : -1;
        var far = !MenuDressing.Showing && Chance(0.45f);
        var span = far ? StreetRow.FarSpan : StreetRow.NearSpan;
        var z = Any(far ? StreetRow.FarLanes : StreetRow.NearLanes);
        float start = midway ? Any(-10, 14) : along > 0 ? span.Low : span.High, end = along > 0 ? span.High : span.Low;
        path.Clear();
        path.Add(new(start, 0, z));
        // Multiplying by along turns the distance positive when the zebra lies ahead, whichever
        // way the walk goes. More than 3 m are needed, which leaves room for the bend that Cross
        // adds before the kerb.
        var crosses = !Delivery && !midway && !MenuDressing.Showing && Chance(0.25f) && along * (StreetRow.ZebraX - start) > 3;
        if (crosses) Cross(along, far, z);
        else path.Add(new(end, 0, z));

        var (lookAt, facing) = far ? (StreetRow.Windows[Dice.Free.Range(0, StreetRow.Windows.Length)] + Any(-0.4f, 0.4f), 0f)
            : (Chance(0.5f) ? Any(-3.35f, -2.85f) : Any(-1.05f, -0.5f), 180f);
        // A walker who crosses leaves this pavement at the zebra, so a window counts only if it
        // comes at least 1.5 m before that.
        var limit = crosses ? StreetRow.ZebraX - 1.5f * along : end;
        // The window must lie more than 1 m past the start and before the limit, or the walker
        // would have to turn back. The shop's own window is skipped while the shop is closed.
        var looks = Chance(0.35f) && (far || !customers!.Closed) && along * (lookAt - start) > 1 && along * (limit - lookAt) > 0;

        Walking++;
        // The 2 is the index in path of the kerb point where the crossing begins, and -1 means no
        // crossing; adding a point before that kerb in Cross means changing it. Walking goes up
        // before the call and down in the callback, never below zero.
        person.Stroll(this, path, Any(0.85f, 1.2f), looks ? lookAt : null, facing, crosses ? 2 : -1, _ => Walking = Math.Max(Walking - 1, 0));
        var rain = customers!.Rainy;
        // An umbrella is made the first time its walker is sent out in rain, then kept and only
        // switched on or off for later walks.
        if (rain && !person.Umbrella.Alive) person.Umbrella = Umbrellas.Open(catalog, person.Node, Dice.Free.Range(0, Umbrellas.Count));
        if (person.Umbrella.Alive) person.Umbrella.Active = rain;
    }

    /// <summary>
    /// Adds five points after the start: a bend, the kerb on this side, the kerb opposite, a bend
    /// into a lane there, and the end of that pavement. Walking towards +x with x = 5, they lie at
    /// 4.2, 4.85, 5.15, 5.8 and the span's high end.
    /// </summary>
    void Cross(int along, bool far, float z)
    {
        var x = StreetRow.ZebraX + Any(-0.6f, 0.6f);
        float near = StreetRow.KerbNear - 0.1f, beyond = StreetRow.KerbFar + 0.1f;
        var lane = Any(far ? StreetRow.NearLanes : StreetRow.FarLanes);
        var other = far ? StreetRow.NearSpan : StreetRow.FarSpan;
        path.Add(new(x - 0.8f * along, 0, z));
        path.Add(new(x - 0.15f * along, 0, far ? beyond : near));
        path.Add(new(x + 0.15f * along, 0, far ? near : beyond));
        path.Add(new(x + 0.8f * along, 0, lane));
        path.Add(new(along > 0 ? other.High : other.Low, 0, lane));
    }

    /// Two who come towards each other greet, or make way.
    void Socialise()
    {
        for (var i = 0; i < people.Count; i++)
            for (var j = i + 1; j < people.Count; j++)
            {
                Passerby one = people[i], other = people[j];
                if (!one.Alive || !other.Alive || !one.Free || !other.Free) continue;
                Vector3 p = one.Node.Position, q = other.Node.Position;
                // Only pairs on the same side of the road, in nearby lanes and with opposite
                // headings go on; a product of headings below zero means that they face opposite
                // ways.
                if (p.Z > StreetRow.RoadMid != q.Z > StreetRow.RoadMid || MathF.Abs(p.Z - q.Z) > 0.9f || one.Heading.X * other.Heading.X >= 0) continue;
                // Positive while the other is still in front. With one at x = 2 walking towards +x
                // and the other at 5, it is 3, which is in range; once they have passed each other
                // it is negative.
                var ahead = (q.X - p.X) * MathF.Sign(one.Heading.X);
                if (ahead is < 1.4f or > 3.6f) continue;
                if (Time.Now - MathF.Max(one.MetAt, other.MetAt) > 30 && Chance(0.4f))
                {
                    Greet(one, other);
                    continue;
                }
                // Puts both at 22 s since a meeting, so this pair cannot greet for another 8 s.
                // Without it the 40% chance would be rolled again every quarter second until it
                // hit. The maximum keeps a more recent meeting.
                one.MetAt = MathF.Max(one.MetAt, Time.Now - 22);
                other.MetAt = MathF.Max(other.MetAt, Time.Now - 22);
                if (MathF.Abs(p.Z - q.Z) >= 0.55f) continue;
                var side = p.Z >= q.Z ? 0.28f : -0.28f;
                one.Sidestep(side);
                other.Sidestep(-side);
            }
    }

    void Greet(Passerby one, Passerby other)
    {
        var hour = shopLight.Alive ? shopLight.Hour : 12;
        // At 9 o'clock this gives the morning greeting 60% of the time and each of the two general
        // ones 20%; the evening splits the same way.
        var hello = hour < 11 && Chance(0.6f) ? "Günaydın!" : hour > 18.5f && Chance(0.6f) ? "İyi akşamlar!" : Chance(0.5f) ? "Merhaba!" : "Selam!";
        var answer = Dice.Free.Value() switch { < 0.4f => "Merhaba, nasılsın?", < 0.7f => "İyiyim, sağ ol!", _ => "Ne güzel bir gün!" };
        one.Meet(other, Tr.Get(hello), 0.05f);
        other.Meet(one, Tr.Get(answer), 0.8f);
    }

    /// What somebody says at the shop window, if anything.
    public string? Remark(Passerby who)
    {
        if (who.Node.Position.Z > StreetRow.KerbNear || customers is not { Alive: true, Closed: false } || !Chance(0.3f)) return null;
        return Tr.Get(Chance(0.5f) ? "Ne şirin bir dükkân!" : "Kolay gelsin!");
    }

    /// Bubbles show on the shop's side only, near the door, one after another.
    public void Say(Passerby who, string? line)
    {
        // A line that comes too early is dropped, not queued. The pause is shared by all speakers,
        // and lastBubble moves only when a bubble really shows, so a refused one delays nobody.
        if (!customers.Alive || string.IsNullOrEmpty(line) || Time.Now - lastBubble < BubblePause) return;
        var at = who.Node.Position;
        if (at.Z > StreetRow.KerbNear || MathF.Abs(at.X - StreetRow.ZebraX) > BubbleReach) return;
        lastBubble = Time.Now;
        customers.Say(who, line, BubbleSeconds);
    }

    /// How much of the pace is left with others close ahead, 0.3 to 1.
    public static float Room(Passerby who, Vector3 heading)
    {
        var room = 1f;
        foreach (ref readonly var body in Crowd.Bodies)
        {
            if (ReferenceEquals(body.Node, who.Node) || !body.Node.Alive) continue;
            var off = body.Node.Position - who.Node.Position;
            if (MathF.Abs(off.Y) > 0.5f) continue;
            // Splits the offset into a part along the heading and a part across it, which gives
            // metres only if heading is a level vector of length 1.
            var ahead = heading.X * off.X + heading.Z * off.Z;
            if (ahead is <= 0.05f or > 1.1f) continue;
            var aside = heading.Z * off.X - heading.X * off.Z;
            if (MathF.Abs(aside) > body.Radius + 0.2f) continue;
            if (body.Walker is not Passerby) who.Sidestep(aside > 0 ? -0.42f : 0.42f);
            // The closest body decides. At 1.1 m ahead the full pace is left, at 0.75 m it is
            // 0.65, and at 0.4 m or less 0.3, so a walker slows but never gets zero from here.
            room = MathF.Min(room, 0.3f + 0.7f * Math.Clamp((ahead - 0.4f) / 0.7f, 0, 1));
        }
        return room;
    }
}
