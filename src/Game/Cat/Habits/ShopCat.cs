namespace Pennyway;

/// <summary>The shop cat. At home on the counter she sits, loafs, grooms and sleeps; every minute or so she goes for a walk.</summary>
public sealed partial class ShopCat : Component
{
    internal enum Doing { Sit, Loaf, Groom, Sleep, Stretch }

    /// <summary>Seconds that stand for a whole walk: its mood lasts until it is over.</summary>
    internal const float UntilWalkEnds = 999;
    const float PurrVolume = 0.55f;
    const float SlimShadow = 0.5f;                                        // of her shadow's width, while she walks: it stays on the counter
    const float ShadowSlimSpeed = 3;                                      // of it a second

    // The scene object
    public CatRig? Rig { get; init; }
    public BoxCollider? Touched { get; init; }
    public AudioSource? Purr { get; init; }
    public Node? Shade { get; init; }

    public ShopCat() => (Legs, Walks) = (new(this), new(this));

    internal CatLegs Legs { get; }
    public CatWalks Walks { get; }

    ShopSounds? sounds;
    Checkout? till;
    Camera? view;

    Doing mood;
    float nextMood, staysUntil, leftAt, noticeUntil = -1, pettedUntil;
    Vector3 home, noticeAt;
    Quaternion homeRotation;
    bool ducked;

    internal ShopSounds? Sounds => sounds.IfAlive;
    internal Checkout? Till => till;
    internal ShopGrid? Grid { get; private set; }
    internal Doing Mood => mood;
    internal Vector3 Home => home;
    internal Quaternion HomeTurn => homeRotation;

    // Over the counter she walks, comes to somebody's hand, or has come; a walk may end down on the floor among people;
    // before the shop and beside somebody's work she keeps company.
    enum Place { Home, Counter, Coming, Visiting, Out, Floor, Company }

    Place place;

    internal bool Away => place is Place.Out or Place.Floor;
    bool Strolling => place is Place.Counter or Place.Coming or Place.Visiting;

    /// <summary>Counts her as out from now on: she leaves her place for a walk or a meal.</summary>
    internal void Leave() => (place, leftAt) = (Place.Out, Time.Now);

    /// <summary>Seconds since she left her place.</summary>
    internal float OutFor => Away ? Time.Now - leftAt : 0;
    internal bool OnFloor { get => place == Place.Floor; set => place = value ? Place.Floor : Place.Out; }

    /// <summary>What she is doing, for a film's captions.</summary>
    public string Told => Away ? $"out, {mood}" : mood.ToString();

    /// <summary>Whether walks and meals may begin; from where she rests she is called home else.</summary>
    public bool CanRoam { get; set; }

    /// <summary>Where shoppers can pet her while she rests on the floor.</summary>
    public Vector3? FloorSpot => OnFloor && mood is Doing.Loaf or Doing.Sleep ? Node.Position : null;

    public void Init(ShopSounds? sounds, Checkout? till, Camera? view)
    {
        (this.sounds, this.till, this.view) = (sounds, till, view);
        if (till.Alive)
        {
            till.Sale.Scanned += _ => HearScan();
            till.Belt.Loaded += Pat;
        }
        Rig?.Snap(CatPose.Sit);
        nextMood = Time.Now + Dice.Free.Range(6f, 10f);
        (home, homeRotation) = (Node.Position, Node.Rotation);
        Walks.StayHome(Dice.Free.Range(35f, 60f));
        if (!Purr.Alive) return;
        (Purr.Clip, Purr.Loop, Purr.Volume) = (sounds?.Animals.Purr, true, 0);
        Purr.Play();
    }

    /// <summary>What she takes up as she sits there, whatever she does now.</summary>
    public Bounds Seated
    {
        get
        {
            var size = Node.Scale.Y;
            return new(Node.Position + new Vector3(0, size * SittingHeight / 2, 0), size * new Vector3(0.24f, SittingHeight, 0.3f));
        }
    }
    const float SittingHeight = 0.38f;                                    // metres, with her ears

    /// <summary>Lets her lie down on the counter, for as long as somebody must see what is behind her.</summary>
    public void Duck(bool down)
    {
        down &= !Away && !Strolling && !stroking;
        if (down == ducked) return;
        ducked = down;
        if (!Away && !Strolling && !stroking) Set(mood, MathF.Max(nextMood - Time.Now, 1));
    }

    public void SetPlaces(ShopGrid? grid) => Grid = grid;

    protected override void OnEnabled()
    {
        Crowd.Add(Node, 0.2f, null);
        if (Away || Strolling || coming) GoHomeNow();                     // whoever put her aside for a picture ended her walk
    }

    protected override void OnDisabled() => Crowd.Remove(Node);
    protected override void OnDestroyed() => CatCoats.Release(dressedBody);

