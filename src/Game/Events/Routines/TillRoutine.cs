/*
 * Runs the sorting of loose money into a till drawer, then the emptying of the drawer's notes into
 * a bag. The constructor picks what lies on the belt, builds drawer, bag and slip, and lists the
 * pieces in loose. Press gathers one kind into carried, Follow and Step move it, Release sends it
 * off, and Land books each arrival on the slip and in Progress. The last arrival calls Finish; the
 * next Press then starts Pour, whose timers tie the bag, leave the trace and end the routine. The
 * arrays values, slots and money share one index, the bin.
 */
namespace Pennyway;

/// <summary>The routine of sorting the day's last money, which lies on the belt: each kind has its bin in the drawer.
/// Who takes one takes its like along, and they clink in one after the other.
/// The notes go into the bag, which stands on the counter until the morning; the change stays.</summary>
sealed class TillRoutine : Routine
{
    public const string Kind = "till";

    const float FewNotesHeight = 0.4f;                                    // of a full bin, before the last ones come
    const int BottomRolls = 3;                                            // rolls side by side
    const float LiftHeight = 0.1f;                                        // metres
    const float HopSeconds = 0.24f;
    const float HopEvery = 0.11f;                                         // seconds between two of a kind
    const float NoteScale = 1.15f;                                        // times a note's size
    const float CoinScale = 2;                                            // times a coin's size
    const float FollowHaste = 14;                                         // a second
    const float TrailApart = 0.034f;                                      // metres between those that follow

    /// <summary>
    /// In cents, and from large to small: Pour walks from the front and stops at the first value
    /// below 100, so the notes must stay ahead of the coins.
    /// </summary>
    static readonly int[] values = [2000, 1000, 500, 100, 25, 10, 5, 1];
    /// <summary>
    /// Places are metres from the belt's point in the till's own space, yaw is in degrees. Together
    /// they make 4405 cents. The order also decides how high each piece lies and which one the hint
    /// shows first.
    /// </summary>
    static readonly (int Cents, float X, float Z, float Yaw)[] usual =
    [
        (100, -0.61f, -0.015f, 10), (100, -0.6f, -0.03f, 0), (100, -0.61f, -0.045f, -9),
        (500, -0.53f, 0.075f, -14), (500, -0.515f, 0.06f, -3), (1000, -0.4f, 0.03f, 8), (2000, -0.37f, 0.11f, -8),
        (25, -0.37f, -0.13f, 0), (25, -0.315f, -0.06f, 24), (25, -0.405f, -0.055f, -16),
        (10, -0.515f, -0.13f, 8), (10, -0.445f, -0.14f, -20), (10, -0.48f, -0.085f, 0),
    ];
    static readonly Vector3 belt = new(0.4f, 0.916f, 0.05f);

    sealed record Piece(Node Node, int Cents);

    readonly Node tray;
    readonly (int Cents, float X, float Z, float Yaw)[] lying;
    readonly Vector3[] slots;
    readonly Node[] money;
    /// <summary>
    /// A carried piece stays in loose until Release, so a new Press can pick it up again; one that
    /// flies to its bin is in neither list.
    /// </summary>
    readonly List<Piece> loose = [], carried = [];
    readonly MoneyBag bag;
    readonly WorldText sum;
    int piecesPlaced;                                                     // pieces
    int centsOnBelt;                                                      // cents still on the belt
    /// <summary>
    /// full is set when nothing is left to sort, pouring when the bag is being filled; pouring only
    /// ever follows full.
    /// </summary>
    bool full, pouring;

    public override int Id => RoutineIds.Till;
    public override string Line
    {
        get
        {
            if (Won) return Thanks;
            return full ? "Para çantasına dokun" : "Paraları çekmecedeki yerine sürükle";
        }
    }

    public override (Vector3, Vector3, float) View
    {
        get
        {
            var look = At(-0.01f, 0.05f, 0.12f);
            return (look + new Vector3(0, 0.87f, 0) - Shop.MainTill.Node.Forward * 0.88f, look, 46.5f);
        }
    }

    public override (Vector2, Vector2)? Hint
    {
        get
        {
            if (full) return pouring ? null : TapOn(bag.Neck);
            // The first loose piece shows the way. While the last ones are still in the air there
            // is nothing to point at.
            return loose.Count == 0 ? null : (OnScreen(loose[0].Node.Position), OnScreen(BinOf(loose[0].Cents)));
        }
    }

    Vector3 At(float x, float y, float z) => At(Shop, x, y, z);
    /// <summary>
    /// Static, so that FullBag can place its bag without a routine.
    /// </summary>
    static Vector3 At(ShopDirector shop, float x, float y, float z) =>
        Vector3.Transform(belt + new Vector3(x, y, z), shop.MainTill.Node.ToWorld);

