namespace Pennyway;

/// How the player learns that there is a cellar: a word over the carton pile, and a button that leads down.
partial class Cellar
{
    const string PileTold = "cellar_hint";
    const string WayTold = "cellar_way";
    const string WayToldAgain = "cellar_way2";
    const string Visited = "cellar_in";
    const int AgainFromDay = 4;
    const float AbovePile = 1.25f;                                        // metres
    const float EdgeOff = 0.12f;                                          // of the screen's width

    int toldOn = -1;                                                      // day of the last word about it in this run: one a day is enough

    /// Whoever has been down needs no telling.
    void Known()
    {
        State.Once(PileTold);
        State.Once(Visited);
    }

    public override bool Hint()
    {
        var seen = State.Data.seen;
        if (!Open || !Shop.FirstLooks.Came(FirstLooks.Cellar) || seen.Contains(Visited)) return false;
        if (Shop.ViewFloor != 0 || State.Pile.Count == 0) return false;
        if (!seen.Contains(PileTold) && PilePoint() is { } at && at.X > EdgeOff * Screen.Width && at.X < (1 - EdgeOff) * Screen.Width)
        {
            State.Once(PileTold);
            toldOn = State.Day;
            Shop.Storeroom.Pile!.ShowRoom();                              // the tag is what leads down
            Shop.Hints.Tell(PileTold, 0, Tr.Get("Dükkânın altında bir kiler var! Buraya dokun, in de bak"), PilePoint, button: false);
            return true;
        }
        var first = !seen.Contains(WayTold);
        if (!seen.Contains(PileTold) || toldOn == State.Day) return false;
        if (!first && (seen.Contains(WayToldAgain) || State.Day < AgainFromDay)) return false;
        State.Once(first ? WayTold : WayToldAgain);
        toldOn = State.Day;
        Shop.Hints.TellAt(WayTold, 0, Tr.Get("Depon aşağıda: Kiler'e in"), FloorSwitch.DownButton);
        Shop.Storeys.Arrows.Nudge(3);
        return true;
    }

    Vector2? PilePoint() =>
        Shop.Mode == MarketMode.Roam && Shop.ViewFloor == 0 && Shop.Storeroom.Pile is { Alive: true } pile
            ? Shop.ScreenPoint(pile.TagTop ?? pile.Node.Position + new Vector3(0, AbovePile, 0))
            : null;
}
