namespace Pennyway;

// What the cat on the counter must not cover: the hand that holds out money or a card, the faces of those served, and the card reader.
partial class TillView
{
    const float HalfHand = 0.1f;                                          // metres
    const float HalfReader = 0.09f;                                       // metres
    static readonly Vector3 childsHead = new(0, 0.72f, 0);

    bool InTheWay(ShopCat cat)
    {
        var (shopper, postman) = (Shop.Till.Thanks.Shopper, Shop.Mail.AtCounter);
        if (shopper == null && postman == null) return false;
        var (least, most, near) = OnScreen(cat.Seated);
        if (postman != null && Covered(postman.Node.Position + Grown.FaceAt, Grown.HalfFace)) return true;
        return shopper != null && (Covered(shopper.Node.Position + Grown.FaceAt, Grown.HalfFace)
            || shopper.Companion is { Alive: true } child && Covered(child.Position + childsHead, Grown.HalfFace)
            || Shop.Till.Payment.HeldOut is { } held && Covered(held.Position, HalfHand)
            || Shop.Till.Payment.Step is PayStep.Swipe or PayStep.Keypad && Covered(Shop.Till.Counter.TerminalPoint, HalfReader));

        bool Covered(Vector3 thing, float half)
        {
            var at = View.ToView(thing);
            if (at.Z <= near) return false;                               // it is before her
            var reach = MathF.Abs(View.ToView(thing + View.Node.Right * half).X - at.X);
            var (wide, high) = (reach, reach * View.Aspect);
            return at.X + wide > least.X && at.X - wide < most.X && at.Y + high > least.Y && at.Y - high < most.Y;
        }
    }

    // Where a box lies in the picture, and how far from the eye.
    (Vector2 Least, Vector2 Most, float Near) OnScreen(in Bounds box)
    {
        var (least, most, near) = (new Vector2(float.MaxValue), new Vector2(float.MinValue), float.MaxValue);
        for (var corner = 0; corner < 8; corner++)
        {
            var way = new Vector3((corner & 1) == 0 ? -1 : 1, (corner & 2) == 0 ? -1 : 1, (corner & 4) == 0 ? -1 : 1);
            var at = View.ToView(box.Center + box.Size / 2 * way);
            (least, most, near) = (Vector2.Min(least, new(at.X, at.Y)), Vector2.Max(most, new(at.X, at.Y)), MathF.Min(near, at.Z));
        }
        return (least, most, near);
    }
}