    protected override void Step()
    {
        if (!Rig.Alive || !sounds.Alive) return;
        var leaps = Rig.Pose == CatPose.LeapUp || Rig.Pose == CatPose.LeapOver || Rig.Pose == CatPose.LeapDown;
        if (Shade.Alive)
        {
            Shade.Active = !leaps;                                        // it would fly with her
            Shade.Scale = new(Maths.Towards(Shade.Scale.X, Rig.Walking > 0 ? SlimShadow : 1, ShadowSlimSpeed * Time.Delta), 1, 1);
        }
        Grow();
        DoLittleThing();
        Decide();
        Rig.LookAt = LookTarget();
        PurrOn();
    }

    void Decide()
    {
        if (place == Place.Company)
        {
            if (!stroking && Time.Now >= nextMood) NextMoodOutside();
            return;
        }
        if (MindPlace()) return;
        if (stroking) return;

        if (CanRoam) Walks.Begin(free: !Away && !byDisplay && mood is Doing.Sit or Doing.Loaf && Time.Now >= staysUntil);
        if (!Away && Time.Now >= nextMood) NextMood();
    }

    Vector3? LookTarget()
    {
        bool watching = Time.Now < noticeUntil && mood is not (Doing.Sleep or Doing.Groom);
        if (Away) return watching && Rig!.Walking <= 0 ? noticeAt : null;
        if (watching) return noticeAt;
        if (place == Place.Company) return !coming && mood is Doing.Sit or Doing.Loaf && view.Alive ? view.Node.Position : null;
        return OnCounterLook();
    }

    void PurrOn()
    {
        if (!Purr.Alive) return;
        if (sounds!.Animals.Purr is { } clip && Purr.Clip != clip)
        {
            Purr.Clip = clip;
            Purr.Play();
        }
        else if (Purr.Clip != null && !Purr.Playing && !Sound.Paused) Purr.Play();
        Purr.Mute = !ShopSounds.On;
        var (volume, speed) = (stroking || Time.Now < pettedUntil ? PurrVolume : 0, stroking ? 1.5f : 0.8f);
        Purr.Volume = Maths.Towards(Purr.Volume, volume, Time.Delta * speed);
    }

    // Moods ------------------------------------------------------------------------------------------------------

    internal void Set(Doing next, float seconds)
    {
        (mood, nextMood) = (next, Time.Now + seconds);
        Rig!.Asleep = next == Doing.Sleep;
        var lies = byDisplay && !Away;                                    // standing up she would hide the sum
        Rig.Set(next switch
        {
            not Doing.Sleep when ducked && !Away => CatPose.LieLow,
            Doing.Sit => CatPose.Sit,
            Doing.Groom => CatPose.Groom,
            Doing.Sleep => CatPose.Sleep,
            Doing.Loaf => lies ? CatPose.Lie : CatPose.Loaf,
            _ => lies ? CatPose.LieStretch : CatPose.Stretch,
        });
        if (byDisplay || place != Place.Home || stroking) return;
        float along = next is Doing.Sit or Doing.Groom ? 0 : TurnAlongEdge;
        var facing = Maths.Euler(0, along, 0) * homeRotation;
        if (Maths.Degrees(Node.Rotation, facing) > 1) Node.TurnTo(ToParent(facing), 0.4f);
    }

    const float TurnAlongEdge = -72;                                      // degrees: else she would lie on the belt, or hang over the edge

    void NextMood()
    {
        var dice = Dice.Free;
        float v = dice.Value();
        if (mood is Doing.Groom or Doing.Stretch) Set(Awake, dice.Range(6f, 10f));
        else if (mood == Doing.Sleep) Set(Doing.Stretch, 2.2f);
        else if (byDisplay) Set(v < 0.75f ? Doing.Loaf : Doing.Sleep, dice.Range(12f, 20f));
        else if (v < 0.35f) Set(Doing.Loaf, dice.Range(10f, 18f));
        else if (v < 0.6f) Set(Doing.Groom, dice.Range(2.5f, 4f));
        else if (v < 0.8f) Set(Doing.Sleep, dice.Range(18f, 35f));
        else Set(Doing.Sit, dice.Range(6f, 12f));
    }

    /// <summary>Ends every walk and meal.</summary>
    internal void EndOutings()
    {
        place = Place.Home;
        Rig!.Walking = 0;
        Set(Awake, Dice.Free.Range(6f, 10f));
        Walks.StayHome(Dice.Free.Range(50f, 90f));
    }

    /// <summary>Lets her stay after all: she hasn't left her place yet.</summary>
    internal void ChangeMind()
    {
        StopCoroutines();
        Walks.Break();
        EndOutings();
    }

    /// <summary>Puts her back in her place at once, while nobody sees it.</summary>
    internal void GoHomeNow()
    {
        Node.StopTweens();
        EndVisit();
        coming = false;
        (Node.Position, Node.Rotation) = (home, homeRotation);
        Rig!.Happy = false;
        ChangeMind();
    }
}
