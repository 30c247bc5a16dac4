/*
 * Lets the player sort six pieces of money into a drawer and then empty it into a bag. Press picks
 * a piece from loose, Hold moves it through Follow, and Release drops it into its bin or sends it
 * back. When loose is empty, Finish brings the bag, and from then on a bag that isn't null marks
 * the second half: a tap on it starts Pour. Pour sets endsAt once the money is in, and Step turns
 * that into Done.
 */
namespace Pennyway;

/// The day's money lies on the belt: each piece belongs into its bin of the drawer.
sealed class TillChore : Chore
{
    const float Lifted = 0.1f, Hop = 0.24f, Larger = 1.15f, LargerCoin = 1.9f;

    /// <summary>
    /// The position in this list is also the index into slots, money and the tags, so the order
    /// ties them together. Each amount in lying must occur here, or BinOf would look up index -1
    /// and throw.
    /// </summary>
    static readonly int[] values = [2000, 1000, 500, 100, 25, 10, 5, 1];
    /// <summary>
    /// Places are measured from belt. No amount occurs twice, so one piece of money for each bin is
    /// enough to show it filled.
    /// </summary>
    static readonly (int Cents, float X, float Z, float Yaw)[] lying = [(100, -0.53f, -0.03f, 14), (500, -0.33f, 0.03f, -20), (1000, -0.48f, 0.11f, 9), (25, -0.31f, -0.1f, 0), (10, -0.40f, -0.09f, 0), (2000, -0.30f, 0.12f, -12)];
    static readonly Vector3 belt = new(0.4f, 0.916f, 0.05f);

    readonly Node tray;
    readonly Vector3[] slots;
    readonly Node[] money;
    readonly List<(Node Node, int Cents, Vector3 Lay)> loose = [];
    readonly WorldText sum;
    Node? bag;
    /// <summary>
    /// carried is an index into loose, with -1 for an empty hand; it is valid only until a piece is
    /// removed.
    /// </summary>
    int carried = -1, placed, counted;
    bool pouring;
    float endsAt = -1;

    public override int Id => RoutineIds.Till;
    /// <summary>
    /// The "is var" always matches and merely names the point looked at, so that the eye can be
    /// worked out from it in one expression.
    /// </summary>
    public override (Vector3, Vector3, float) View => At(-0.16f, 0.05f, 0.05f) is var look ? (look + new Vector3(0, 0.92f, 0) - Shop.MainTill.Node.Forward * 0.72f, look, 41) : default;
    public override string Line => bag == null ? "Paraları çekmecedeki yerine sürükle" : "Para çantasına dokun";
    /// <summary>
    /// Two different points show a drag, from the first loose piece to its bin. The same point
    /// twice shows a tap on the bag, and nothing is shown once it pours.
    /// </summary>
    public override (Vector2, Vector2)? Hint => bag != null ? pouring ? null : (OnScreen(Neck), OnScreen(Neck)) : loose.Count == 0 ? null : (OnScreen(loose[0].Node.Position), OnScreen(BinOf(loose[0].Cents)));

    /// <summary>
    /// Offsets are in the till's own space, so the whole layout follows wherever the till stands
    /// and however it is turned.
    /// </summary>
    Vector3 At(float x, float y, float z) => Vector3.Transform(belt + new Vector3(x, y, z), Shop.MainTill.Node.ToWorld);

