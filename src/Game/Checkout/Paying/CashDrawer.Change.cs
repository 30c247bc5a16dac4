namespace Pennyway;

// Paying in cash: the note lies on the counter, the change is laid piece by piece and given.
partial class CashDrawer
{
    const float ShutAfter = 0.5f;                                         // seconds until the drawer shuts
    const int MostCoins = 6;                                              // thrown by a till that serves itself
    const int CentsACoin = 200;                                           // cents for each of them

    /// <summary>What the drawer's compartments hold, in their order: four of notes, four of coins.</summary>
    public static readonly int[] Denominations = [2000, 1000, 500, 100, 25, 10, 5, 1];
    const int NoteBins = 4;                                               // notes come first
    const int MostNamedSingly = 4;                                        // pieces named one by one
    const float NoteFlightSeconds = 0.3f;                                 // seconds onto the counter
    const float NoteScaleInDrawer = 0.89f;                                // times its size
    const float NoteScaleUnderOthers = 0.6f;                              // nothing of it shows beside them
    const float NoteLabelAt = 0.4f;                                       // of a compartment's depth, from its middle
    const float CoinLabelAt = -0.28f;
    const float HintSeconds = 5;                                          // to read it; the next piece ends it

    Node? note, binNote;                                                  // the shopper's cash: on the counter, then in the drawer

    /// <summary>Cents of change on the dish.</summary>
    public int Tray { get; internal set; }
    public int Due => till.Payment.Given - till.Sale.Total;
    public int Missing => Due - Tray;

    public void TakeNote(Node? item)
    {
        note = item;
        till.OwnSounds?.Drawer();
        if (note.Alive)
        {
            till.Cashier?.PassOverGlass(note);
            var turn = Maths.Euler(0, Dice.Free.Range(-12f, 12f), 0);
            till.Hops.Start(note, till.Node, new(NoteScale), NoteSpot, turn, NoteFlightSeconds, height: 0.12f);
            till.PauseFor(NoteFlightSeconds);                             // a cashier gives change as soon as it lies there
        }
        Open();
        till.Payment.SetStep(PayStep.Change);
        till.Screens.ShowRegister(null);
    }

    /// <summary>Takes the note away, as its shopper is gone.</summary>
    public void DropNote()
    {
        Hops.Vanish(note);
        note = null;
    }

    /// <summary>Gives all of the change in one go, as a till does that serves itself.</summary>
    public void GiveAll()
    {
        Tray = Due;
        till.Screens.ShowRegister(null);
        Submit();
    }

    /// <summary>Lays one more piece of change into the dish.</summary>
    public void Give(int amount)
    {
        if (till.Payment.Method != PayMethod.Cash) return;
        Tray += amount;
        ToDish(amount);
        till.OwnSounds?.Coin(Math.Min(dishCoins.Count, 10));
        OnTrayMoved();
    }

    /// <summary>Puts the last piece back into the drawer.</summary>
    public void TakeBack()
    {
        if (till.Payment.Method != PayMethod.Cash || dishCoins.Count == 0) return;
        var (piece, value) = dishCoins[^1];
        dishCoins.RemoveAt(dishCoins.Count - 1);
        Tray = Math.Max(Tray - value, 0);
        till.OwnSounds?.Coin(1);
        if (piece.Alive) PutBack(piece, drawer.Alive ? OverBin(BinOf(value), 0.02f) : piece.Position);
        OnTrayMoved();
    }

    void PutBack(Node piece, Vector3 to)
    {
        piece.StopTweens();
        piece.Attach(till.Node, keepWorld: true);
        piece.JumpTo(till.Counter.ToLocal(to), 0.1f, 1, 0.22f);
        piece.ScaleTo(0, 0.22f).Ease(Ease.InCubic).OnDone(piece.Destroy);
    }

    void OnTrayMoved()
    {
        RefreshDish();
        till.Screens.ShowRegister(null);
        till.Layer?.RefreshCash();
    }

    static int BinOf(int value)
    {
        var bin = Array.IndexOf(Denominations, value);
        return bin < 0 ? Denominations.Length - 1 : bin;
    }

    Vector3 OverBin(int bin, float metres) => Vector3.Transform(slots[bin] + new Vector3(0, metres, 0), drawer!.ToWorld);

    /// <summary>Shows which pieces are still to give; too many already: a nod at the dish.</summary>
    public void ShowHint()
    {
        if (till.Payment.Method != PayMethod.Cash || till.Payment.Step != PayStep.Change || Missing == 0) return;
        if (Missing < 0) Juice.Squash(dish, 0.2f, 0.3f);
        else till.Screens.FlashRegister(PiecesOnOneLine(Hint()), HintSeconds);
    }

    // "$1 + 25¢ + 10¢"; equal pieces together when there are too many to read.
    static string PiecesOnOneLine(List<int> pieces)
    {
        var words = pieces.Select(Money.Denomination);
        if (pieces.Count > MostNamedSingly) words = pieces.GroupBy(value => value).Select(Together);
        return string.Join(" + ", words);

        static string Together(IGrouping<int, int> same) =>
            same.Count() == 1 ? Money.Denomination(same.Key) : $"{same.Count()}×{Money.Denomination(same.Key)}";
    }

