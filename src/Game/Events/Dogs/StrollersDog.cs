namespace Pennyway;

/// Walks along the street with a passer-by.
sealed class StrollersDog : LedDog
{
    static readonly Vector3 heel = new(0.42f, 0, -0.12f);

    Passerby? owner;

    public bool Out => owner != null;

    public static StrollersDog Create(Node street, MarketCatalog catalog, DogKind kind) => Make(new StrollersDog(), street, catalog, kind);

    public void Follow(Passerby who)
    {
        owner = who;
        Node.Active = true;
        (Node.Position, Node.Rotation) = (Heel, who.Node.Rotation);
    }

    Vector3 Heel => owner!.Node.Position + Vector3.Transform(heel, owner.Node.Rotation);

    protected override void LateStep()
    {
        if (owner is not { Alive: true, Busy: true })
        {
            owner = null;
            Tie(null);
            Node.Active = false;
            return;
        }
        Trot(Heel, owner.Node.Forward, stays: false);
        Node.Position = Node.Position with { Y = owner.Node.Position.Y };      // down to the road and up again
        Hold(Striding ? Walks : DogPose.Wait(0));
        Tie(owner.Wrist);
    }
}
