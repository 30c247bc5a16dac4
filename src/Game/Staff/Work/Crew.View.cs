namespace Pennyway;

// Keeps the staff out of the view of a close-up.
partial class Crew
{
    const float CloseToView = 1.3f;                                       // metres
    const float CloseToTill = 2;                                          // metres
    const float BesideUnit = 0.5f;                                        // metres
    const float GhostlyFrom = 0.3f;                                       // so near to the eye, a body fainter than this shows its skull
    const float HalfWidth = 0.3f;                                         // metres, of a body with some room around it
    const float Height = 1.35f;                                           // metres
    const float MaySink = 0.1f;                                           // metres that a till may have sunk under its cashier

    /// <summary>Fades or hides staff who stand in the player's sight, each frame.</summary>
    public void ClearView()
    {
        if (People.View is not { Alive: true } view) return;
        var cashier = director.Mode == ShopMode.Till ? WorkerOf(director.Tills.Posts.Cashier(director.Till)) : null;
        var focus = director.Mode == ShopMode.Shelf ? director.ShelfView.Unit : null;
        foreach (var worker in workers)
        {
            if (!worker.Alive) continue;
            var behind = director.TillView.RightBehind(worker.Node);
            worker.Fade(behind || worker == cashier && BeforeCounter(worker, director.Till, view) ? 1 : 0, People.Fading.Twins);
            if (worker == cashier && worker.Faded > GhostlyFrom) worker.HideThisFrame();
            if (WithoutTill(worker)) worker.HideThisFrame();
            if (!director.CloseUp || worker == cashier) continue;
            var at = worker.Node.Position;
            var near = Crowd.Flat(at - view.Node.Position).Length() < (director.Mode == ShopMode.Till ? CloseToTill : CloseToView);
            if (near || behind && worker.Faint || focus.Alive && StandsBefore(focus, at)) worker.HideThisFrame();
        }
    }

    // The till behind which somebody works is out of the player's way: hidden, or sunk into the floor.
    bool WithoutTill(Worker worker)
    {
        if (worker.Doing != Worker.Activity.AtTill) return false;
        var till = director.Tills.Posts.Till(worker.Data.till).Node;
        var floor = ShopFloors.Base(ShopFloors.At(worker.Node.Position.Y));
        return till.Position.Y < floor - MaySink || till.Find<MeshRenderer>() is { Hidden: true };
    }

    static bool StandsBefore(Unit unit, Vector3 at) =>
        unit.Floor == ShopFloors.At(at.Y) && MathF.Abs(at.X - unit.CenterX) < unit.Width / 2 + BesideUnit;

    // The cashier on the way aside, while the player works at that till.
    static bool BeforeCounter(Worker worker, Checkout till, Camera view)
    {
        Vector3 foot = worker.Node.Position, eye = view.Node.Position;
        if (Vector3.Distance(foot + new Vector3(0, Height / 2, 0), eye) >= Vector3.Distance(till.Counter.Bounds.Center, eye)) return false;

        Vector2 least = new(float.MaxValue), most = new(float.MinValue);
        for (var corner = 0; corner < 8; corner++)
        {
            var x = (corner & 1) == 0 ? -HalfWidth : HalfWidth;
            var y = (corner & 2) == 0 ? 0 : Height;
            var z = (corner & 4) == 0 ? -HalfWidth : HalfWidth;
            var at = view.ToView(foot + new Vector3(x, y, z));
            if (at.Z <= 0) continue;
            (least, most) = (Vector2.Min(least, new(at.X, at.Y)), Vector2.Max(most, new(at.X, at.Y)));
        }
        return least.X < 1 && most.X > 0 && least.Y < 1 && most.Y > 0;
    }
}
