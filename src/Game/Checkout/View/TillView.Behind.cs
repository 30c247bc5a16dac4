namespace Pennyway;

// Fades whoever stands right behind the head of the shopper served, or on the player's side of the counter,
// until one of them walks on: nobody's hat grows out of the shopper served, and nobody's head fills the picture.
// Whoever is outside is seen through the window, beside the shopper served, and never fades.
partial class TillView
{
    const float FartherBackFrom = 0.3f;                                   // metres
    const float FadesWithin = 0.62f;                                      // of the way from head on head to head beside head: fades
    const float ReturnsBeyond = 0.76f;                                    // of it: comes back
    const float BagReach = 1.65f;                                         // times as far reach the arm and the bag of a thankful shopper

    readonly HashSet<Node> behind = [];

    /// <summary>Whether the view of the till decides who fades now; otherwise nobody does.</summary>
    public bool Clears => Attending;

    public void Fade()
    {
        var here = People.Shoppers;
        for (var i = 0; i < here.Count; i++)
        {
            if (!here[i].Alive) continue;
            here[i].Ghost(RightBehind(here[i].Node) || IsBefore(here[i].Node) ? 1 : 0, People.Fading.Twins);
            if (here[i].Faint) here[i].HideThisFrame();
        }
    }

    bool IsBefore(Node body) => Clears && Shop.Till.Counter.Across(body.Position, fromClerkSide: true);

    public bool RightBehind(Node body)
    {
        if (!Clears) return false;
        var served = Shop.Till.Thanks.Shopper!.Node;
        if (served == body || PlayersSight.Outside(body.Position)) return false;
        var ((at, half), (other, otherHalf)) = (HeadOf(served), HeadOf(body));
        var apart = Vector2.Abs(new(other.X - at.X, (other.Y - at.Y) / Camera.View.Aspect)) / (half + otherHalf);
        var covers = (behind.Contains(body) ? ReturnsBeyond : FadesWithin) * (Shop.Till.Thanks.Lasts && other.X > at.X ? BagReach : 1);
        if (other.Z > at.Z + FartherBackFrom && MathF.Max(apart.X, apart.Y) < covers) return behind.Add(body) || true;
        behind.Remove(body);
        return false;
    }

    // Where it is in the picture, and its half width there.
    (Vector3 At, float Half) HeadOf(Node body)
    {
        var head = body.Position + Grown.FaceAt;
        var at = Camera.View.ToView(head);
        return (at, MathF.Abs(Camera.View.ToView(head + Camera.View.Node.Right * Grown.HalfHead).X - at.X));
    }
}
