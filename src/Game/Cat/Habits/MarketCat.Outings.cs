/*
 * Takes her off the counter and back again, for a nap, a toy, a friend on the floor or a meal.
 * GoOut draws the kind of outing, while Greet and Eat start theirs directly. Each trip is a chain
 * of coroutines that runs from LeaveCounter through Trot to GoHome, and both ends get the same
 * "down" point. The flag away goes up before she sets off, and onFloor only for the stretch she
 * spends at a place on the floor. Dice.Free decides places, lengths and moods, so no two trips
 * need be alike.
 */
namespace Pennyway;

/// Her walks through the shop: the sunny spot, the window, a warm lid, her toys, and the bowl.
partial class MarketCat
{
    /// <summary>
    /// FromBowl is how far from the bowl she eats, and HerRoom the room that spot must have.
    /// FarthestNap counts along X only, from her home.
    /// </summary>
    const float FromBowl = 0.29f, HerRoom = 0.14f, FarthestNap = 20;      // metres
    const float WaitsForFood = 20;                                        // seconds without a walk once she has asked

    Node? bowl, food;
    BoxCollider? bowlHit;
    /// <summary>
    /// eating covers the way to the bowl and the bites; it falls before MealEaten is raised, while
    /// away still holds.
    /// </summary>
    bool mealWaiting, eating;

    public Vector3? PostSpot { get; set; }
    public Vector3? BoxSpot { get; set; }

    /// The top of the carton pile, while there is one to sit on.
    public Func<Vector3?>? PileTop { get; set; }

    /// Sends her out at once.
    public void Wander()
    {
        nextOuting = 0;
        // These moods are broken off for a short sit; in any other she stays as she is.
        if (mood is Doing.Groom or Doing.Sleep or Doing.Stretch) Set(Doing.Sit, 8);
    }

    /// Goes and has a look at somebody who sits on the floor. False: she has other plans.
    public bool Greet(Vector3 beside, Vector3 friend)
    {
        if (!CanRoam || !AtHome || !Rig.Alive) return false;
        // Raised here and not in Meet, so that it already holds when Greet returns.
        away = true;
        Run(Meet(beside, friend));
        return true;
    }

    IEnumerator Meet(Vector3 beside, Vector3 friend)
    {
        Set(Doing.Sit, Held);
        var down = Down;
        yield return LeaveCounter(down);
        Rig!.TailUp = 0.8f;
        yield return Trot(beside);
        onFloor = true;
        // Turn takes a direction, not a point, hence the difference.
        yield return Turn(friend - beside);
        Set(Doing.Sit, Held);
        yield return Wait.Seconds(1.8f);
        Rig.Happy = true;
        WorldFx.Hearts((Node.Position + friend) / 2 + new Vector3(0, 0.6f, 0), MarketDirector.Shared?.Heart, 2, 0.12f);
        yield return Stay(4, 0.5f);
        (Rig.Happy, Rig.TailUp) = (false, 0);
        onFloor = false;
        yield return GoHome(down);
    }

    IEnumerator GoOut()
    {
        away = true;
        var dice = Dice.Free;
        // With no toy set up the dice are not even thrown, and she goes for a nap. With both, post
        // and box get 0.45 × 0.5 = 22.5% each, and 55% is left for naps.
        if ((PostSpot != null || BoxSpot != null) && dice.Value() < 0.45f)
        {
            bool post = PostSpot != null && (BoxSpot == null || dice.Value() < 0.5f);
            // The chosen spot can't be null: post is false only when there is a box.
            yield return Play((post ? PostSpot : BoxSpot)!.Value, post);
            yield break;
        }
        Set(Doing.Stretch, Held);
        yield return Wait.Seconds(1.6f);
        Set(Doing.Sit, Held);
        var down = Down;
        // No perch, which is at least half of all draws, means a place on the floor.
        yield return Perch(out bool onPile) is { } perch ? SitHigh(perch, onPile, down) : LieDown(down);
    }

    IEnumerator SitHigh(Vector3 perch, bool onPile, Vector3 down)
    {
        // The floor in front of the perch, on its -Z side; the pile needs more distance than a
        // lid. She leaps up from here and lands here again, so a pile top at Z 2 gives Z 1.2 both
        // times.
        var below = (perch + new Vector3(0, 0, onPile ? -0.8f : -0.45f)) with { Y = 0 };
        yield return LeaveCounter(down);
        yield return Trot(below);
        yield return Leap(perch, 0.35f, 0.5f);
        yield return Turn(-Vector3.UnitZ);
        Set(Dice.Free.Value() < 0.5f ? Doing.Loaf : Doing.Sleep, Held);
        yield return Stay(Dice.Free.Range(18f, 30f), 0.3f);
        yield return WakeUp();
        yield return Leap(below, 0.2f, 0.45f);
        yield return GoHome(down);
    }