    public TillRoutine(Routines routines) : base(routines)
    {
        var turn = Shop.MainTill.Node.Rotation;
        // Must come before the drawer is filled: the loop below asks which kinds lie on the belt.
        lying = LeftOf(Shop.Features.TotalTakings);
        tray = TillProps.Drawer(Catalog, values, out slots, out var tags, out money);
        tray.Attach(Props);
        (tray.Position, tray.Rotation, tray.Scale) = (At(0.06f, 0, 0), turn, new(1.1f));
        for (var i = 0; i < values.Length; i++)
        {
            TillProps.Label(tray, tags[i], Catalog, values[i]);
            if (values[i] >= 100)
            {
                money[i].Scale = new(1, FewNotesHeight, 1);
                continue;
            }
            money[i].Active = false;
            // Coins get an empty node in place of the drawer's own, so that Roll can fill it and
            // Land can reach it through money like a stack of notes.
            money[i] = new("Rolls", tray) { LocalPosition = slots[i] with { Y = 0.03f } };
            // A kind that lies on the belt starts with an empty bin and gets a roll for each coin
            // that lands. One that doesn't, such as 5 or 1, has its three rolls from the start.
            if (lying.Any(piece => piece.Cents == values[i])) continue;
            for (var k = 0; k < BottomRolls; k++) Roll(values[i], money[i], atOnce: true);
        }
        LayMoney(turn);
        bag = Bag(Shop, Props);
        sum = Slip(turn);
        // Only now, since the sum needs both the slip and the cents that LayMoney has added up.
        Write();
        ClearCounter();
        PutAside(Shop.Node.Child(nameof(CatBed)));                        // the drawer needs its place
        Invite(At(0.55f, -0.02f, 0.13f), -Shop.MainTill.Node.Forward - 0.35f * Shop.MainTill.Node.Right);
        Sounds.Till.DrawerOut();
        // With no takings nothing lies here and no Land would ever come, so the routine goes
        // straight on to the bag, which has to exist by now.
        if (loose.Count == 0) Finish();
    }

    // No more than the day brought: after a poor one the large notes are missing.
    static (int Cents, float X, float Z, float Yaw)[] LeftOf(int takings)
    {
        // Takes the largest piece away until the rest fits. With takings of 1500, 4405 loses the
        // 2000 and the 1000 and stops at 1405, so eleven of the thirteen pieces stay.
        var pieces = usual.ToList();
        while (pieces.Sum(static piece => piece.Cents) > takings) pieces.Remove(pieces.MaxBy(static piece => piece.Cents));
        return [.. pieces];
    }

    void LayMoney(Quaternion turn)
    {
        foreach (var (cents, x, z, yaw) in lying)
        {
            var piece = cents >= 100 ? TillProps.Note(Catalog, cents) : TillProps.MarkedCoin(Catalog, cents);
            piece.Attach(Props);
            // Each piece lies 3 mm above the one before, so that overlapping notes don't share a
            // plane: the first at 6 mm, the thirteenth at 42 mm.
            piece.Position = At(x, 0.006f + 0.003f * loose.Count, z);
            piece.Rotation = turn * Maths.Euler(0, yaw, 0);
            piece.Scale = new(cents >= 100 ? NoteScale : CoinScale);
            loose.Add(new(piece, cents));
            centsOnBelt += cents;
        }
    }

    // The slip of paper that counts along.
    WorldText Slip(Quaternion turn)
    {
        var slip = Part("CountSlip", At(0.52f, -0.016f, -0.12f), g =>
        {
            g.Color("FFF7E0").Box(0, 0, 0, 0.34f, 0.004f, 0.15f, 0.001f);
            foreach (var side in Geo.Sides) g.Color("F2806B").Box(0, 0.0024f, side * 0.058f, 0.3f, 0.001f, 0.008f);
        });
        (slip.Rotation, slip.Scale) = (turn * Maths.Euler(0, -5, 0), new(0.84f));
        return new Node("Sum", slip) { LocalPosition = new(0, 0.005f, 0), LocalRotation = Maths.Euler(90, 0, 0) }.Add(new WorldText
        {
            Font = Catalog.Font,
            Size = 0.95f,
            Box = new(0.3f, 0.1f),
            Color = Palette.Ink,
            Bold = true,
            Align = Align.Center,
            Wrap = Wrap.None,
        });
    }

    Node Part(string key, Vector3 at, Action<Geo> build)
    {
        var part = Geo.Shared(key, Props, default, new(Catalog.Toon), build);
        (part.Position, part.Rotation) = (at, Shop.MainTill.Node.Rotation);
        return part;
    }

    // What is in the drawer: all that the day brought but for what still lies here.
    int Counted => Shop.Features.TotalTakings - centsOnBelt;

