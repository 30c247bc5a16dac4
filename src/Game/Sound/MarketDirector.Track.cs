/*
 * Passes the developers' music calls on to Sounds, if that is alive.
 */
namespace Pennyway;

/// For developers: the music.
partial class MarketDirector
{
    public void DevTrack(int index)
    {
        if (Sounds.Alive) Sounds.DevTrack(index);
    }

    public string DevTrackReport() => Sounds.Alive ? Sounds.DevTrackReport() : "[Music] No sound board.";
}