    IEnumerator LieDown(Vector3 down)
    {
        var dice = Dice.Free;
        bool sunny = dice.Value() < 0.6f;
        var spot = sunny ? GroundFloor.SunSpot + new Vector3(dice.Range(-0.15f, 0.15f), 0, dice.Range(-0.1f, 0.1f)) : GroundFloor.CatWindow + new Vector3(dice.Range(-0.05f, 0.05f), 0, dice.Range(-0.06f, 0.04f));
        yield return LeaveCounter(down);
        yield return Trot(spot);
        onFloor = true;
        yield return Turn(sunny ? -Vector3.UnitZ : Vector3.UnitZ);
        Set(sunny ? Doing.Sleep : Doing.Loaf, Held);
        // Asleep in the sun she gets no flicks at all; at the window she is awake, and each two
        // seconds bring one with a chance of 0.4.
        yield return sunny ? Stay(dice.Range(22f, 34f), 0) : Stay(dice.Range(14f, 22f), 0.4f);
        yield return WakeUp();
        onFloor = false;
        yield return GoHome(down);
    }

    /// An ear flicks now and then.
    IEnumerator Stay(float seconds, float flicks)
    {
        // Time passes in whole steps of two seconds, so a stay is rounded up: 5 seconds last 6.
        for (float stayed = 0; stayed < seconds; stayed += 2)
        {
            yield return Wait.Seconds(2);
            if (flicks > 0 && Dice.Free.Value() < flicks) FlickAnEar();
        }
    }

    IEnumerator WakeUp()
    {
        // Only a sleeper stretches first; from a loaf she sits up at once.
        if (mood == Doing.Sleep)
        {
            Set(Doing.Stretch, Held);
            yield return Wait.Seconds(2);
        }
        Set(Doing.Sit, Held);
    }

    /// A freezer's warm lid or the carton pile.
    Vector3? Perch(out bool onPile)
    {
        onPile = false;
        float v = Dice.Free.Value();
        if (v < 0.25f && grid.Alive)
            return WarmLid(grid) is { } unit ? unit.Node.Position + new Vector3(Dice.Free.Range(-0.1f, 0.1f), unit.Definition.Height + 0.03f, -0.5f * unit.Definition.Depth) : null;
        // One draw serves both perches: below 0.25 a lid, above 0.75 the pile, null between. A lid
        // that can't be had isn't replaced by the pile.
        if (v <= 0.75f || PileTop?.Invoke() is not { } top) return null;
        onPile = true;
        return top;
    }

    /// The nearest freezer's, in a shop where she needn't walk for ever.
    Fixture? WarmLid(StoreGrid shop)
    {
        Fixture? nearest = null;
        // The limit shrinks to each nearer freezer found; at equal distance the first one stays.
        var way = FarthestNap;
        foreach (var unit in shop.Units)
            if (unit is { IsFreezer: true, Floor: 0 } && MathF.Abs(unit.Node.Position.X - home.X) is var far && far < way) (nearest, way) = (unit, far);
        return nearest;
    }

    IEnumerator Play(Vector3 spot, bool post)
    {
        Set(Doing.Sit, Held);
        var down = Down;
        yield return LeaveCounter(down);
        // Up before the trot here, and down only when she is back on the floor, so the time in the
        // box counts too.
        onFloor = true;
        yield return post ? Scratch(spot) : Hide(spot);
        onFloor = false;
        yield return GoHome(down);
    }

    IEnumerator Scratch(Vector3 post)
    {
        var front = post - new Vector3(0, 0, 0.24f);
        yield return Trot(front);
        yield return Turn(post - front);
        Rig!.Set(CatPose.Stretch);
        for (int i = 0; i < 6; i++)
        {
            yield return Wait.Seconds(0.45f);
            Rig.Squash(0.15f);
        }
        Set(Doing.Sit, Held);
        yield return Wait.Seconds(1.5f);
    }

    IEnumerator Hide(Vector3 box)
    {
        var front = box - new Vector3(0.25f, 0, 0.25f);
        yield return Trot(front);
        yield return Leap(box + new Vector3(0, 0.07f, 0.05f), 0.3f, 0.4f);      // it looks over the edge, and its bow stays inside
        yield return Turn(-Vector3.UnitZ);
        Rig!.Set(CatPose.Box);
        yield return Stay(Dice.Free.Range(16f, 26f), 0.35f);
        Set(Doing.Stretch, Held);
        yield return Wait.Seconds(1.6f);
        Set(Doing.Sit, Held);
        yield return Leap(front, 0.25f, 0.4f);
    }

    // Meals ------------------------------------------------------------------------------------------------------

