/*
 * Hangs a small mesh of balls on a head, pops it up, holds it, shrinks it and destroys it. Foam
 * and Crumbs only choose the table of drops, the colour and the thickness; Put does the rest.
 */
namespace Pennyway;

/// <summary>What a treat leaves on a face until it is licked off: a moustache of foam, or crumbs.</summary>
static class Smudge
{
    const float ShowSeconds = 2.3f;
    const float LipHeight = 0.158f;                                       // metres over the neck's joint
    const float LipAhead = 0.282f;                                        // metres before it

    static readonly (float X, float Y, float Radius)[] bubbles =
    [
        (0.004f, 0.004f, 0.034f), (-0.042f, 0.008f, 0.042f), (0.046f, 0.006f, 0.04f), (-0.094f, 0, 0.034f),
        (0.096f, -0.002f, 0.032f), (-0.128f, 0.016f, 0.02f), (0.128f, 0.014f, 0.022f), (-0.02f, 0.062f, 0.02f),
    ];

    static readonly (float X, float Y, float Radius)[] crumbs =
    [
        (0.13f, 0.024f, 0.034f), (0.085f, -0.006f, 0.014f), (-0.09f, 0.002f, 0.018f), (-0.125f, 0.03f, 0.012f),
        (0.05f, 0.016f, 0.01f),
    ];

    public static void Foam(Node head) => Put(head, "Foam", Color.White, bubbles, 1);
    public static void Crumbs(Node head, Color color) => Put(head, $"Crumbs{(Color32)color}", color, crumbs, 0.5f);

    /// <summary>
    /// The name doubles as a lock: while a child so named hangs on the head, another call does
    /// nothing. Crumbs carry their colour in the name, so those of two colours can show together.
    /// </summary>
    static void Put(Node head, string name, Color color, (float X, float Y, float Radius)[] drops, float thick)
    {
        if (head.Child(name) != null || ShopCatalog.Shared is not { } catalog) return;
        var smudge = Geo.Shared(name, head, g =>
        {
            (g.Skin, g.Glow) = (new(catalog.Paint(Color.White)), 0.12f);
            // Drops further to the side sit further back, to follow the round face: at x = 0.128
            // that is 1.4 * 0.0164, or about 0.023.
            foreach (var (x, y, radius) in drops)
                g.Color(color).Ball(new(x, y, -1.4f * x * x), new Vector3(radius, radius, radius * thick));
        });
        (smudge.LocalPosition, smudge.Scale) = (new(0, LipHeight, LipAhead), default);
        // Growth starts from the zero scale set above. Destroying the node when the sequence ends
        // also frees its name for the next treat.
        new Sequence()
            .Append(smudge.ScaleTo(1, 0.2f).Ease(Ease.OutBack))
            .Wait(ShowSeconds)
            .Append(smudge.ScaleTo(0, 0.15f))
            .With(smudge).OnKill(smudge.Destroy);
    }
}
