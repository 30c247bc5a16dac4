namespace Pennyway;

// The cat's time on the counter: at its end where people step up, or beside the display while the player works there.
// Something small every few seconds, and a long look after every shopper.
partial class ShopCat
{
    const float HabitSoonest = 1.7f;                                      // seconds from one small thing to the next
    const float HabitLatest = 3;                                          // seconds
    const float LooksAfterFor = 3;                                        // seconds after who has paid
    const float GreetSeconds = 2.4f;                                      // seconds at whoever steps up
    const float StrokeSeconds = 7;
    const float GoneFrom = 1;                                             // metres from the place where one pays
    const float LongestWait = 25;                                         // seconds for a moment with nobody there
    const float WalkPace = 0.62f;                                         // metres a second
    const float TrotPace = 1.3f;                                          // metres a second, when somebody steps up to the player
    const float BesideSign = 0.7f;                                        // metres from the counter's middle: there the belt is all hers

    /// <summary>Where she sits while the player works at the till.</summary>
    public Node? DisplayPlace { get; init; }

    Vector3? endPlace;                                                    // her other home, while she lies by the display
    Quaternion endTurn;
    float nextLittleThing, looksUntil, greetsUntil, contentAt;            // with her place
    Shopper? served, leaving;
    bool byDisplay;

    // Sitting by the display she would hide the sum, and faces.
    Doing Awake => byDisplay && !Away ? Doing.Loaf : Doing.Sit;

    public bool AtHome => place == Place.Home && !stroking && mood is Doing.Sit or Doing.Loaf;

    /// <summary>Lays her down in the evening, when somebody puts her to bed.</summary>
    public void LieDown(bool asleep) => Set(asleep ? Doing.Sleep : Doing.Loaf, UntilWalkEnds);

    /// <summary>Keeps her from walks for so many seconds.</summary>
    public void StayHome(float seconds) => staysUntil = Time.Now + seconds;

    public void GetUp() => Set(Doing.Stretch, 2);

    /// <summary>Whether she is on her way to somebody's hand.</summary>
    public bool Coming => place == Place.Coming;
    /// <summary>Whether she sits by somebody's hand.</summary>
    public bool Visiting => place == Place.Visiting;

    /// <summary>Whether she lies where a till's goods would: none are laid under her paws.</summary>
    public bool Crosses(Checkout counter) => counter == till && place is Place.Counter or Place.Coming && Node.ActiveInTree;

    // Changes places when the player comes or goes, and waits while goods lie on her way. True: she is busy with it.
    bool MindPlace()
    {
        if (Strolling) return true;
        if (Away || stroking || !DisplayPlace.Alive || !till.Alive) return false;
        var there = till.Active && !DisplayTaken;
        if (there == byDisplay)
        {
            contentAt = Time.Now;
            return false;
        }
        var pastFaces = till.Thanks.Shopper != null || there && till.Line.Count > 0;
        if (till.Belt.Count > 0 || till.Active && pastFaces || Time.Now < contentAt + LongestWait && SomebodyPays) return false;
        ChangePlaces();
        Run(Settle());
        return true;
    }

    void ChangePlaces()
    {
        byDisplay = !byDisplay;
        if (byDisplay) (endPlace, endTurn, home, homeRotation) = (home, homeRotation, DisplayPlace!.Position, DisplayPlace.Rotation);
        else (home, homeRotation, endPlace) = (endPlace!.Value, endTurn, null);
    }

    // Whether somebody pays, or has paid and still stands there: she would pass before their face.
    bool SomebodyPays =>
        (till!.Serving.IfAlive ?? leaving.IfAlive) is { } who && Crowd.Apart(who.Node.Position, till.Counter.FirstPlace) < GoneFrom;

    // A child beside somebody in the line, or the postman, will stand behind her; or the day's money stands there in its bag.
    bool DisplayTaken
    {
        get
        {
            if (till!.Shop is { } shop && (shop.Mail.PostmanComes || HoldsDaysMoney(shop))) return true;
            var line = till.Line.Shoppers;
            for (var i = 0; i < line.Count; i++) if (line[i] is { Alive: true, Companion: { Alive: true } }) return true;
            return false;
        }
    }

    static bool HoldsDaysMoney(ShopDirector shop) => shop.Day.AfterHours && shop.Traces.There(TillRoutine.Kind);

    IEnumerator Settle()
    {
        place = Place.Counter;
        yield return OverBelt(home);
        if (!byDisplay) yield return Pace(home);
        yield return Node.TurnTo(ToParent(homeRotation), 0.25f);
        if (byDisplay) yield return Pace(home, backwards: true);          // if she turned there, her tail would go through the display
        place = Place.Home;
        Set(Awake, Dice.Free.Range(8f, 14f));
    }

    IEnumerator Stroll(Vector3 to)
    {
        yield return OverBelt(to);
        yield return Pace(to);
    }

