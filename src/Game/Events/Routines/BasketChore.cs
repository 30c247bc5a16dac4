/*
 * Puts the used baskets away one at a time, whether by a press or by a held finger, both through
 * Lift. The constructor strews the baskets and End takes that back, so the two belong together.
 * Lift has one basket tidied, works out Progress from how many are still used, and ends the chore
 * when none is left.
 */
namespace Pennyway;

/// The day's used baskets go from the crate back onto the stack, a tap each; a finger that stays down does one after the other.
sealed class BasketChore : Chore
{
    const float Every = 0.18f;                                            // seconds

    readonly int many;
    float next;

    public override int Id => RoutineIds.Tidy;
    public override (Vector3, Vector3, float) View => (GroundFloor.BasketRack + new Vector3(1.35f, 1.52f, -2.2f), GroundFloor.BasketRack + new Vector3(0.1f, 0.36f, -0.28f), 38);
    public override string Line => "Sepetlere dokun, yığına dönsünler";
    public override (Vector2, Vector2)? Hint => Shop.Baskets.Used > 0 && OnScreen(Shop.Baskets.Crate) is var at ? (at, at) : null;

    public BasketChore(Chores chores) : base(chores)
    {
        // At least 1, because Lift divides by it. With 4 used at the start, the first one tidied
        // gives 1 - 3/4 = 0.25.
        many = Math.Max(1, Shop.Baskets.Used);
        Shop.Baskets.Strew(true);
        PutAside(World.First<GardenBasket>()?.Node);
        Invite(GroundFloor.BasketRack + new Vector3(-0.64f, 0, -0.22f), new(0.75f, 0, -1));
    }

    public override void Press(Vector2 at) => Lift();

    public override void End()
    {
        base.End();
        Shop.Baskets.Strew(false);
    }

    public override void Hold(Vector2 at, Vector2 moved)
    {
        if (Time.Real >= next) Lift();
    }

    void Lift()
    {
        // Only Hold waits for this; Press ignores it, so quick taps may go faster than one in 0.18
        // seconds.
        next = Time.Real + Every;
        if (!Shop.Baskets.Tidy()) return;
        Company?.Notice(Shop.Baskets.Crate, 2, quietly: true);
        Progress = 1 - Shop.Baskets.Used / (float)many;
        Buzz();
        if (Shop.Baskets.Used > 0 || Ending) return;
        EndIn(Company != null ? 2.6f : 1);
        Company?.LeapTo(Shop.Baskets.Crate with { Y = 0.11f }, box: true);      // at last it is empty
        Sounds.Sparkle();
        Stars(GroundFloor.BasketRack + new Vector3(0.2f, 0.5f, -0.2f), 5);
    }
}
