namespace Pennyway;

/// <summary>An extra till and its queue, which keeps clear of other tills, the quick till and the room's ends.</summary>
public sealed class ExtraTill
{
    /// <summary>Metres from the unit's back edge to the counter's middle.</summary>
    public const float CounterInset = 0.405f;
    const float Scale = 0.9f;
    const float ViewBack = 0.2f;                                          // metres: over a lower counter people stand taller
    const float LineZ = 0.72f;                                            // metres behind the counter, where the queue runs
    const float LineStep = 0.62f;                                         // metres from one place to the next
    const float BodyRoom = 0.3f;                                          // metres of room around it
    const float SecondPlaceAside = 0.36f;                                 // metres to the second in line, seen waiting over the register
    const float OtherSideAside = 0.93f;                                   // metres to the other side, where the board would cut the face
    const float CloseLineStart = -0.05f;                                  // metres, where a line has no room on either side
    static readonly Vector2 nextAside = new(1.85f, -0.55f);               // from its middle: there the next waits while the player serves
    const float EntryBack = 0.4f;                                         // people join it from the aisle
    const float TillHalf = 1.2f;                                          // half of what a till itself takes
    const int LongestLine = 5;                                            // places
    const float GroundLeft = -0.2f;                                       // x where the ground floor's room begins
    const float UpperLeft = -2.9f;                                        // x where an upper one begins

    readonly Unit unit;
    float lineLow, lineHigh;                                              // the queue's ends, from the till's middle

    /// <summary>The counter that extra tills are copied from.</summary>
    public static Node? Template { get; set; }

    public Checkout? Till { get; }
    public ShopSign? Sign { get; }
    /// <summary>The till's number, given by the grid or as it was saved.</summary>
    public int Number { get; set; }
    /// <summary>Whether it takes shoppers without a cashier posted there.</summary>
    public bool Open { get; set; }

    public ExtraTill(Unit unit)
    {
        this.unit = unit;
        if (Template.Alive)
        {
            var copy = Template.Copy(unit.Body);
            (copy.Name, copy.LocalPosition, copy.LocalRotation, copy.Scale) = ("Till", new(0, 0, -CounterInset), Quaternion.Identity, new(Scale));
            Till = copy.Find<Checkout>() ?? copy.Add(new Checkout { Counter = { ShopperSpot = copy.Child("ShopperSpot") } });
            Sign = copy.Find<ShopSign>();
            Till.Eye.BackStep = ViewBack;
            Till.Enabled = false;                                         // the shop ties it to its prices first
            copy.Active = true;
            unit.Hit = copy.Get<BoxCollider>();
            if (unit.Hit.Alive) return;
        }
        unit.TapBox(new(0, 0.42f, -CounterInset), new(2, 0.84f, 0.8f));
    }

    public void LayLine(IReadOnlyList<Unit> others, float roomEnd, QuickTill? quick)
    {
        if (!Till.Alive) return;
        var (first, x, z) = (Till.Counter.FirstPlace, unit.CenterX, unit.Node.Position.Z);
        var left = unit.Floor == 0 ? GroundLeft : UpperLeft;
        if (quick?.Takes(unit.Floor, x - TillHalf, x + TillHalf) == true) quick = null;        // it stands there itself

        var side = first.X + Length(1, LongestLine) < roomEnd - 0.4f ? 1 : -1;
        var (here, there) = (Places(side), Places(-side));
        var best = Math.Max(here, there);
        if (there > here) side = -side;
        if (best <= 1 && Taken(side, 2) && !Taken(-side, 2)) side = -side;

        var line = new Vector3[Math.Max(best, 2)];
        line[0] = first;
        for (var i = 1; i < line.Length; i++)
        {
            var along = best > 1 ? Length(side, i + 1) : LineStep * i + CloseLineStart;
            line[i] = new(first.X + side * along, first.Y, z + LineZ);
        }
        var entry = line[^1] + new Vector3(0, 0, EntryBack);
        Till.Line.Lay(line, entry, Till.Node.Position + new Vector3(side * nextAside.X, 0, nextAside.Y));
        lineLow = Math.Min(first.X, Math.Min(entry.X, line[^1].X)) - x;
        lineHigh = Math.Max(first.X, Math.Max(entry.X, line[^1].X)) - x;

        static float Length(int way, int places) => LineStep * (places - 1) + (way > 0 ? SecondPlaceAside : OtherSideAside);

        int Places(int way)
        {
            var room = way < 0 ? first.X - left : roomEnd - 0.4f - first.X;
            foreach (var other in others)
            {
                if (other == unit || other.Floor != unit.Floor || !other.Till.Alive || (other.CenterX - x) * way <= 0.01f) continue;
                var limit = way < 0 ? other.CenterX + TillHalf : other.CenterX - TillHalf - LineStep;
                room = Math.Min(room, (limit - first.X) * way);
            }
            var places = 2;
            while (room >= Length(way, places) && !Taken(way, places))
                if (++places > LongestLine) return LongestLine;
            return places - 1;
        }

        bool Taken(int way, int places)
        {
            var end = first.X + Length(way, places) * way;
            return quick?.Takes(unit.Floor, Math.Min(first.X, end) - BodyRoom, Math.Max(first.X, end) + BodyRoom) == true;
        }
    }

    /// <summary>The stretch that the till and its queue would take if it stood there.</summary>
    public (float Low, float High) Stretch(float centerX) => Till.Alive
        ? (Math.Min(centerX - TillHalf, centerX + lineLow - BodyRoom), Math.Max(centerX + TillHalf, centerX + lineHigh + BodyRoom))
        : (centerX - TillHalf, centerX + TillHalf);
}
