namespace Pennyway;

/// Does something once, in a frame in which no other does: for pictures that take a while to make. Forgotten when its node goes first.
public sealed class InTurn : Component
{
    static int last = -1;

    public required Action Do;

    protected override void Step()
    {
        if (Time.Frame == last) return;
        last = Time.Frame;
        Enabled = false;
        Do();
    }
}
