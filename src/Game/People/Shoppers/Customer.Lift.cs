namespace Pennyway;

/// A heap of people before a lift is no pretty sight: where the player looks, shoppers board one after the other, and whoever finds it busy has a look round first.
partial class Customer
{
    const int Looks = 2;                                                  // after which nobody waits any longer

    protected override IEnumerator AwaitTurn(ShopLift lift, int floor)
    {
        for (var looked = 0; lift.Alive && ShopFloors.At(Node.Position.Y) == floor && Shop.Limelight.Shows(lift.DoorStep(floor)) && !lift.TakeTurn(floor, Node, anyway: looked == Looks); looked++)
            yield return Around.Stop(greets: false);
    }
}
