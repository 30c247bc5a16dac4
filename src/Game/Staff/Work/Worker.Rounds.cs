namespace Pennyway;

/// Manager and stock clerk: a place of their own, and rounds along the shelves. The clerk also phones the wholesaler.
partial class Worker
{
    const float LongestSpell = 8, SpellGain = 1;                          // seconds at the desk; less for each point of speed

    IEnumerator Rounds()
    {
        while (true)
        {
            if (!room.Director.IsOpen)
            {
                Doing = Activity.OffDuty;
                yield return GoHome();
                yield return Wait.Seconds(LookEvery);
                continue;
            }
            Doing = Activity.AtDesk;
            yield return GoHome();
            yield return Wait.Seconds(LongestSpell - SpellGain * (Math.Clamp(Data.speed, 1, StaffRoles.MaxTrait) - 1));
            if (Data.role == StaffRole.Clerk && room.Director.Staffing.ClerkOrder(Data) is > 0 and var boxes)
            {
                room.Staff.AddXp(Data, boxes);
                Play(WaveState);
                yield return Wait.Seconds(1.2f);
            }
            if (room.EmptiestShelf(ShopFloors.At(Node.Position.Y)) is not { } shelf) continue;
            Doing = Activity.AtShelf;
            yield return WalkTo(FreeSpot(new(shelf.Node.Position.X, shelf.Fixture.FootY, room.StockZ(shelf.Fixture)), 0.36f));
            if (!shelf.Alive || !shelf.Fixture.Alive) continue;
            yield return Face(shelf.Fixture.Facing);
            yield return Glance(shelf.Fixture.Facing);
        }
    }
}
