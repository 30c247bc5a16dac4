/*
 * Gives the doors their chime and slide through the MarketSounds found at start; without one they
 * stay silent.
 */
namespace Pennyway;

/// How the doors sound.
partial class ShopDoor
{
    [Fresh] MarketSounds? sounds;

    protected override void OnStart() => sounds = World.First<MarketSounds>();

    partial void Chime()
    {
        if (sounds.Alive) sounds.DoorChime();
    }

    partial void Slide(bool opening)
    {
        if (sounds.Alive) sounds.DoorSlide(opening);
    }
}
