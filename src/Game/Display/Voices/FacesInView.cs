namespace Pennyway;

/// <summary>Where people and animals indoors are on the screen: what speaks or shows something keeps off them.</summary>
sealed class FacesInView(ShopDirector shop) : HudPart(shop)
{
    const float IndoorsZ = -0.2f;                                         // metres: the front wall
    const float BodyHalfWidth = 0.24f;                                    // metres
    const float AnimalHeight = 0.5f;                                      // metres

    const float Rise = 0.32f;                                             // metres, of words that float up

    static readonly float[] asides = [0, 0.45f, -0.45f, 0.9f, -0.9f];     // metres to the right

    readonly List<(Area Figure, bool Face)> figures = [];

    /// <summary>Finds everybody who is in the picture now.</summary>
    public void Look()
    {
        figures.Clear();
        foreach (ref readonly var body in Crowd.Bodies)
        {
            if (!body.Node.Alive || !body.Node.ActiveInTree || body.Node.Position is not { Z: <= IndoorsZ } feet) continue;
            bool person = body.Walker.Alive;
            var head = feet + new Vector3(0, person ? Grown.FaceHeight + Grown.HalfHead : AnimalHeight, 0);
            if (Hud.OnScreen(feet) is not { } low || Hud.OnScreen(head) is not { } high) continue;
            if (!Hud.Root.FromScreen(low, out var foot) || !Hud.Root.FromScreen(high, out var top)) continue;
            float tall = top.Y - foot.Y, half = tall * (person ? BodyHalfWidth / (Grown.FaceHeight + Grown.HalfHead) : 0.5f);
            figures.Add((new(top.X - half - Hud.Root.Area.X, foot.Y - Hud.Root.Area.Y, 2 * half, tall), person));
        }
    }

    /// <summary>How much of those last looked for lies under a box, which counts from the lower left corner of the safe area:
    /// one for a face, a part of one for a figure without it.</summary>
    public float HiddenUnder(Area box)
    {
        float hidden = 0;
        foreach (var (figure, face) in figures)
        {
            if (face && Shared(FaceOf(figure), box) > 0) hidden++;
            else hidden += 0.8f * Shared(figure, box);
        }
        return hidden;
    }

    /// <summary>A place from which words of that size rise past no face:
    /// the one asked for, or as little to a side of it as can be.</summary>
    public Vector3 ClearPlace(Vector3 at, Vector2 half)
    {
        Look();
        var (right, best, least) = (Shop.View.Node.Right, at, float.MaxValue);
        foreach (var aside in asides)
        {
            var place = at + aside * right;
            var (low, high) = (place - half.X * right - half.Y * Vector3.UnitY, place + half.X * right + (half.Y + Rise) * Vector3.UnitY);
            if (!OnCanvas(low, out var foot) || !OnCanvas(high, out var top)) continue;
            var cost = HiddenUnder(new(foot.X, foot.Y, top.X - foot.X, top.Y - foot.Y)) + MathF.Abs(aside) / 2;
            if (cost < least) (best, least) = (place, cost);
        }
        return best;
    }

    bool OnCanvas(Vector3 place, out Vector2 at)
    {
        at = default;
        if (Hud.OnScreen(place) is not { } seen || !Hud.Root.FromScreen(seen, out at)) return false;
        at -= new Vector2(Hud.Root.Area.X, Hud.Root.Area.Y);
        return true;
    }

    static Area FaceOf(Area figure)
    {
        float half = Grown.HalfHead / (Grown.FaceHeight + Grown.HalfHead) * figure.Height;
        return new(figure.Center.X - half, figure.Max.Y - 2 * half, 2 * half, 2 * half);
    }

    // The part of `one` that lies in the other.
    static float Shared(Area one, Area other)
    {
        var width = MathF.Min(one.Max.X, other.Max.X) - MathF.Max(one.X, other.X);
        var height = MathF.Min(one.Max.Y, other.Max.Y) - MathF.Max(one.Y, other.Y);
        return width > 0 && height > 0 ? width * height / (one.Width * one.Height) : 0;
    }
}
