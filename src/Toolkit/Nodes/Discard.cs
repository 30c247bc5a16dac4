namespace Pennyway;

/// Takes a thing out of the game after this frame; a missing one is fine.
public static class Discard
{
    public static void Drop(Thing? thing)
    {
        if (thing.Alive) thing.Destroy();
    }
}