    public TillChore(Chores chores) : base(chores)
    {
        var turn = Shop.MainTill.Node.Rotation;
        tray = TillProps.Drawer(Catalog, values, out slots, out var tags, out money);
        tray.Attach(Props);
        (tray.Position, tray.Rotation, tray.Scale) = (At(0.06f, 0, 0), turn, new(1.1f));
        for (int i = 0; i < values.Length; i++)
        {
            TillProps.Label(tray, tags[i], Catalog, values[i]);
            // The drawer starts out empty: its own pieces are hidden, and each appears when the
            // matching loose one has hopped in.
            money[i].Active = false;
        }
        foreach (var (cents, x, z, yaw) in lying)
        {
            var piece = cents >= 100 ? TillProps.Note(Catalog, cents) : TillProps.Coin(Catalog, cents);
            // Each piece lies 0.004 higher than the one before, from 0.006 up to 0.026 for the
            // sixth, so overlapping ones don't share a plane. The resulting place is kept as the
            // one to return to.
            piece.Attach(Props);
            (piece.Position, piece.Rotation, piece.Scale) = (At(x, 0.006f + 0.004f * loose.Count, z), turn * Maths.Euler(0, yaw, 0), new(cents >= 100 ? Larger : LargerCoin));
            loose.Add((piece, cents, piece.Position));
        }
        var slip = Part("CountSlip", At(-0.36f, 0.004f, -0.27f), g =>
        {
            g.Color("FFF7E0").Box(0, 0, 0, 0.34f, 0.004f, 0.15f, 0.001f);
            foreach (int side in (ReadOnlySpan<int>)[-1, 1]) g.Color("F2806B").Box(0, 0.0024f, side * 0.058f, 0.3f, 0.001f, 0.008f);
        });
        slip.Rotation = turn * Maths.Euler(0, -5, 0);
        sum = new Node("Sum", slip) { LocalPosition = new(0, 0.005f, 0), LocalRotation = Maths.Euler(90, 0, 0) }
            .Add(new WorldText { Font = Catalog.Font, Size = 0.95f, Box = new(0.3f, 0.1f), Color = Palette.Ink, Bold = true, Align = Align.Center, Wrap = Wrap.None, Text = Money.Format(0) });
        Sounds.Till.DrawerOut();
    }

    Node Part(string key, Vector3 at, Action<Geo> build)
    {
        var part = Geo.Shared(key, Props, default, new(Catalog.Toon), build);
        (part.Position, part.Rotation) = (at, Shop.MainTill.Node.Rotation);
        return part;
    }

    Vector3 BinOf(int cents) => Vector3.Transform(slots[Array.IndexOf(values, cents)], tray.ToWorld);

    public override void Press(Vector2 finger)
    {
        if (bag != null && !pouring && Touches(finger, Neck, 2.5f)) Pour();
        carried = -1;
        float best = float.MaxValue;
        // Of the pieces the finger touches, the one nearest to it on the screen wins.
        for (int i = 0; i < loose.Count; i++)
            if (Vector2.Distance(finger, OnScreen(loose[i].Node.Position)) is var away && away < best && Touches(finger, loose[i].Node.Position)) (carried, best) = (i, away);
        if (carried < 0) return;
        Sounds.Pickup();
        Follow(finger);
    }

    public override void Hold(Vector2 finger, Vector2 moved) => Follow(finger);

    void Follow(Vector2 finger)
    {
        if (carried < 0) return;
        var ray = Shop.View.RayAt(finger);
        float high = At(0, Lifted, 0).Y;
        // Goes along the ray to the level plane 0.1 above the belt. From a height of 1.6 to a
        // plane at 1.016, with the ray falling 0.5 for each unit, that is (1.016 - 1.6) / -0.5 =
        // 1.168 units along.
        loose[carried].Node.Position = ray.From + ray.Along * ((high - ray.From.Y) / ray.Along.Y);
    }

    /// Near its bin it hops in; anywhere else back to where it lay.
    public override void Release(Vector2 finger)
    {
        if (carried < 0) return;
        var (piece, cents, rest) = loose[carried];
        int bin = Array.IndexOf(values, cents);
        // Two things must hold: its own bin is the nearest of all eight on the screen, and the
        // finger is within reach of it. Dropping far off thus fails even if the right bin happens
        // to be nearest.
        bool there = Enumerable.Range(0, values.Length).MinBy(i => Vector2.Distance(finger, OnScreen(BinOf(values[i])))) == bin && Touches(finger, BinOf(cents), 1.4f);
        // BinOf and rest are world positions, while the jump takes one in the space of the piece's
        // parent.
        var target = Vector3.Transform(there ? BinOf(cents) : rest, piece.Parent!.ToLocal);
        piece.JumpTo(target, 0.08f, 1, Hop).Real().OnDone(() => { if (there) piece.Active = false; });
        if (there)
        {
            loose.RemoveAt(carried);
            // Waits as long as the hop takes, so the drawer's piece shows up just as the loose one
            // vanishes.
            Tween.After(Hop, () => money[bin].Active = true, tray);
            Sounds.Coin(placed++);
            Buzz();
            // Sorting makes up 0.8 of the whole: three of six pieces give 0.4. The rest comes when
            // the bag is full.
            Progress = 0.8f * placed / lying.Length;
            Tell(counted += cents);
            if (loose.Count == 0) Finish();
        }
        else Sounds.Tap();
        carried = -1;
    }

