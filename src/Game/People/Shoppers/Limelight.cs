namespace Pennyway;

/// People are where the player looks. Nobody sees what happens elsewhere, so whoever is at leisure there comes in by the picture's edge, or is there already when the view has only now come.
public sealed class Limelight(CustomerDirector shop)
{
    const float Every = 0.5f;                                             // seconds from one who comes in to the next
    const float Share = 0.5f;                                             // of those in the shop…
    const int Few = 4, Most = 7;                                          // …at least so many, where there are so many, and no more than that
    const int InLine = 3;                                                 // at a till that the player comes to
    const float Leap = 0.5f, Fast = 2;                                    // metres in a frame: the view has come somewhere else; metres a second: it goes there
    const float Beyond = 2.6f, Middle = 0.6f;                             // metres beside the picture where people come in; share of its width where they stand in a new one
    const float Ahead = 0.5f;                                             // seconds that a moving view is looked ahead
    const float ComesIn = 3, Rest = 5, OtherStorey = 8;                   // seconds: from the edge into the picture; until the same one comes again; that others from this storey are preferred
    const float Body = 0.8f;                                              // metres from the middle of a body to what belongs to it, a child at its hand included
    const int Tries = 16;

    /// A picture that the player sees. High, Wide: half of it, one metre away.
    readonly record struct Picture(Vector3 Eye, Quaternion Rotation, float High, float Wide)
    {
        const float Above = 0.9f, Breast = 0.7f;                          // metres: from the middle of a body to what is over it; that middle
        const float EyeHeight = 2.3f;

        /// So many metres `beside` it count too.
        public bool Shows(Vector3 place, float beside)
        {
            var off = Vector3.Transform(place + new Vector3(0, Breast, 0) - Eye, Quaternion.Conjugate(Rotation));
            return off.Z > 0 && MathF.Abs(off.X) < off.Z * Wide + beside && MathF.Abs(off.Y) < off.Z * High + Above;
        }

        /// The same from another place.
        public Picture From(float x, int floor) => this with { Eye = new(x, ShopFloors.Base(floor) + EyeHeight, Eye.Z) };
    }

    Picture last, now, coming;                                            // `coming`: in a moment, when the view has got there
    int floor;
    float next;

    /// The player looks round the shop.
    public bool On { get; set; }

    /// After the camera.
    public void Step()
    {
        if (shop.View is not { Alive: true } view) return;
        var high = MathF.Tan(view.Fov * MathF.PI / 360);
        var (before, storey) = (floor, shop.FloorInView?.Invoke() ?? 0);
        (last, now, floor) = (now, new(view.Node.Position, view.Node.Rotation, high, high * view.Aspect), storey);
        var fresh = floor != before || (now.Eye - last.Eye).LengthSquared() > Leap * Leap;
        if (!On || !fresh && Time.Now < next || shop is not { Open: true, Closed: false } || shop.Till is { Active: true }) return;
        next = Time.Now + Every;
        var speed = fresh ? 0 : (now.Eye.X - last.Eye.X) / MathF.Max(Time.RealDelta, 0.001f);
        coming = now.From(now.Eye.X + speed * Ahead, floor);
        if (fresh && TillInPicture() is { } till) Queue(till);
        Fill(atOnce: fresh || MathF.Abs(speed) > Fast);
    }

    /// `atOnce`: they are there already when the view comes.
    void Fill(bool atOnce)
    {
        var (missing, talk) = (Missing(atOnce), false);
        while (missing-- > 0 && Free(atOnce) is { } guest && Bring(guest, atOnce) && atOnce) talk = talk || Meet();
    }

    /// What stands in the picture comes first on a list.
    public void Sort(List<ProductDefinition> wants, int from, List<Section> found)
    {
        if (!On) return;
        for (var i = from; i < wants.Count; i++)
        {
            shop.Grid.Stocked(wants[i], found);
            foreach (var section in found)
            {
                if (!OnStorey(section.Node.Position) || !coming.Shows(section.Node.Position, -Body)) continue;
                (wants[from], wants[i]) = (wants[i], wants[from]);
                return;
            }
        }
    }

