namespace Pennyway;

/// <summary>Something small that is done by hand in a close-up: it pushes back a little, somebody answers, and something stays to be seen.
/// Touches come in screen pixels.</summary>
abstract class HandPlay(ShopDirector shop)
{
    const float FingerReach = 0.09f;                                      // of the screen's height
    const float SeenOutside = 2.6f;                                       // metres
    const float PassesWithin = 3.5f;                                      // metres

    readonly List<Node> aside = [];
    readonly List<Friend> friends = [];
    readonly Veiling aisle = new();
    float endsAt = -1;
    bool rewarded, left;

    protected ShopDirector Shop => shop;
    protected ShopCatalog Catalog => Shop.Catalog;
    protected ShopSounds Sounds => Shop.Sounds;

    /// <summary>Holds all that the play brings along; it goes with the play.</summary>
    protected Node Props { get; } = new("Routine", shop.Node);

    public abstract (Vector3 Eye, Vector3 Look, float Fov) View { get; }

    /// <summary>The line that says what to do now, untranslated.</summary>
    public abstract string Line { get; }
    public float Progress { get; protected set; }

    /// <summary>The task's bar above the picture. Without one there is but the line at its foot: nothing lies over faces.</summary>
    public virtual (string Icon, string Title, string Reward)? Task => null;

    /// <summary>What is said when the work is done, in the bar above the picture, untranslated.</summary>
    public virtual string Thanks => "";

    /// <summary>Whether the player has done it often, and needs no hint at once.</summary>
    public virtual bool Known => false;

    /// <summary>Whether the play goes on while the shop trades.</summary>
    public virtual bool GoesOn => false;

    /// <summary>Whether one looks through the shop's front: whoever only strolls by isn't in the picture.</summary>
    public virtual bool AtFront => false;

    /// <summary>The two points on the screen between which a hand shows what to do: the same one twice for a tap.</summary>
    public virtual (Vector2 From, Vector2 To)? Hint => null;

    public virtual void Press(Vector2 at) { }
    public virtual void Hold(Vector2 at, Vector2 moved) { }
    public virtual void Release(Vector2 at) { }
    public virtual void Step() { }

    // Its end --------------------------------------------------------------------------------------------------------------

    /// <summary>Whether nothing is left to do. What was set off still plays, unless the player has seen enough.</summary>
    public bool Won => endsAt > 0;
    public bool Over => Won && Time.Real > endsAt;

    protected void EndIn(float seconds) => endsAt = Time.Real + seconds;

    /// <summary>Whether a finger there may still play with what has come out of it.</summary>
    public virtual bool PlaysOn(Vector2 at) => false;

    /// <summary>Pays the reward once, however the play ends after it was won.</summary>
    public void Reward()
    {
        if (rewarded) return;
        rewarded = true;
        Pay();
    }

    /// <summary>Pays what the play brings.</summary>
    protected abstract void Pay();

    /// <summary>Called when the player turned away before it was won.</summary>
    public virtual void OnTurnedAway() { }

    /// <summary>Leaves what is still to be seen of it until the evening; once, at the best moment or at the end.</summary>
    protected void LeaveTrace()
    {
        if (left) return;
        left = true;
        Trace();
    }

    protected virtual void Trace() { }

    /// <summary>Ends the play and puts back whatever it changed in the shop.</summary>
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

    /// <summary>The shop's cat, if she is at home.</summary>
    protected ShopCat? Company { get; private set; }
    public virtual bool WithCat => Company != null;

    protected void Invite(Vector3 at, Vector3 looks)
    {
        if (!Shop.CatCare.Met || Shop.Routines.CatInBed || Shop.Cat is not { Alive: true, Node.Active: true } cat) return;
        if (cat.Join(at, Maths.Look(looks, Vector3.UnitY))) Company = cat;
    }

    /// <summary>Puts somebody there who keeps company from the start; they go home on foot when the play ends.</summary>
    protected Friend Join(Vector3 at, float yaw, bool child = true)
    {
        var one = Friend.Join(Shop, Props, at, yaw, child);
        friends.Add(one);
        return one;
    }

    /// <summary>Calls a child that comes into the picture from its left (−1) or its right (1); `past` what stands between.</summary>
    protected Friend Call(int side, Vector3 at, float yaw, Vector3? past = null)
    {
        var one = Join(at, yaw);
        one.ComeIn(side, past);
        return one;
    }

    /// <summary>Lets whoever is outside wave to the player through the glass: people who wait, or else a passer-by.</summary>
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

    /// <summary>Hides a thing that would stand before the play, until it is done.</summary>
    protected void PutAside(Node? thing)
    {
        if (thing is not { Alive: true, Active: true }) return;
        thing.Active = false;
        aside.Add(thing);
    }

    /// <summary>Clears the middle of an upper storey, for there the player would stand among the counters, beside the boxes.</summary>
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

    /// <summary>A hint that shows a tap.</summary>
    protected (Vector2, Vector2) TapOn(Vector3 at) => (OnScreen(at), OnScreen(at));

    protected bool Touches(Vector2 finger, Vector3 at, float reach = 1) =>
        Vector2.Distance(finger, OnScreen(at)) < reach * FingerReach * Screen.Height;

    protected void Buzz(HapticType kind = HapticType.Light) => Shop.Haptics?.Play(kind);

    protected static void Stars(Vector3 at, int count = 3) => WorldFx.Twinkle(at, new(1, 0.79f, 0.31f), count, 0.9f);
}
