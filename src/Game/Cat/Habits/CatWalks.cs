using Doing = Pennyway.ShopCat.Doing;

namespace Pennyway;

/// <summary>The cat's walks through the shop: the sunny spot, a warm lid, her toys, and the bowl.</summary>
public sealed class CatWalks(ShopCat cat)
{
    const float FromBowl = 0.29f;                                         // metres to her paws
    const float FromFurniture = 0.14f;                                    // metres around her
    const float FarthestNap = 20;                                         // metres
    const float WaitsForFood = 20;                                        // seconds without a walk once she has asked
    const float FlickEvery = 2;                                           // seconds
    const float StandsForward = 0.07f;                                    // metres, in a box: further back her legs would go through it
    const float SettleSeconds = 0.34f;

    float nextWalk;                                                       // game time
    bool eating;
    Func<Vector3?>? seat;                                                 // where the top is of what she lies on; null: she is on the floor

    CatLegs Legs => cat.Legs;
    CatRig Rig => cat.Rig!;

    /// <summary>Her bowl; none until the shop has its cat.</summary>
    public CatBowl? Bowl { get; set; }

    /// <summary>Whether her bowl has been filled and she hasn't set out for it yet.</summary>
    public bool MealWaiting { get; private set; }

    /// <summary>Where her scratching post stands; null: she has none.</summary>
    public Vector3? ScratchingPostSpot { get; set; }
    public Vector3? BoxSpot { get; set; }

    /// <summary>The shop's boxes: she sits on top while there are any.</summary>
    public StockPile? Pile { get; set; }

    /// <summary>Keeps her at home for so many seconds, for she has been out or is busy.</summary>
    public void StayHome(float seconds) => nextWalk = Time.Now + seconds;

    /// <summary>Sends her off if it is time and nothing keeps her; to a meal also from a nap or a walk.
    /// `free`: she does nothing else.</summary>
    internal void Begin(bool free)
    {
        if (MealWaiting)
        {
            (MealWaiting, seat) = (false, null);
            (Rig.Happy, Rig.TailUp) = (false, 0);
            cat.DoInstead(Eat());
        }
        else if (free && Time.Now >= nextWalk) cat.Run(GoOut());
    }

    /// <summary>Ends a walk in the middle, because she is called home; a meal is begun anew later.</summary>
    internal void Break()
    {
        seat = null;
        if (!eating) return;
        (MealWaiting, eating) = (true, false);
        Bowl?.Show(half: false);
    }

    /// <summary>Raised when she begins to eat, and when she has eaten.</summary>
    public event Action? Eats, Eaten;

    /// <summary>Sends her out at once.</summary>
    public void Wander()
    {
        nextWalk = 0;
        if (cat.Mood is Doing.Groom or Doing.Sleep or Doing.Stretch) cat.Set(Doing.Sit, 8);
    }

    /// <summary>Sends her to have a look at somebody who sits on the floor. False: she has other plans.</summary>
    public bool Greet(Vector3 beside, Vector3 friend)
    {
        if (!cat.CanRoam || !cat.AtHome || !cat.Rig.Alive) return false;
        cat.Leave();
        cat.Run(Meet(beside, friend));
        return true;
    }

    /// <summary>Sends her into a box that somebody knocks on, unless she has other plans.</summary>
    public void HideIn(Vector3 inBox) => GoAndPlay(inBox, post: false);

    /// <summary>Sends her to what she has just been given, unless she has other plans.</summary>
    public void TryOut(bool post) => GoAndPlay(post ? ScratchingPostSpot!.Value : InBox, post);

    Vector3 InBox => BoxSpot!.Value + new Vector3(0, 0.07f, 0.09f);       // she looks over the edge, and her bow stays inside

    void GoAndPlay(Vector3 spot, bool post)
    {
        if (!cat.CanRoam || !cat.AtHome || !cat.Rig.Alive) return;
        cat.Leave();
        cat.Run(Play(spot, post));
    }

    IEnumerator Meet(Vector3 beside, Vector3 friend)
    {
        cat.Set(Doing.Sit, ShopCat.UntilWalkEnds);
        yield return Legs.LeaveCounter();
        Rig.TailUp = 0.8f;
        yield return Legs.Trot(beside);
        cat.OnFloor = true;
        yield return Legs.Turn(friend - beside);
        cat.Set(Doing.Sit, ShopCat.UntilWalkEnds);
        yield return Wait.Seconds(1.8f);
        Rig.Happy = true;
        WorldFx.Hearts((cat.Node.Position + friend) / 2 + new Vector3(0, 0.6f, 0), ShopCatalog.Shared?.Heart, 2, 0.12f);
        yield return Stay(4, 0.5f);
        (Rig.Happy, Rig.TailUp) = (false, 0);
        cat.OnFloor = false;
        yield return Legs.GoHome();
    }