    void Finish()
    {
        // The pieces on the belt add up to 3635 cents whatever was sold, so the slip now changes
        // from that count to the day's real takings.
        Tell(Shop.Takings);
        Shop.Hud.Toast(Tr.F("Bugünün kasası: {0}", Money.Format(Shop.Takings)));
        bag = Part("MoneyBag", At(-0.42f, 0, 0.05f), g =>
        {
            g.Color("F2BE55").Lathe(default, [0.03f, 0, 0.088f, 0.012f, 0.108f, 0.05f, 0.1f, 0.1f, 0.068f, 0.138f, 0.038f, 0.158f], 16);
            g.Color("FBD98C").Lathe(default, [0.036f, 0.164f, 0.046f, 0.18f, 0.082f, 0.222f], 14);
            g.Color("A9743C").Lathe(default, [0.08f, 0.22f, 0.03f, 0.19f, 0, 0.19f], 14);
            g.Color("E4574A").Lathe(default, [0.038f, 0.152f, 0.05f, 0.156f, 0.05f, 0.166f, 0.038f, 0.17f], 14);
            foreach (int side in (ReadOnlySpan<int>)[-1, 1]) g.Ball(new Vector3(side * 0.035f, 0.155f, -0.052f), new Vector3(0.034f, 0.015f, 0.016f));
            g.Color("FFF2DB").Ball(new Vector3(0, 0.062f, -0.084f), new Vector3(0.05f, 0.045f, 0.03f), 2);
        });
        new Node("Mark", bag) { LocalPosition = new(0, 0.064f, -0.118f), LocalRotation = Maths.Euler(12, 0, 0) }.Add(new WorldText { Font = Catalog.Font, Size = 0.7f, Box = new(0.1f, 0.1f), Color = Color.Hex("3F9C6A"), Bold = true, Align = Align.Center, Text = "$" });
        bag.Scale = default;
        bag.ScaleTo(1.25f, 0.3f).Ease(Ease.OutBack).Real();
        Sounds.Place(PlaceSound.Soft, 0);
    }

    Vector3 Neck => bag!.Position + new Vector3(0, 0.2f, 0);

    void Tell(int cents)
    {
        (sum.Text, sum.Size) = (Money.Format(cents), 0.95f);
        // The size is set back to 0.95 before each fit, so each amount is fitted from the same
        // start and not from the last result.
        ShopSign.Fit(sum);
        Juice.Squash(sum.Node, 0.1f, 0.2f);
    }

    /// Piece after piece out of the drawer.
    void Pour()
    {
        pouring = true;
        Sounds.Bag();
        int step = 0;
        foreach (var piece in money)
        {
            if (!piece.Active) continue;
            // Each delayed step needs its own number; step itself is shared and would have reached
            // its last value by the time they run.
            int turn = step++;
            Tween.After(0.05f + 0.07f * turn, () =>
            {
                Juice.HopTo(piece, bag!, new(0, 0.17f, 0), Quaternion.Identity, 0.2f, 0.16f, new Vector3(0.25f)).OnDone(() => piece.Active = false);
                Sounds.Coin(turn);
            }, Props).Real();
        }
        // Counted from the number of pieces, so it comes after the last has set off: with six,
        // that one starts at 0.4 s and this runs at 0.82 s.
        Tween.After(0.4f + 0.07f * step, () =>
        {
            Progress = 1;
            Sounds.Register();
            Juice.Squash(bag, 0.18f, 0.35f);
            Stars(Neck, 7);
            Buzz(HapticType.Success);
            endsAt = Time.Real + 0.8f;
        }, Props).Real();
    }

    public override void Step()
    {
        // endsAt stays at -1 until the bag is full, then leaves 0.8 s for the stars and the squash
        // to be seen.
        if (endsAt > 0 && Time.Real > endsAt) Done = true;
    }
}