    Checkout? TillInPicture()
    {
        foreach (var till in shop.EveryTill())
            if (till != shop.Kiosk && CustomerDirector.Attended(till) && shop.TillTakes(till) && OnStorey(till.Counter.FirstPlace) && coming.Shows(till.Counter.FirstPlace, -Body)) return till;
        return null;
    }

    /// Who waits to pay does so where the player sees it.
    void Queue(Checkout till)
    {
        foreach (var guest in shop.Shoppers)
        {
            if (till.Line.Count >= InLine || last.Shows(till.Line.Spot(till.Line.Load), Body)) return;
            if (guest.Alive && !Seen(guest) && guest.MayQueueElsewhere) guest.QueueAt(till);
        }
    }

    /// How many more should be in the picture; meanwhile those elsewhere make up for what they have lost here.
    int Missing(bool atOnce)
    {
        var (inside, there) = (0, 0);
        for (var i = 0; i < shop.Shoppers.Count; i++)
        {
            var guest = shop.Shoppers[i];
            if (!guest.Alive || guest.ExitedShop || guest.Node.Position is { Y: < 0.5f, Z: > 0 }) continue;
            inside++;
            if (OnStorey(guest.Node.Position) && coming.Shows(guest.Node.Position, -Body / 2) || !atOnce && Time.Now - guest.BroughtAt < ComesIn) there++;
            else if (guest.AtLeisure(standing: false) && !Seen(guest) && guest.Goal is { } goal && !last.Shows(goal, Body) && !now.Shows(goal, Body)) guest.CatchUp();
        }
        return Math.Clamp((int)MathF.Round(Share * inside), Math.Min(Few, inside), Most) - there;
    }

    /// Whoever came least lately.
    Customer? Free(bool atOnce)
    {
        var (found, least) = (default(Customer), atOnce ? Time.Now : Time.Now - Rest);
        for (var i = 0; i < shop.Shoppers.Count; i++)
        {
            var guest = shop.Shoppers[i];
            if (!guest.Alive || guest.BroughtAt == Time.Now || !guest.AtLeisure(standing: atOnce) || Seen(guest)) continue;
            var since = guest.BroughtAt + (OnStorey(guest.Node.Position) || atOnce ? 0 : OtherStorey);
            if (since < least) (found, least) = (guest, since);
        }
        return found;
    }

    /// To the free place nearest to where it has business, or to somewhere in the picture, that the player hasn't seen empty.
    bool Bring(Customer guest, bool atOnce)
    {
        var half = -now.Eye.Z * now.Wide;
        var business = guest.Goal is { } goal && OnStorey(goal) && coming.Shows(goal, -Body);
        var x = business ? guest.Goal!.Value.X : coming.Eye.X + (atOnce ? Dice.Free.Range(-Middle, Middle) * half : 0);
        var (found, least) = (default(Vector3?), float.MaxValue);
        for (var i = 0; i < Tries; i++)
        {
            var at = now.Eye.X + Dice.Free.Range(-half - Beyond, half + Beyond);
            if (MathF.Abs(at - x) >= least || guest.Around.PlaceAt(at, floor) is not { } place || last.Shows(place, Body)) continue;
            (found, least) = (place, MathF.Abs(at - x));
        }
        if (found is not { } best) return false;
        guest.Bring(best, business);
        return true;
    }

    /// Two of those who have just been brought stand and talk; others come to stand beside them.
    bool Meet()
    {
        Customer? host = null;
        foreach (var guest in shop.Shoppers)
        {
            if (!guest.Alive || !guest.MayMeet) continue;
            if (host is null)
            {
                host = guest;
                continue;
            }
            if (shop.Meetings.PlaceFor(host) is not { } middle || last.Shows(middle, 2 * Body)) return false;
            var meeting = shop.Meetings.Arrange(middle, host, guest);
            host.Bring(meeting.PlaceOf(host), hasBusiness: false);
            guest.Bring(meeting.PlaceOf(guest), hasBusiness: false);
            return true;
        }
        return false;
    }

    bool OnStorey(Vector3 place) => ShopFloors.At(place.Y) == floor;

    bool Seen(Customer guest) => now.Shows(guest.Node.Position, Body) || guest.Companion is { Alive: true } child && now.Shows(child.Position, Body);
}
