namespace Pennyway;

/// <summary>Somebody of the staff who is at work in the cellar for as long as the player looks.</summary>
abstract class CellarHand : Walker
{
    const float ArrivedWithin = 0.04f;                                    // metres: arrived
    const float Acceleration = 2.2f;                                      // metres a second, each second

    public required CellarStore Room { get; init; }
    public required ShopCatalog Catalog { get; init; }

    /// <summary>Walks straight to a place: nobody and nothing stands in the way.</summary>
    protected IEnumerator Go(Vector3 place)
    {
        place.Y = Room.Node.Position.Y;
        for (var speed = 0f; Crowd.Flat(place - Node.Position) is var way && way.Length() is var left && left > ArrivedWithin;)
        {
            speed = Math.Min(Math.Min(speed + Acceleration * Time.Delta, pace), MathF.Sqrt(2 * Acceleration * left));
            StepLed(Node.Position + way / left * MathF.Min(speed * Time.Delta, left), way / left, speed);
            yield return null;
        }
        EndWalk();
    }

    protected void Begin(Vector3 place, Vector3 facing, IEnumerator work)
    {
        animator = Node.Get<Animator>();
        Node.Position = Room.Node.Position + place;
        Node.Rotation = Maths.Look(facing, Vector3.UnitY);
        Run(work);
    }
}