    /// <summary>The pieces still to give, largest first; their compartments nod in turn.</summary>
    public List<int> Hint()
    {
        List<int> pieces = [];
        var rest = Missing;
        var wait = 0f;
        for (var i = 0; i < Denominations.Length; i++)
            for (; rest >= Denominations[i]; rest -= Denominations[i])
            {
                pieces.Add(Denominations[i]);
                if (!drawer.Alive || !drawerMoney[i].Alive) continue;
                var money = drawerMoney[i];
                Tween.After(wait, () => Juice.Squash(money, 0.3f, 0.3f), money);
                wait += 0.3f;
            }
        return pieces;
    }

    /// <summary>Where to point for the next piece to give: at the far end of its compartment for notes,
    /// at the near one for coins, so that the hand leaves the labels free.</summary>
    public Vector3? NextCoinAt
    {
        get
        {
            if (!drawer.Alive || Missing <= 0) return null;
            var i = Array.FindIndex(Denominations, value => value <= Missing);
            if (i < 0 || !compartments[i].Alive) return null;
            var end = compartments[i].Size.Z * (i < NoteBins ? NoteLabelAt : CoinLabelAt);
            return Vector3.Transform(new(0, 0, end), compartments[i].Node.ToWorld);
        }
    }

    /// <summary>Hands the change over. Too much is accepted and lost; too little is not.</summary>
    public bool Submit()
    {
        if (till.Payment.Method == PayMethod.Cash && Missing <= 0)
        {
            HandOver(Tray);
            till.Sale.Finish(-Missing);
            return true;
        }
        till.ShopSounds.IfAlive?.Error();
        if (till.Payment.Method == PayMethod.Cash && Missing > 0)
            till.Screens.FlashRegister(Tr.F("<color=#D9534A>EKSİK {0}</color>", Money.Format(Missing)));
        return false;
    }

    // The change flies to the shopper, the shopper's cash into the drawer.
    void HandOver(int change)
    {
        const float allLeaveWithin = 0.4f;                                // seconds until the last one sets off, however many there are
        var hand = till.Payment.HandPoint + new Vector3(0, 0.03f, 0);
        var laid = dishCoins.Count > 0;
        var thrown = change > 0 ? Math.Min(change / CentsACoin + 1, MostCoins) : 0;
        var count = laid ? dishCoins.Count : thrown;
        var (wait, beat, flies) = laid ? (0.1f, MathF.Min(0.07f, allLeaveWithin / count), 0.3f) : (0.06f, 0.05f, 0.26f);
        if (count > 0) till.Serving.IfAlive?.Paying.OpenHand(wait + beat * (count - 1) + flies);
        StoreNote();
        for (var i = 0; i < count; i++)
        {
            if ((laid ? dishCoins[i].Piece : Thrown()) is not { Alive: true } piece) continue;
            ToHand(piece, hand, wait + beat * i, flies, i, spins: !laid);
        }
        dishCoins.Clear();
    }

    // A coin of change from a till that serves itself.
    Node? Thrown()
    {
        if (Checkout.Catalog is not { } catalog) return null;
        var coin = TillProps.Coin(catalog);
        coin.Attach(till.Node);
        (coin.LocalPosition, coin.Scale) = (NoteSpot + new Vector3(0.1f * till.Counter.Side, 0, -0.08f), new(1.5f));
        return coin;
    }

    void ToHand(Node piece, Vector3 hand, float wait, float seconds, int index, bool spins)
    {
        piece.StopTweens();
        piece.Attach(till.Node, keepWorld: true);
        var steps = new Sequence();
        steps.With(piece);
        steps.Wait(wait);
        steps.Append(piece.JumpTo(till.Counter.ToLocal(hand + Scatter(0.03f)), ArcHeight, 1, seconds));
        if (spins) steps.Join(piece.TurnBy(new(360, 0, 0), seconds));
        steps.CallAt(wait + seconds - 0.02f, () => till.OwnSounds?.Coin(index + 3));
        steps.Append(piece.ScaleTo(0, 0.12f));
        steps.OnDone(piece.Destroy);
    }

    const float ArcHeight = 0.07f;                                        // metres: below the face

    static Vector3 Scatter(float radius)
    {
        Vector3 at;
        do at = new(Dice.Free.Range(-1f, 1f), Dice.Free.Range(-1f, 1f), Dice.Free.Range(-1f, 1f));
        while (at.LengthSquared() > 1);
        return at * radius;
    }

    // Into the compartment of its largest note; what is too large to be given as change lies under the twenties.
    void StoreNote()
    {
        var cash = note.IfAlive;
        note = null;
        if (!cash.Alive) return;
        till.Cashier?.PassOverGlass(cash);
        if (drawer.Alive)
        {
            binNote = cash;
            var bin = Array.IndexOf(Denominations, Banknotes.Split(till.Payment.Given)[0]);
            var (size, high) = bin < 0 ? (NoteScaleUnderOthers, 0.012f) : (NoteScaleInDrawer, 0.044f);
            var turn = Maths.Euler(0, 90 + Dice.Free.Range(-4f, 4f), 0);
            till.Hops.Start(cash, drawerMoney[Math.Max(bin, 0)], new(size), new(0, high, 0.004f), turn, seconds: 0.3f, height: 0.1f);
            return;
        }
        till.Hops.Stop(cash, finish: false);
        cash.MoveTo(cash.LocalPosition - new Vector3(0, 0, 0.32f), 0.25f);
        cash.ScaleTo(0, 0.25f).Ease(Ease.InCubic).OnDone(cash.Destroy);
    }
}
