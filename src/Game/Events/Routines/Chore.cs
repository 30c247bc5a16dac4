namespace Pennyway;

/// One small job done by hand in a close-up. Touches come in screen pixels.
abstract class Chore(Chores chores)
{
    const float NearFinger = 0.09f;                                       // of the screen's height
    float endsAt = -1;

    protected MarketDirector Shop => chores.Shop;
    protected MarketCatalog Catalog => Shop.Catalog;
    protected MarketSounds Sounds => Shop.Sounds;

    /// Holds all that the job brings along; it goes with the job.
    protected Node Props { get; } = new("Routine", chores.Shop.Node);

    public abstract int Id { get; }
    public abstract (Vector3 Eye, Vector3 Look, float Fov) View { get; }

    /// What to do now, untranslated.
    public abstract string Line { get; }
    public float Progress { get; protected set; }
    public bool Done { get; protected set; }

    /// Also once the shop has opened.
    public virtual bool GoesOn => false;

    /// Two screen points: the same one for a tap.
    public virtual (Vector2 From, Vector2 To)? Hint => null;

    /// The shop's cat keeps company, if she is at home.
    protected MarketCat? Company { get; private set; }
    public virtual bool WithCat => Company != null;

    readonly List<Node> aside = [];

    /// What would stand before the job is away until it is done.
    protected void PutAside(Node? thing)
    {
        if (thing is not { Alive: true, Active: true }) return;
        thing.Active = false;
        aside.Add(thing);
    }

    /// The cash register leaves a shade on the wood, so a cloth lies in its place. The counter's sign goes too.
    protected void ClearCounter()
    {
        var register = Shop.MainTill.Node.Child(Names.Register);
        if (!register.Alive) return;
        PutAside(register);
        PutAside(Shop.MainTill.Node.Child(Names.TillSign));
        var cloth = Geo.Shared("CounterCloth", Props, default, new(Catalog.Toon), g =>
        {
            g.Color("8FD0BC").Box(0, 0.003f, 0, 0.8f, 0.006f, 0.44f, 0.003f);
            g.Color("FFF6E4");
            foreach (int side in (ReadOnlySpan<int>)[-1, 1])
            {
                g.Box(0, 0.0066f, side * 0.18f, 0.8f, 0.001f, 0.02f);
                g.Box(side * 0.36f, 0.0066f, 0, 0.02f, 0.001f, 0.44f);
            }
        });
        (cloth.Position, cloth.Rotation) = (register.Position + new Vector3(0, 0.002f, 0), Shop.MainTill.Node.Rotation);
    }

    protected void Invite(Vector3 at, Vector3 looks)
    {
        if (Shop.CatCare.Met && Shop.Cat is { Alive: true, Node.Active: true } cat && cat.Attend(at, Maths.Look(looks, Vector3.UnitY))) Company = cat;
    }

    public virtual void Press(Vector2 at) { }
    public virtual void Hold(Vector2 at, Vector2 moved) { }
    public virtual void Release(Vector2 at) { }
    public virtual void Step()
    {
        if (Ending && Time.Real > endsAt) Done = true;
    }

    /// Nothing is left to do; what was set off still plays.
    protected bool Ending => endsAt > 0;
    protected void EndIn(float seconds) => endsAt = Time.Real + seconds;

    /// Puts back whatever it changed in the shop.
    public virtual void End()
    {
        Props.Destroy();
        foreach (var thing in aside) if (thing.Alive) thing.Active = true;
        aside.Clear();
        Company.IfAlive?.ComeIn();
    }

    protected Vector2 OnScreen(Vector3 at) => Shop.View.ToScreen(at) is var point ? new(point.X, point.Y) : default;

    protected bool Touches(Vector2 finger, Vector3 at, float reach = 1) => Vector2.Distance(finger, OnScreen(at)) < reach * NearFinger * Screen.Height;

    protected void Buzz(HapticType kind = HapticType.Light) => Shop.Haptics?.Play(kind);

    /// Whoever is outside sees the player through the glass: people who wait, or else a passer-by.
    protected void WaveIn()
    {
        var seen = false;
        foreach (var one in Shop.Customers.Shoppers)
            if (one.Alive && one.Node.Position.Z > 0.1f && Crowd.Flat(one.Node.Position - View.Look).Length() < SeenOutside) seen |= one.Greet(Shop.View.Node.Position, 2.5f);
        if (!seen) World.First<StreetLife>()?.Hail(View.Look, PassesWithin);
    }

    const float SeenOutside = 2.6f, PassesWithin = 3.5f;                  // metres

    protected static void Stars(Vector3 at, int count = 3) => WorldFx.Twinkle(at, new(1, 0.79f, 0.31f), count, 0.9f);
}