    IEnumerator GoOut()
    {
        cat.Leave();
        var dice = Dice.Free;
        if ((ScratchingPostSpot != null || BoxSpot != null) && dice.Value() < 0.45f)
        {
            bool post = ScratchingPostSpot != null && (BoxSpot == null || dice.Value() < 0.5f);
            yield return Play(post ? ScratchingPostSpot!.Value : InBox, post);
            yield break;
        }
        cat.Set(Doing.Stretch, ShopCat.UntilWalkEnds);
        yield return Wait.Seconds(1.6f);
        cat.Set(Doing.Sit, ShopCat.UntilWalkEnds);
        var perch = Perch(out bool onPile);
        yield return perch?.Invoke() is { Y: > 0 } top ? SitHigh(perch, top, onPile) : LieDown();
    }

    IEnumerator SitHigh(Func<Vector3?> perch, Vector3 top, bool onPile)
    {
        var below = (top + new Vector3(0, 0, onPile ? -0.8f : -0.45f)) with { Y = 0 };
        yield return Legs.LeaveCounter();
        yield return Legs.Trot(below);
        if (perch() is { Y: > 0 } now)
        {
            yield return Legs.Leap(now, 0.35f, 0.5f, perch);
            seat = perch;
            if (KeepSeat()) yield return Legs.Turn(-Vector3.UnitZ);
            cat.Set(Dice.Free.Value() < 0.5f ? Doing.Loaf : Doing.Sleep, ShopCat.UntilWalkEnds);
            yield return Stay(Dice.Free.Range(18f, 30f), 0.3f);
            if (KeepSeat()) yield return WakeUp();
            yield return KeepSeat() ? Legs.Leap(below, 0.2f, 0.45f) : Legs.FallTo(below);
            seat = null;
        }
        yield return Legs.GoHome();
    }

    IEnumerator LieDown()
    {
        var dice = Dice.Free;
        var sleeps = dice.Value() < 0.6f;
        var spot = GroundFloor.SunSpot + new Vector3(dice.Range(-0.15f, 0.15f), 0, dice.Range(-0.1f, 0.1f));
        yield return Legs.LeaveCounter();
        yield return Legs.Trot(spot);
        cat.OnFloor = true;
        yield return Legs.Turn(-Vector3.UnitZ);
        cat.Set(sleeps ? Doing.Sleep : Doing.Loaf, ShopCat.UntilWalkEnds);
        yield return sleeps ? Stay(dice.Range(22f, 34f), 0) : Stay(dice.Range(14f, 22f), 0.4f);
        yield return WakeUp();
        cat.OnFloor = false;
        yield return Legs.GoHome();
    }

    // An ear flicks now and then. Ends early when she has nothing left to lie on, and when she is called home.
    IEnumerator Stay(float seconds, float flicks)
    {
        var (until, flick) = (Time.Now + seconds, Time.Now + FlickEvery);
        while (Time.Now < until && cat.CanRoam && KeepSeat())
        {
            yield return null;
            if (flicks == 0 || Time.Now < flick) continue;
            flick += FlickEvery;
            if (Dice.Free.Value() < flicks) cat.FlickAnEar();
        }
    }

    // Boxes are carried off and put down under her, and a freezer is pushed aside: she goes along. False: it is gone.
    bool KeepSeat()
    {
        if (seat == null) return true;
        if (seat() is not { Y: > 0 } top) return false;
        var moved = Vector3.Distance(top, cat.Node.Position) > CatLegs.ThereWithin;
        if (moved && !cat.Node.Tweening()) cat.Node.JumpTo(cat.ToParent(top), 0.08f, 1, 0.25f);
        return true;
    }

    IEnumerator WakeUp()
    {
        if (cat.Mood == Doing.Sleep)
        {
            cat.Set(Doing.Stretch, ShopCat.UntilWalkEnds);
            yield return Stay(2, 0);
        }
        cat.Set(Doing.Sit, ShopCat.UntilWalkEnds);
    }

    // The top of a freezer's warm lid or of the pile of boxes, wherever that is by then;
    // below the floor while it makes way for a shelf that is being filled.
    Func<Vector3?>? Perch(out bool onPile)
    {
        onPile = false;
        float v = Dice.Free.Value();
        if (v < 0.25f && cat.Grid is { Alive: true } grid)
        {
            if (WarmLid(grid) is not { } unit) return null;
            var lid = new Vector3(Dice.Free.Range(-0.1f, 0.1f), unit.Kind.Height + 0.03f, -0.5f * unit.Kind.Depth);
            return () => unit is { Alive: true, Node.ActiveInTree: true } ? unit.Node.Position + lid : null;
        }
        if (v <= 0.75f) return null;
        onPile = true;
        return () => Pile.IfAlive?.Top;
    }

    // The nearest freezer's, in a shop where she needn't walk for ever.
    Unit? WarmLid(ShopGrid grid)
    {
        Unit? nearest = null;
        var way = FarthestNap;
        foreach (var unit in grid.Units)
        {
            if (unit is not { IsFreezer: true, Floor: 0 }) continue;
            var far = MathF.Abs(unit.Node.Position.X - cat.Home.X);
            if (far < way) (nearest, way) = (unit, far);
        }
        return nearest;
    }