    // As far as the belt leads her, between all that stands on the counter.
    IEnumerator OverBelt(Vector3 to)
    {
        yield return Legs.StandUp();
        if (till is not { Alive: true, Counter.BeltFront: { Alive: true } belt }) yield break;
        yield return Pace(OnBelt(belt, Node.Position));
        yield return Pace(OnBelt(belt, to));
    }

    internal IEnumerator ToBelt()
    {
        if (till is { Alive: true, Counter.BeltFront: { Alive: true } belt }) yield return Pace(OnBelt(belt, Node.Position));
    }

    Vector3 OnBelt(Node belt, Vector3 beside)
    {
        var along = till!.Counter.ToLocal(beside);
        return till.Counter.ToWorld(along with { X = MathF.Min(along.X, BesideSign), Z = belt.LocalPosition.Z });
    }

    internal IEnumerator Pace(Vector3 to, bool backwards = false)
    {
        var way = Crowd.Flat(to - Node.Position);
        if (way.Length() < CatLegs.ThereWithin) yield break;
        if (!backwards) Node.TurnTo(ToParent(Maths.Look(way, Vector3.UnitY)), 0.2f);
        var hurries = till is { Alive: true, Active: true };
        Rig!.Walking = hurries ? 0.9f : 0.6f;
        yield return Node.MoveTo(ToParent(to), way.Length() / (hurries ? TrotPace : WalkPace)).Ease(Ease.InOutSine);
        Rig.Walking = 0;
    }

    // A hand that has time for her ---------------------------------------------------------------------------------------

    /// <summary>Calls her to a place on the counter. False: she has other plans.</summary>
    public bool Come(Vector3 at)
    {
        if (!AtHome || !Rig.Alive) return false;
        Run(Visit(at));
        return true;
    }

    IEnumerator Visit(Vector3 at)
    {
        place = Place.Coming;
        Rig!.TailUp = 0.8f;
        yield return Stroll(at);
        yield return Node.TurnTo(ToParent(endPlace == null ? homeRotation : endTurn), 0.25f);
        place = Place.Visiting;
        Set(Doing.Loaf, UntilWalkEnds);
        Rig.Happy = Rig.Purring = true;
        pettedUntil = Time.Now + StrokeSeconds;
        for (float stayed = 0; Visiting && stayed < StrokeSeconds; stayed += Time.Delta)
        {
            Rig.Lean = 7 * MathF.Sin(stayed * 2.4f);
            yield return null;
        }
        EndVisit();
        yield return Settle();
    }

    public void GoBack() => place = Visiting ? Place.Counter : place;

    void EndVisit()
    {
        if (Coming || Visiting || Rig!.TailUp > 0) Rig!.Happy = Rig.Purring = false;
        place = Place.Home;
        (Rig!.Lean, Rig.TailUp, pettedUntil) = (0, 0, 0);
    }

    /// <summary>A point on her back, from the neck (0) to the tail (1).</summary>
    public Vector3 BackAt(float share)
    {
        var (neck, tail) = (Rig!.Bone(CatBone.Neck).Position, Rig.Bone(CatBone.Hips).Position);
        return Vector3.Lerp(neck, tail, share) + new Vector3(0, 0.085f, 0);
    }

    // Small things -------------------------------------------------------------------------------------------------------

    void DoLittleThing()
    {
        if (till.Alive && till.Serving != served)
        {
            (leaving, looksUntil, served) = (served, Time.Now + LooksAfterFor, till.Serving);
            if (served.Alive) greetsUntil = Time.Now + GreetSeconds;
        }
        if (Time.Now < nextLittleThing || Away || stroking || mood is Doing.Sleep or Doing.Groom) return;
        nextLittleThing = Time.Now + Dice.Free.Range(HabitSoonest, HabitLatest);
        var draw = Dice.Free.Value();
        if (draw < 0.35f) Rig!.FlickTail();
        else if (draw < 0.6f) FlickAnEar();
        else if (draw < 0.8f) SlowBlink();
        else Notice(Node.Position + new Vector3(Dice.Free.Range(-1.5f, 1.5f), Dice.Free.Range(-0.1f, 0.4f), -1.5f), 1.6f, quietly: true);
    }

    // Blinks slowly, which is what a cat says to friends.
    void SlowBlink()
    {
        var rig = Rig!;
        Tween.Value(0, 1, 0.3f, Shut).With(Node).OnDone(() => Tween.Value(1, 0, 0.4f, Shut).Delay(0.25f).With(Node));

        void Shut(float share) => rig.SlowBlink = share;
    }

    // Awake on the counter she looks after whoever has paid, else to whoever steps up; by the display her face is the player's.
    Vector3? OnCounterLook()
    {
        if (mood is not (Doing.Sit or Doing.Loaf or Doing.Stretch)) return null;
        if (Time.Now < looksUntil && leaving.Alive) return Grown.FaceOf(leaving.Node);
        if (byDisplay && Time.Now > greetsUntil && view.Alive) return view.Node.Position;
        return till.Alive && till.Serving is { Alive: true } shopper ? Grown.FaceOf(shopper.Node) : null;
    }
}