    Vector3 BinOf(int cents) => Vector3.Transform(slots[Array.IndexOf(values, cents)], tray.ToWorld);

    public override void Press(Vector2 finger)
    {
        // Once the drawer is full a press anywhere will do, not just one on the bag; pouring keeps
        // a second press from starting it all again.
        if (full && !pouring) Pour();
        carried.Clear();
        Piece? nearest = null;
        var best = float.MaxValue;
        foreach (var piece in loose)
        {
            var away = Vector2.Distance(finger, OnScreen(piece.Node.Position));
            if (away < best && Touches(finger, piece.Node.Position)) (nearest, best) = (piece, away);
        }
        if (nearest == null) return;
        // The touched piece goes first, because Follow moves only the first and Step lets the
        // others trail behind it.
        carried.Add(nearest);
        carried.AddRange(loose.FindAll(piece => piece != nearest && piece.Cents == nearest.Cents));
        foreach (var piece in carried) piece.Node.StopTweens();
        Sounds.Pickup();
        Follow(finger);
    }

    public override void Hold(Vector2 finger, Vector2 moved) => Follow(finger);

    void Follow(Vector2 finger)
    {
        if (carried.Count == 0) return;
        var ray = Shop.View.RayAt(finger);
        float high = At(0, LiftHeight, 0).Y;
        // Where the finger's ray meets the level plane that lies LiftHeight above the belt, so the
        // piece keeps its height however the finger moves.
        carried[0].Node.Position = ray.From + ray.Along * ((high - ray.From.Y) / ray.Along.Y);
    }

    /// <summary>Lets the coins go: wherever that is, they know their bin.</summary>
    public override void Release(Vector2 finger)
    {
        if (carried.Count == 0) return;
        var cents = carried[0].Cents;
        var bin = Array.IndexOf(values, cents);
        for (var i = 0; i < carried.Count; i++)
        {
            var piece = carried[i];
            // Taken out at once, not on landing, so that a press can't catch a piece in flight.
            loose.Remove(piece);
            // The jump runs in the space of the piece's parent, so the bin's place in the world is
            // turned into that first.
            var to = Vector3.Transform(BinOf(cents), piece.Node.Parent!.ToLocal);
            // Of three coins the last sets off after 0.22 s and lands after 0.46 s. Each has its
            // own Land, which works on the captured piece, as carried is emptied right away.
            piece.Node.JumpTo(to, 0.08f, 1, HopSeconds).Delay(HopEvery * i).Real().OnDone(() => Land(piece, bin));
        }
        carried.Clear();
    }

    /// <summary>
    /// Books one piece that has arrived. Sum, sound and Progress wait for this moment and not for
    /// Release, so they keep time with the clinking.
    /// </summary>
    void Land(Piece piece, int bin)
    {
        piece.Node.Active = false;
        money[bin].Active = true;
        if (piece.Cents < 100) Roll(piece.Cents, money[bin]);
        else
        {
            // A punch from the note before may still be running; it has to end first, or the
            // growth would be added to a squashed height.
            money[bin].StopTweens(finish: true);
            // The notes of a kind share what is missing to a full bin: three hundreds add 0.2
            // each, from 0.4 to 1, and a single 2000 adds the whole 0.6.
            money[bin].Scale += new Vector3(0, (1 - FewNotesHeight) / lying.Count(one => one.Cents == piece.Cents), 0);
            money[bin].PunchScale(new(0.06f, -0.15f, 0.06f), 0.2f, 4, 0.4f).Real();
        }
        Sounds.Coin(piecesPlaced++);
        Buzz();
        centsOnBelt -= piece.Cents;
        Write();
        sum.Node.StopTweens(finish: true);
        sum.Node.PunchScale(new(0.1f, -0.1f, 0), 0.2f, 6, 0.6f).Real();
        // Sorting brings 0.8 at most; Pour sets the rest once the bag is closed.
        Progress = 0.8f * piecesPlaced / lying.Length;
        if (piecesPlaced == lying.Length) Finish();
    }

    // Coins are wrapped in paper, roll beside roll.
    void Roll(int cents, Node into, bool atOnce = false)
    {
        const float rollRadius = 0.0165f;                                 // metres
        const float half = 0.078f / 2;                                    // metres, of its length
        // The key carries the value, because the colours of band and coin depend on it.
        var roll = Geo.Shared($"CoinRoll{cents}", into, default, new(Catalog.Toon), g =>
        {
            g.Smoothed = true;
            g.Color("FFF6E4").Tube(new(0, 0, -half), new(0, 0, half), rollRadius, 12);
            g.Color(TillProps.BillColor(cents == 25 ? 500 : 1000)).Tube(new(0, 0, -0.014f), new(0, 0, 0.014f), rollRadius + 0.0008f, 12);
            g.Color(TillProps.CoinColor(cents)).Tube(new(0, 0, -half - 0.003f), new(0, 0, -half + 0.001f), rollRadius * 0.86f, 12);
        });
        // The new roll already counts among the children, so three of them come to lie at -0.036,
        // 0 and 0.036, around the middle of the bin.
        roll.LocalPosition = new((into.Children.Count - 2) * 0.036f, 0, 0);
        if (atOnce) return;
        roll.Scale = new(0.3f);
        roll.ScaleTo(1, 0.2f).Ease(Ease.OutBack).Real();
    }

