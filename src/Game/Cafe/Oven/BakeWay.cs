namespace Pennyway;

/// Which of the player's rules a pastry is baked by.
public enum BakeWay
{
    Off, Shelves, Threshold, Reserve, FreePlace, Waits,
}
