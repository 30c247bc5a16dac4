/*
 * Lets a worker ask the lift for a turn and, if refused, stand beside the door and ask again until
 * it is granted or the lift is gone.
 */
namespace Pennyway;

/// Colleagues don't crowd into a lift: whoever comes second waits beside its door.
partial class Worker
{
    const float BesideDoor = 0.6f, OffDoor = 0.15f;                       // metres
    const float AskTurnEvery = 0.3f, LongestTurn = 8;                     // seconds

    public bool AwaitsLift { get; private set; }

    protected override IEnumerator AwaitTurn(ShopLift lift, int floor)
    {
        AwaitsLift = false;
        if (lift.TakeTurn(floor, Node)) yield break;
        AwaitsLift = true;
        var door = lift.DoorStep(floor);
        yield return WalkTo(FreeSpot(door + new Vector3(Node.Position.X < door.X ? -BesideDoor : BesideDoor, 0, -OffDoor), 0.36f));
        yield return Face(Vector3.UnitZ);
        // After 27 waits of 0.3 s waited is 8.1, so the 28th ask is the first with anyway set; the
        // walk doesn't count.
        for (float waited = 0; lift.Alive && !lift.TakeTurn(floor, Node, anyway: waited >= LongestTurn); waited += AskTurnEvery) yield return Wait.Seconds(AskTurnEvery);
        AwaitsLift = false;
    }
}
