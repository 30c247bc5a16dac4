namespace Pennyway;

/// Does something once, when its turn comes: for pictures that take a while to make. Forgotten when its node goes first.
public sealed class InTurn : Component
{
    public required Action Do;

    protected override void Step()
    {
        if (!SpareFrame.Take(this)) return;
        Enabled = false;
        Do();
    }
}
