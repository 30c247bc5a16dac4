namespace Pennyway;

/// <summary>Keeps people from standing between the player and a close-up: whoever would fill the picture is left out of it.</summary>
public sealed class CloseUpView(ShopDirector shop) : Feature(shop)
{
    const float SearchEvery = 0.4f;                                       // seconds of real time
    const float WalkerHeight = 2.45f;                                     // metres at full size
    const float WalkerHalfWidth = 0.45f;                                  // metres
    const float CatHeight = 0.5f;                                         // metres
    const float CatHalfWidth = 0.35f;                                     // metres
    const float LeastScale = 0.3f;                                        // of the full size: whoever still grows counts as so tall
    const float Pavement = 9;                                             // metres: all of it, from within the shop
    const float LensGap = 0.02f;                                          // metres before the lens
    const float BesideLens = 0.6f;                                        // metres beside it
    const float EdgeToHide = 0.04f;                                       // of the screen, beyond its edge
    const float EdgeToShow = 0.2f;                                        // of the screen, beyond its edge, for people hidden already
    const float BehindToHide = 0.35f;                                     // metres beyond what is looked at
    const float BehindToShow = 0.9f;                                      // metres beyond what is looked at, for people hidden already

    readonly List<Walker> walkersAround = [];
    readonly HashSet<Walker> walkersHidden = [];
    float nextWalkerSearch;
    bool catHidden;

    public override void Step()
    {
        var asideForDecor = Shop.Decorating.FromStreet != null;           // it waits right before the pavement
        if (DeliveryVan.Current is { Alive: true } van) van.Active = !asideForDecor;
        if (Point() is { } look) ClearBefore(Vector3.Dot(look - View.Node.Position, View.Node.Forward));
        else Release();
    }

    // What a close-up shows now; null in every other view.
    Vector3? Point()
    {
        if (Shop.Mode == ShopMode.Routine) return Shop.Handwork.LooksAt;
        if (Shop.Decorating.FromStreet is { } piece) return piece;
        if (Shop.Mode != ShopMode.Shelf || Shop.ShelfView.Unit is not { Alive: true } unit || !View.Alive) return null;
        return unit.Hit is { Running: true } box ? box.Closest(View.Node.Position) : unit.Node.Position;
    }

    void ClearBefore(float depth)
    {
        if (Time.Real >= nextWalkerSearch)
        {
            nextWalkerSearch = Time.Real + SearchEvery;
            World.Gather(walkersAround, inactive: false);
        }
        foreach (var walker in walkersAround)
        {
            if (!walker.Alive || !walker.Node.ActiveInTree) continue;
            var scale = MathF.Max(LeastScale, walker.Node.WorldScale.Y);
            var farthest = Shop.Handwork.AtFront && walker is Passerby && walker.Node.Position.Z < StreetLife.KerbNear ? Pavement : depth;
            if (!InTheWay(walker.Node.Position, WalkerHeight * scale, WalkerHalfWidth * scale, farthest, walkersHidden.Contains(walker)))
            {
                walkersHidden.Remove(walker);
                continue;
            }
            walkersHidden.Add(walker);
            walker.HideThisFrame();
        }
        if (!Shop.Cat.Alive || Shop.Handwork.WithCat) return;
        catHidden = Shop.Cat.Node.ActiveInTree && InTheWay(Shop.Cat.Node.Position, CatHeight, CatHalfWidth, depth, catHidden);
        Shop.Cat.Veil(catHidden);
    }

    void Release()
    {
        if (catHidden && Shop.Cat.Alive) Shop.Cat.Veil(false);
        catHidden = false;
        walkersHidden.Clear();
        walkersAround.Clear();
        nextWalkerSearch = 0;
    }

    // Whether somebody of that size covers what lies `shown` metres ahead.
    // People who are hidden already stay so a little longer, so that nobody flickers at the edge.
    bool InTheWay(Vector3 foot, float tall, float half, float shown, bool hidden)
    {
        var (nearest, behind) = (float.MaxValue, 0);
        Vector2 least = new(float.MaxValue), most = new(float.MinValue);
        for (var corner = 0; corner < 8; corner++)
        {
            Vector3 to = new((corner & 1) == 0 ? -half : half, (corner & 2) == 0 ? 0 : tall, (corner & 4) == 0 ? -half : half);
            var at = View.ToView(foot + to);
            if (at.Z <= LensGap)
            {
                behind++;
                continue;
            }
            nearest = MathF.Min(nearest, at.Z);
            least = Vector2.Min(least, new(at.X, at.Y));
            most = Vector2.Max(most, new(at.X, at.Y));
        }
        if (behind == 8) return false;
        if (behind > 0) return MathF.Abs(Vector3.Dot(foot - View.Node.Position, View.Node.Right)) < half + BesideLens;
        var edge = hidden ? EdgeToShow : EdgeToHide;
        var onScreen = most.X > -edge && least.X < 1 + edge && most.Y > -edge && least.Y < 1 + edge;
        return onScreen && nearest <= shown + (hidden ? BehindToShow : BehindToHide);
    }
}
