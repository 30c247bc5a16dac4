/*
 * Plays one visit to the standing table as a coroutine: out of the lift, to the table, a drink,
 * and back. The table's owner learns of it through three callbacks, called in the order served,
 * enjoyed, left. The guest changes nothing in the shop himself.
 */
namespace Pennyway;

/// <summary>A neighbour who comes up for one cup at the standing table. Buys nothing and takes nobody's place.</summary>
sealed class TableGuest : Walker
{
    const float DrinkSeconds = 6.5f;

    /// <summary>
    /// The height is only a placeholder; Create and Visit put in that of the storey.
    /// </summary>
    static readonly Vector3 lift = new(0.45f, 0, -0.85f);
    static readonly Vector3 handOnTable = new(0.1f, 0.8f, 0.24f);         // the right hand, before the body

    People people = null!;
    Vector3 place, table;
    Action served = null!, enjoyed = null!, left = null!;

    public static TableGuest Create(People people, Vector3 place, Vector3 table, Action served, Action enjoyed, Action left)
    {
        var looks = people.Catalog.Shoppers;
        var body = people.Body(looks[Dice.Free.Range(0, looks.Count)], "TableGuest", dress: true, null, null);
        var guest = body.Add(new TableGuest());
        (guest.people, guest.place, guest.table, guest.animator) = (people, place, table, body.Get<Animator>());
        (guest.served, guest.enjoyed, guest.left) = (served, enjoyed, left);
        body.Position = lift with { Y = place.Y };
        body.Rotation = Maths.Look(-Vector3.UnitZ, Vector3.UnitY);
        // Started last, because Visit reads the fields set above.
        guest.Run(guest.Visit());
        return guest;
    }

    IEnumerator Visit()
    {
        var floor = ShopFloors.At(place.Y);
        // Without a lift car near, the guest starts walking at once.
        if (ShopLift.Nearest(floor, lift.X) is { } car) yield return Doors.StepOut(car, floor);
        yield return WalkTo(place);
        yield return Face(table - Node.Position);
        Play(WaveState);
        served();
        people.Say(this, Tr.Get(Dice.Free.Value() < 0.5f ? "Her zamanki masam! Sağ ol." : "Masa pırıl pırıl, dokunmaya kıyamam."), 2.4f);
        WorldFx.Hearts(Node.Position + Walker.Crown, people.Catalog.Heart, 3);
        yield return Wait.Seconds(1.6f);
        Play(IdleState);
        Arms.Fold(handOnTable);
        yield return Wait.Seconds(DrinkSeconds);
        Play(CheerState);
        // Comes 8.1 seconds after served: 1.6 of waving and 6.5 of drinking.
        enjoyed();
        yield return Wait.Seconds(1.2f);
        yield return WalkTo(lift with { Y = place.Y });
        Node.ScaleTo(0, 0.25f).Ease(Ease.InBack);
        // Outlasts the shrinking of 0.25 seconds, since left() destroys this node.
        yield return Wait.Seconds(0.3f);
        left();
    }
}
