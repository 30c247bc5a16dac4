namespace Pennyway;

/// <summary>Walks along the street with a passer-by.</summary>
sealed class StrollersDog : LedDog
{
    readonly Veiling veiling = new();                                     // seen as long as whoever leads it
    Passerby? owner;

    public bool Out => owner != null;
    protected override Walker Leader => owner!;

    public static StrollersDog Create(Node street, MarketCatalog catalog, DogKind kind) => Make(new StrollersDog(), street, catalog, kind);

    public void Follow(Passerby who)
    {
        owner = who;
        Node.Active = true;
        (Node.Position, Node.Rotation) = (Heel, who.Node.Rotation);
        TieTo(who);
    }

    // Never in what stands along the front.
    Vector3 Heel
    {
        get
        {
            var place = HeelOf(owner!.Node);
            return place with { Z = MathF.Max(place.Z, DogPlace.NearestFrontZ) };
        }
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
        Trot(Heel, owner.Node.Forward, stays: false);
        Node.Position = Node.Position with { Y = owner.Node.Position.Y };      // down to the road and up again
        Hold(Striding ? Walks : DogPose.Wait(0));
        Tie(Belt);
        if (owner.Unseen) veiling.Hide(Node);
        veiling.Lapse();
    }
}
