namespace Pennyway;

/// What a place at a café table is just now.
public enum SeatState
{
    Free, Taken, Dirty,
}
