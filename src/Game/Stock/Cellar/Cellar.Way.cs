namespace Pennyway;

// Reminds whoever was shown the way to the cellar and hasn't been down, once.
partial class Cellar
{
    const string Visited = "cellar_in";
    const string Reminded = "cellar_way2";
    const int RemindAfter = 2;                                            // days

    public override bool Hint()
    {
        if (!InUse || State.Seen(Visited) || State.Seen(Reminded) || Shop.ViewFloor != 0 || State.Pile.Count == 0) return false;
        if (State.Day < FirstLooks.Of(FirstLooks.Cellar).ShownDay + RemindAfter) return false;
        if (!Shop.Hints.TellAt(Reminded, 0, Tr.Get("Depon aşağıda: Kiler'e in"), FloorSwitch.DownButton)) return false;
        Shop.Storeys.Arrows.Nudge(3);
        return State.Once(Reminded);
    }
}