    /// <summary>
    /// The money is sorted, but the routine goes on: Progress stays where it is until the bag has
    /// been pressed and filled.
    /// </summary>
    void Finish()
    {
        full = true;
        Shop.Hud.Toast(Tr.F("Bugünün kasası: {0}", Money.Format(Shop.Features.TotalTakings)));
        Shop.MainTill.Screens.ShowRegister(null);
        Sounds.Ding();
        bag.Offer();
    }

    void Write()
    {
        sum.Text = $"<size=42%>{Tr.Get("Kasa")}</size>  {Money.Format(Counted)}";
        // Back to full size before each fitting, so that a long sum doesn't leave the later ones
        // small.
        sum.Size = 0.95f;
        ShopSign.Fit(sum);
    }

    // Piece after piece out of the drawer; then the ribbon closes it, and it gets a pat.
    void Pour()
    {
        pouring = true;
        Sounds.Bag();
        int step = 0;
        for (int i = 0; i < money.Length && values[i] >= 100; i++)
        {
            var piece = money[i];
            // A copy for each note, because the delayed call would otherwise read the last value
            // of step.
            int turn = step++;
            Tween.After(0.05f + 0.1f * turn, () =>
            {
                Juice.HopTo(piece, bag.Node, new(0, 0.2f, 0), Quaternion.Identity, 0.28f, 0.2f, new Vector3(0.3f)).OnDone(() =>
                {
                    piece.Active = false;
                    bag.Swallow();
                });
                Sounds.Coin(turn);
            }, Props).Real();
        }
        // Four kinds of notes set off at 0.05 to 0.35 s, and the ribbon closes at 0.85 s, when
        // they are in. The pats follow at 1.4 and 1.68 s, the trace at 2.15 s and the end at 2.25
        // s.
        float poured = 0.45f + 0.1f * step;
        Tween.After(poured, () =>
        {
            bag.Tie();
            Sounds.Register();
            Stars(bag.Neck, 7);
            Buzz(HapticType.Success);
        }, Props).Real();
        for (int pat = 0; pat < 2; pat++) Tween.After(poured + 0.55f + 0.28f * pat, Pat, Props).Real();
        Tween.After(poured + 1.3f, () =>
        {
            Progress = 1;
            LeaveTrace();
        }, Props).Real();
        EndIn(poured + 1.4f);
    }

    /// <summary>
    /// Used for the routine's bag and for the one that stays, so both stand on exactly the same
    /// spot.
    /// </summary>
    static MoneyBag Bag(ShopDirector shop, Node parent) => new(parent, shop.Catalog)
    {
        Node = { Position = At(shop, -0.74f, 0, 0.2f), Rotation = shop.MainTill.Node.Rotation },
    };

    /// <summary>Puts the bag that stays in the place of the one that was filled.</summary>
    protected override void Trace() => bag.Node.Active = Shop.Traces.Leave(Kind) == null;

    internal static bool FullBag(ShopDirector shop, Node place, string about)
    {
        // Asked before anything is built, as the bag's place is reckoned from the till.
        if (!shop.MainTill.Alive) return false;
        Bag(shop, place).Tie(atOnce: true);
        return true;
    }

    void Pat()
    {
        bag.Swallow();
        Company?.Boop();
        Sounds.Place(PlaceSound.Soft, 1);
    }

    public override void Step()
    {
        Company?.Notice(Shop.View.Node.Position, 1, quietly: true);       // she looks up at whoever counts
        for (int i = 1; i < carried.Count; i++)
        {
            // Goes from front to back, so each aims at where the one ahead is in this very frame:
            // 34 mm to the side and 4 mm lower.
            var ahead = carried[i - 1].Node.Position - TrailApart * Shop.MainTill.Node.Right - new Vector3(0, 0.004f, 0);
            // The exponent makes the haste independent of the frame rate; at 60 frames a second
            // about a fifth of the gap closes in each.
            carried[i].Node.Position = Vector3.Lerp(carried[i].Node.Position, ahead, 1 - MathF.Exp(-FollowHaste * Time.RealDelta));
        }
    }
}