    IEnumerator Play(Vector3 spot, bool post)
    {
        cat.Set(Doing.Sit, ShopCat.UntilWalkEnds);
        yield return Legs.LeaveCounter();
        cat.OnFloor = true;
        yield return post ? Scratch(spot) : Hide(spot);
        cat.OnFloor = false;
        yield return Legs.GoHome();
    }

    IEnumerator Scratch(Vector3 post)
    {
        var front = post + new Vector3(0.2f, 0, -0.14f);                  // from the side: her back would hide it
        yield return Legs.Trot(front);
        yield return Legs.Turn(post - front);
        Rig.Set(CatPose.Stretch);
        for (int i = 0; i < 6; i++)
        {
            yield return Wait.Seconds(0.45f);
            Rig.Squash(0.15f);
        }
        cat.Set(Doing.Sit, ShopCat.UntilWalkEnds);
        yield return Wait.Seconds(1.5f);
    }

    static Vector3 Standing(Vector3 inBox) => inBox - new Vector3(0, 0, StandsForward);
    static Vector3 PlaceBefore(Vector3 box) => (box - new Vector3(0.05f, 0, 0.55f)) with { Y = 0 };

    IEnumerator Hide(Vector3 inBox)
    {
        yield return Legs.Trot(PlaceBefore(inBox));
        yield return Legs.Leap(Standing(inBox), 0.3f, 0.4f, boxed: true);
        yield return Legs.Turn(-Vector3.UnitZ);
        Rig.Set(CatPose.InBox);
        yield return cat.Node.MoveTo(cat.ToParent(inBox), SettleSeconds);
        yield return Stay(Dice.Free.Range(16f, 26f), 0.35f);
        yield return LeapOut(inBox);
    }

    /// <summary>Lets her come out of a box into which she was put by hand.</summary>
    public void ComeOut(Vector3 inBox)
    {
        cat.Leave();
        cat.Run(ComeHome());

        IEnumerator ComeHome()
        {
            yield return LeapOut(inBox);
            yield return Legs.GoHome();
        }
    }

    // She stretches once she is out: in there is no room for it.
    IEnumerator LeapOut(Vector3 inBox)
    {
        Rig.Set(CatPose.Stand);
        yield return cat.Node.MoveTo(cat.ToParent(Standing(inBox)), SettleSeconds);
        yield return Legs.Leap(PlaceBefore(inBox), 0.25f, 0.4f);
        cat.Set(Doing.Stretch, ShopCat.UntilWalkEnds);
        yield return Wait.Seconds(1.6f);
        cat.Set(Doing.Sit, ShopCat.UntilWalkEnds);
    }

    // Meals ------------------------------------------------------------------------------------------------------

    /// <summary>Fills her bowl, so that she comes to eat.</summary>
    public void Serve()
    {
        if (Bowl == null) return;
        Bowl.Fill();
        MealWaiting = true;
    }

    public void AskFood()
    {
        if (cat.Sounds is not { } sounds) return;
        nextWalk = MathF.Max(nextWalk, Time.Now + WaitsForFood);
        sounds.Animals.Meow();
        cat.After(0.8f, sounds.Animals.Meow);
        if (Bowl != null && !cat.Away && cat.Rig.Alive) Rig.LookAt = Bowl.Place + new Vector3(0, 0.05f, 0);
    }

    // Beside the bowl and a little behind it, so that the room sees her face; on a side where nothing stands.
    // Where flowers stand on both sides, a little before it: her back alone would hide her meal.
    static Vector3 FreeSide(Vector3 bowl)
    {
        foreach (var side in (ReadOnlySpan<Vector3>)[new(-0.95f, 0, 0.31f), new(0.95f, 0, 0.31f), new(-0.9f, 0, -0.44f)])
            if (!FloorBlocks.Blocked(bowl + side * FromBowl, FromFurniture)) return side;
        return -Vector3.UnitZ;
    }

    IEnumerator Eat()
    {
        if (Bowl is not { } bowl) yield break;
        cat.Leave();
        eating = true;
        cat.Set(Doing.Sit, ShopCat.UntilWalkEnds);
        var at = bowl.Place;
        var spot = at + FromBowl * FreeSide(at);
        yield return Legs.GoTo(spot);
        cat.OnFloor = true;
        yield return Legs.Turn(at - spot);
        Rig.Set(CatPose.Eat);
        Eats?.Invoke();
        for (int i = 1; i <= 8; i++)
        {
            yield return Wait.Seconds(0.65f);
            cat.Sounds!.Crunch();
            if (i == 6) bowl.Show(half: true);
        }
        bowl.Empty();
        eating = false;
        Rig.Happy = true;
        Rig.Set(CatPose.Sit);
        Eaten?.Invoke();
        WorldFx.Paws(cat.OverHead, 4, scale: 1.6f);
        yield return Wait.Seconds(1.4f);
        Rig.Happy = cat.OnFloor = false;
        cat.Set(Doing.Sit, ShopCat.UntilWalkEnds);
        yield return Legs.GoHome();
    }
}
