/*
 * Plays the door's sounds through the MarketSounds found at start, and swings the bell even when
 * there are none.
 */
namespace Pennyway;

/// How the doors sound, and the bell over them.
partial class ShopDoor
{
    [Fresh] MarketSounds? sounds;

    protected override void OnStart() => sounds = World.First<MarketSounds>();

    void Chime()
    {
        if (sounds.Alive) sounds.Street.DoorChime();
        if (!Bell.Alive) return;
        // Ends a swing still under way, so that swings don't add up.
        Bell.StopTweens(finish: true);
        Bell.PunchTurn(new(14, 0, 38), 1.6f, 9, 0.9f);
    }

    void Slide(bool opening)
    {
        if (sounds.Alive) sounds.Street.DoorSlide(opening);
    }
}
