namespace Pennyway;

/// A piece that the flat's first section cannot hold, and what it stands on.
public sealed class HomeKept
{
    public HomePlaced? piece;
    public HomePlaced? under;
}