    public void BuildBowl(MarketCatalog? catalog, Node parent)
    {
        // A second call does nothing while the bowl stands; without catalog or paint nothing is
        // built, and a later call may still do it.
        if (bowl.Alive || catalog == null || catalog.Paint(Color.White) is not { } paint) return;

        bowl = new Node("CatBowl", parent) { Scale = new(1.3f) };
        bowl.Position = GroundFloor.Bowl;
        Fine(Geo.Shared("CatBowlMesh3", bowl, g =>
        {
            g.Skin = new(paint);
            g.Color(new(0.36f, 0.66f, 0.66f)).Lathe(default, [0, 0, 0.088f, 0, 0.12f, 0.056f, 0.113f, 0.06f], 20);
            // Pairs of radius and height: the inside starts at 0.113, 0.06, just where the outside
            // ended, so the rim has no gap.
            g.Color(new(0.99f, 0.95f, 0.88f)).Lathe(default, [0.113f, 0.06f, 0.09f, 0.026f, 0, 0.02f], 20);
            for (int i = -1; i <= 1; i++) g.Ball(new(0.024f * i, i == 0 ? 0.043f : 0.037f, -0.114f), new Vector3(0.009f, 0.009f, 0.004f));
            g.Ball(new(0, 0.022f, -0.104f), new Vector3(0.018f, 0.013f, 0.006f));        // a paw
        }));
        catalog.Shadow(bowl, new(0, 0.003f, 0), new(0.34f, 0.3f), true, 0.7f);
        food = new Node("Food", bowl) { Active = false };
        Geo.Shared("CatFoodMesh", food, g =>
        {
            // A fixed seed heaps the lumps the same way each time; the order of the draws below is
            // part of that look.
            var dice = new Dice(5);
            g.Skin = new(paint);
            for (int i = 0; i < 16; i++)
            {
                float t = dice.Value(), angle = 6.28f * dice.Value(), distance = 0.065f * dice.Value(), height = 0.032f + 0.018f * dice.Value();
                g.Paint = new(0.76f + 0.16f * t, 0.5f + 0.22f * t, 0.28f + 0.16f * t);
                g.Ball(new(MathF.Cos(angle) * distance, height, MathF.Sin(angle) * distance), new Vector3(0.015f, 0.011f, 0.015f));
            }
        });
        bowlHit = bowl.Add(new BoxCollider { Center = new(0, 0.05f, 0), Size = new(0.32f, 0.14f, 0.32f) });
    }

    /// Low things count as far away, but round ones must stay round.
    static void Fine(Node made) { if (made.Find<MeshRenderer>()?.Mesh is { Alive: true } mesh) mesh.Far = null; }

    public void Serve()
    {
        // Without a built bowl no meal is announced either.
        if (!food.Alive) return;
        food.Active = true;
        Juice.PopIn(food, 0.3f);
        mealWaiting = true;
    }

    public void AskFood()
    {
        if (!sounds.Alive) return;
        // Only ever puts the walk off: one due in 5 seconds waits 20, one due in 50 keeps its
        // time.
        nextOuting = MathF.Max(nextOuting, Time.Now + WaitsForFood);
        sounds.Animals.Meow();
        After(0.8f, sounds.Animals.Meow);
        if (bowl.Alive && !away && Rig.Alive) Rig.LookAt = bowl.Position + new Vector3(0, 0.05f, 0);
    }

    /// Beside the bowl and a little behind it, so that the room sees her face; on a side where nothing stands.
    static Vector3 FreeSide(Vector3 bowl)
    {
        // A direction of length about one, so FromBowl stays a true distance: 0.29 gives 0.2755
        // sideways and 0.09 back. The -X side is tried first; if both are blocked she eats from
        // the front.
        foreach (var x in (ReadOnlySpan<float>)[-0.95f, 0.95f])
            if (new Vector3(x, 0, 0.31f) is var side && !FloorBlocks.Blocked(bowl + side * FromBowl, HerRoom)) return side;
        return -Vector3.UnitZ;
    }

    IEnumerator Eat()
    {
        // Leaves before any flag is raised, so there is nothing to take back.
        if (!bowl.Alive) yield break;
        away = eating = true;
        Set(Doing.Sit, Held);
        Vector3 down = Down, at = bowl.Position;
        var spot = at + FromBowl * FreeSide(at);
        yield return LeaveCounter(down);
        yield return Trot(spot);
        onFloor = true;
        yield return Turn(at - spot);
        Rig!.Set(CatPose.Eat);
        for (int i = 1; i <= 8; i++)
        {
            yield return Wait.Seconds(0.65f);
            sounds!.Crunch();
            // Eight bites take 5.2 seconds, and from the sixth the heap is half as high.
            if (i == 6 && food.Alive) food.Scale = new(1, 0.5f, 1);
        }
        // Full size again while hidden, or the next serving would start from the flattened heap.
        if (food.Alive) (food.Active, food.Scale) = (false, Vector3.One);
        eating = false;
        Rig.Happy = true;
        Rig.Set(CatPose.Sit);
        MealEaten?.Invoke();
        WorldFx.Paws(OverHead, 4, scale: 1.6f);
        yield return Wait.Seconds(1.4f);
        Rig.Happy = onFloor = false;
        Set(Doing.Sit, Held);
        yield return GoHome(down);
    }
}
