namespace Pennyway;

// Leads somebody round people who close the way: a line at a till, two who talk.
partial class Walker
{
    const float CrawlLength = 0.05f;                                      // metres that a crawl covers
    const float CrawlSeconds = 0.35f;                                     // seconds for a crawl: slower doesn't count as getting on
    const float LooksRoundAfter = 0.45f;                                  // seconds
    const float BesideAfter = 0.4f;                                       // seconds
    const float LongestDetour = 1.8f;                                     // of the straight way, and a metre
    const float WaitsFor = 1.5f;                                          // seconds until it is taken all the same
    const float NearCorner = 0.2f;                                        // metres
    const float NearTarget = 0.6f;                                        // metres

    const float LeastWait = 0.4f;                                         // seconds: legs that stop for less look wrong
    bool waits;                                                           // on the way, for others to pass
    bool roundPeople;                                                     // the route leads round them
    float hinderedFrom = -1, stillFrom = -1, besideFrom = -1, looksAheadAt, waitsUntil, crawledFrom;
    Vector3 hinderedAt;

    /// <summary>Seconds for which others have kept this person from getting on.</summary>
    public float HeldUp => stillFrom < 0 ? 0 : Time.Now - stillFrom;

    // Stands before somebody for a moment already, and should look for a way round.
    private protected bool Hindered()
    {
        if (Crowd.Flat(Node.Position - hinderedAt).LengthSquared() > CrawlLength * CrawlLength)
        {
            if (Time.Now - crawledFrom < CrawlSeconds) hinderedFrom = stillFrom = -1;
            (hinderedAt, crawledFrom) = (Node.Position, Time.Now);
        }
        else if (stillFrom < 0) hinderedFrom = stillFrom = Time.Now;
        else if (StepTurning || hinderedFrom < 0) hinderedFrom = Time.Now;
        return hinderedFrom >= 0 && Time.Now - hinderedFrom > LooksRoundAfter;
    }

    // Stands for a reason of their own: nobody is in the way.
    private protected void Unhindered() => hinderedFrom = stillFrom = -1;

    // Stands on the very spot, and this one beside them for a moment: near enough.
    bool SomebodyThere(Vector3 target, float ahead)
    {
        if (ahead > NearTarget || !Crowd.Standing(target, Node, WayThrough.Touching, walkersOnly: true)) besideFrom = -1;
        else if (besideFrom < 0) besideFrom = Time.Now;
        return besideFrom >= 0 && Time.Now - besideFrom > BesideAfter;
    }

    // Now and then: whether people close the way there.
    bool LooksAhead(Vector3 corner)
    {
        if (Time.Now < looksAheadAt) return false;
        looksAheadAt = Time.Now + AskEvery;
        return WayThrough.Closed(this, Crowd.Flat(corner - Node.Position));
    }

    int GoRound(Vector3 target)
    {
        hinderedFrom = Time.Now;
        roundPeople = FloorBlocks.Detour(Node, target, route);
        if (!roundPeople) FloorBlocks.Route(Node.Position, target, route);
        route.Add(target);
        if (roundPeople && HeldUp < WaitsFor && Length(Node.Position, 0) > LongestDetour * Crowd.Flat(target - Node.Position).Length() + 1)
        {
            var since = stillFrom;
            Plan(target);                                                 // they will move on sooner
            (hinderedFrom, stillFrom) = (Time.Now, since);
            return routed;
        }
        return ++routed;
    }
}
