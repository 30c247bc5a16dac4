namespace Pennyway;

/// A block of floor cells, from its corner at the front left.
public readonly record struct HomeCells(int X, int Z, int Wide, int Deep)
{
    public bool Meets(HomeCells other) => X < other.X + other.Wide && other.X < X + Wide && Z < other.Z + other.Deep && other.Z < Z + Deep;

    public bool Within(HomeRoom room) => X >= 0 && Z >= 0 && X + Wide <= room.Wide && Z + Deep <= room.Deep;
}
