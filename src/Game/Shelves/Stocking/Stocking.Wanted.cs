/*
 * Makes the compartment that waits for goods pulse with light. LightWanted looks up the wanted
 * section at intervals, but sets the glow's strength on each call. Light replaces the glow when
 * that section changes, and lit remembers which one it belongs to.
 */
namespace Pennyway;

/// The compartment that waits for the goods in hand is softly lit from behind.
partial class Stocking
{
    const float LookEvery = 0.2f, Corner = 0.03f;                         // seconds, metres
    const float Dimmest = 0.3f, Brighter = 0.32f, Pulse = 4.2f;           // of full light; a second

    static readonly Color Waiting = new(1, 0.95f, 0.66f);

    SpriteRenderer? glow;
    Section? lit;
    float lookAgain;

    void LightWanted()
    {
        if (Time.Real >= lookAgain)
        {
            lookAgain = Time.Real + LookEvery;
            Light(Shop.Mode == MarketMode.Shelf && Shelf is { TakingBack: false, Fixture: { Alive: true, InMiddle: false } } ? Shelf.WantedSection() : null);
        }
        // Swings between 0.3 and 0.62, one beat in about 1.5 seconds.
        if (lit.Alive && glow.Alive) glow.Alpha = Dimmest + Brighter * (0.5f + 0.5f * MathF.Sin(Pulse * Time.Real));
    }

    void Light(Section? wanted)
    {
        // The same section still gets a new glow if the old one died or the sprite wasn't there
        // last time.
        if (wanted == lit && (wanted == null || glow.Alive)) return;
        lit = wanted;
        if (glow.Alive) glow.Node.Destroy();
        glow = null;
        if (!wanted.Alive || !Catalog.Rounded.Alive) return;
        glow = WorldPill.Back(wanted.Node, Catalog.Rounded, Waiting, new(wanted.Inner.X, wanted.Inner.Y), Corner, 0);
        (glow.Node.Name, glow.Node.LocalPosition) = ("Wanted", new(0, wanted.Inner.Y / 2, wanted.Inner.Z / 2 - 0.006f));
    }
}
