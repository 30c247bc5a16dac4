namespace Pennyway;

/// <summary>Walks along the street with a passer-by.</summary>
sealed class StrollersDog : LedDog
{
    // Metres before the shop where it walks while the title shows: between the pots along the front and the gulls at the kerb.
    static readonly (float Low, float High) titleLane = (0.8f, 1.8f);

    readonly Veiling veiling = new();                                     // seen as long as whoever leads it
    Passerby? owner;
    int side = 1;                                                         // right of its owner; −1 left

    public bool Out => owner != null;
    protected override Walker Leader => owner!;

    public static StrollersDog Create(Node street, ShopCatalog catalog, DogKind kind) => Make(new StrollersDog(), street, catalog, kind);

    public void Follow(Passerby who)
    {
        (owner, side) = (who, 1);
        Node.Active = true;
        (Node.Position, Node.Rotation) = (Heel(), who.Node.Rotation);
        TieTo(who);
    }

    // Never in what stands along the front.
    Vector3 Heel()
    {
        var place = HeelOf(owner!.Node, side);
        if (MenuDressing.Showing && (place.Z < titleLane.Low || place.Z > titleLane.High)) place = HeelOf(owner.Node, side = -side);
        return place with { Z = MathF.Max(place.Z, DogPlace.NearestFrontZ) };
    }

    protected override void LateStep()
    {
        if (owner is not { Alive: true, Busy: true })
        {
            owner = null;
            TieTo(null);
            veiling.Show();
            Node.Active = false;
            return;
        }
        Trot(Heel(), owner.Node.Forward, stays: false);
        Node.Position = Node.Position with { Y = owner.Node.Position.Y };      // down to the road and up again
        Hold(Striding ? Walks : DogPose.Wait(0));
        Tie(Belt);
        if (owner.Unseen) veiling.Hide(Node);
        veiling.Lapse();
    }
}
