namespace Pennyway;

/// Something small that is done by hand in a close-up: it pushes back a little, somebody answers, and something stays to be seen.
/// Touches come in screen pixels.
abstract class HandPlay(MarketDirector shop)
{
    const float NearFinger = 0.09f;                                       // of the screen's height
    const float SeenOutside = 2.6f;                                       // metres
    const float PassesWithin = 3.5f;                                      // metres

    readonly List<Node> aside = [];
    readonly List<Friend> friends = [];
    readonly Veiling aisle = new();
    float endsAt = -1;
    bool rewarded, left;

    protected MarketDirector Shop => shop;
    protected MarketCatalog Catalog => Shop.Catalog;
    protected MarketSounds Sounds => Shop.Sounds;

    /// Holds all that the play brings along; it goes with the play.
    protected Node Props { get; } = new("Routine", shop.Node);

    public abstract (Vector3 Eye, Vector3 Look, float Fov) View { get; }

    /// What to do now, untranslated.
    public abstract string Line { get; }
    public float Progress { get; protected set; }

    /// The bar above the picture. Without one there is but the line at its foot: nothing lies over faces.
    public virtual (string Icon, string Title, string Reward)? Task => null;

    /// Said in that bar when the work is done, untranslated.
    public virtual string Thanks => "";

    /// Who has done it often needs no hint at once.
    public virtual bool Known => false;

    /// Also while the shop trades.
    public virtual bool GoesOn => false;

    /// One looks through the shop's front: whoever only strolls by isn't in the picture.
    public virtual bool AtFront => false;

    /// Two screen points: the same one for a tap.
    public virtual (Vector2 From, Vector2 To)? Hint => null;

    public virtual void Press(Vector2 at) { }
    public virtual void Hold(Vector2 at, Vector2 moved) { }
    public virtual void Release(Vector2 at) { }
    public virtual void Step() { }

    // Its end --------------------------------------------------------------------------------------------------------------

    /// Nothing is left to do. What was set off still plays, unless the player has seen enough.
    public bool Won => endsAt > 0;
    public bool Over => Won && Time.Real > endsAt;

    protected void EndIn(float seconds) => endsAt = Time.Real + seconds;

    /// What has come out of it may still be played with.
    public virtual bool PlaysOn(Vector2 at) => false;

    /// Once, however the play ends after it was won.
    public void Reward()
    {
        if (rewarded) return;
        rewarded = true;
        Pay();
    }

    /// What it brings.
    protected abstract void Pay();

    /// The player turned away before it was won.
    public virtual void Passed() { }

    /// What is still to be seen of it until the evening; once, at the best moment or at the end.
    protected void LeaveTrace()
    {
        if (left) return;
        left = true;
        Trace();
    }

    protected virtual void Trace() { }

    /// Puts back whatever it changed in the shop.
    public virtual void End()
    {
        if (Won) LeaveTrace();
        foreach (var one in friends) if (one.Alive) one.GoHome();
        friends.Clear();
        Props.Destroy();
        aisle.Show();
        foreach (var thing in aside) if (thing.Alive) thing.Active = true;
        aside.Clear();
        Company.IfAlive?.WalkHome();
    }

    // Company --------------------------------------------------------------------------------------------------------------

    /// The shop's cat, if she is at home.
    protected MarketCat? Company { get; private set; }
    public virtual bool WithCat => Company != null;

    protected void Invite(Vector3 at, Vector3 looks)
    {
        if (!Shop.CatCare.Met || Shop.Routines.CatInBed || Shop.Cat is not { Alive: true, Node.Active: true } cat) return;
        if (cat.Join(at, Maths.Look(looks, Vector3.UnitY))) Company = cat;
    }

    /// Somebody who is there already; they go home on foot when the play ends.
    protected Friend Join(Vector3 at, float yaw, bool child = true)
    {
        var one = Friend.Join(Shop, Props, at, yaw, child);
        friends.Add(one);
        return one;
    }

    /// Somebody who comes into the picture from its left (−1) or its right (1); `past` what stands between.
    protected Friend Call(int side, Vector3 at, float yaw, bool child = true, Vector3? past = null)
    {
        var one = Join(at, yaw, child);
        one.ComeIn(side, past);
        return one;
    }

    /// Whoever is outside sees the player through the glass: people who wait, or else a passer-by.
    protected void WaveIn()
    {
        var seen = false;
        foreach (var one in Shop.People.Shoppers)
        {
            var near = one.Alive && one.Node.Position.Z > 0.1f && Crowd.Flat(one.Node.Position - View.Look).Length() < SeenOutside;
            if (near) seen |= one.Attention.Greet(Shop.View.Node.Position, 2.5f);
        }
        if (!seen && !AtFront) World.First<StreetLife>()?.Hail(View.Look, PassesWithin);
    }

    // Room -----------------------------------------------------------------------------------------------------------------

    /// What would stand before the play is away until it is done.
    protected void PutAside(Node? thing)
    {
        if (thing is not { Alive: true, Active: true }) return;
        thing.Active = false;
        aside.Add(thing);
    }

    /// Upstairs the player would stand in the middle of the counters, beside the cartons.
    protected void ClearAisle(int floor)
    {
        foreach (var unit in Shop.Grid.Units) if (unit.Floor == floor && unit.InMiddle) aisle.Hide(unit.Node);
        PutAside(Shop.Storeroom.PileOn(floor)?.Node);
    }

    protected Node Part(string key, Node parent, Action<Geo> build) => Geo.Shared(key, parent, default, new(Catalog.Toon), build);

    protected Node RoundPart(string key, Node parent, Action<Geo> build) => Part(key, parent, g =>
    {
        g.Smoothed = true;
        build(g);
    });

    protected Vector2 OnScreen(Vector3 at)
    {
        var point = Shop.View.ToScreen(at);
        return new(point.X, point.Y);
    }

    /// A hint that shows a tap.
    protected (Vector2, Vector2) TapOn(Vector3 at) => (OnScreen(at), OnScreen(at));

    protected bool Touches(Vector2 finger, Vector3 at, float reach = 1) =>
        Vector2.Distance(finger, OnScreen(at)) < reach * NearFinger * Screen.Height;

    protected void Buzz(HapticType kind = HapticType.Light) => Shop.Haptics?.Play(kind);

    protected static void Stars(Vector3 at, int count = 3) => WorldFx.Twinkle(at, new(1, 0.79f, 0.31f), count, 0.9f);
}
