namespace Pennyway;

/// Manager and stock clerk: a place of their own, and rounds along the shelves. The clerk also phones the wholesaler.
partial class Worker
{
    const float LongestSpell = 8, SpellGain = 1;                          // seconds at the desk; less for each point of speed

    IEnumerator Rounds()
    {
        while (true)
        {
            if (Night)
            {
                yield return OffHours();
                continue;
            }
            Doing = Activity.AtDesk;
            yield return GoHome();
            Note(up: true, writing: Data.role == StaffRole.Clerk);
            yield return Wait.Seconds(LongestSpell - SpellGain * (Math.Clamp(Data.speed, 1, StaffRoles.MaxTrait) - 1));
            if (Data.role == StaffRole.Clerk && room.Director.Staffing.ClerkOrder(Data) is > 0 and var boxes)
            {
                room.Staff.AddXp(Data, boxes);
                yield return Call();
            }
            Note(up: false);
            if (room.EmptiestShelf(ShopFloors.At(Node.Position.Y)) is not { } shelf) continue;
            Doing = Activity.AtShelf;
            yield return WalkTo(FreeSpot(new(shelf.Node.Position.X, shelf.Fixture.FootY, room.StockZ(shelf.Fixture)), 0.36f));
            if (!shelf.Alive || !shelf.Fixture.Alive) continue;
            yield return Face(shelf.Fixture.Facing);
            Note(up: true, writing: true);
            yield return Glance(shelf.Fixture.Facing);
            Note(up: false);
        }
    }

    /// The wholesaler hears what is missing.
    IEnumerator Call()
    {
        Doing = Activity.Phoning;
        yield return Face(new(0.3f, 0, -1));                              // so that the player sees who is talking to whom
        Note(up: true);
        Phone(true);
        room.People.Say(this, Tr.Get("Alo, toptancı? Bir sipariş vereceğim."), 2.4f);
        yield return Wait.Seconds(3.2f);
        Phone(false);
        yield return Wait.Seconds(0.4f);
    }
}
