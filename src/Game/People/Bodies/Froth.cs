/*
 * Hangs one mesh of white balls on a head, grows it from nothing and hands its node to the caller,
 * since nothing here removes it.
 */
namespace Pennyway;

/// A moustache of foam, for whoever opened a can that was shaken.
static class Froth
{
    const float LipHigh = 0.158f, LipAhead = 0.282f;                      // over the neck's joint and before it

    static readonly (float X, float Y, float Radius)[] bubbles = [(0.004f, 0.004f, 0.034f), (-0.042f, 0.008f, 0.042f), (0.046f, 0.006f, 0.04f), (-0.094f, 0, 0.034f), (0.096f, -0.002f, 0.032f), (-0.128f, 0.016f, 0.02f), (0.128f, 0.014f, 0.022f), (-0.02f, 0.062f, 0.02f)];

    /// <summary>
    /// Null if the head already has froth or there is no catalog to paint it from.
    /// </summary>
    public static Node? On(Node head)
    {
        if (head.Child("Froth") != null || MarketDirector.Shared is not { } catalog) return null;
        var froth = Geo.Shared("Froth", head, g =>
        {
            (g.Skin, g.Glow) = (new(catalog.Paint(UnitParts.White)), 0.12f);
            // Bends the row back round the face: at x = 0.128 a ball lies about 0.023 metres
            // further back.
            foreach (var (x, y, radius) in bubbles) g.Color(UnitParts.White).Ball(new(x, y, -1.4f * x * x), new Vector3(radius));
        });
        (froth.LocalPosition, froth.Scale) = (new(0, LipHigh, LipAhead), default);
        froth.ScaleTo(1, 0.2f).Ease(Ease.OutBack);
        return froth;
    }
}
