namespace Pennyway;

/// The day's money lies on the belt: each piece belongs into its bin of the drawer.
sealed class TillChore : Chore
{
    const float Lifted = 0.1f, Hop = 0.24f, Larger = 1.15f, LargerCoin = 1.9f;

    static readonly int[] values = [2000, 1000, 500, 100, 25, 10, 5, 1];
    static readonly (int Cents, float X, float Z, float Yaw)[] lying = [(100, -0.53f, -0.03f, 14), (500, -0.33f, 0.03f, -20), (1000, -0.48f, 0.11f, 9), (25, -0.31f, -0.1f, 0), (10, -0.40f, -0.09f, 0), (2000, -0.30f, 0.12f, -12)];
    static readonly Vector3 belt = new(0.4f, 0.916f, 0.05f);

    readonly Node tray;
    readonly Vector3[] slots;
    readonly Node[] money;
    readonly List<(Node Node, int Cents, Vector3 Lay)> loose = [];
    int carried = -1, placed;
    float endsAt = -1;

    public override int Id => RoutineIds.Till;
    public override (Vector3, Vector3, float) View => At(-0.16f, 0.05f, 0.05f) is var look ? (look + new Vector3(0, 0.92f, 0) - Shop.MainTill.Node.Forward * 0.72f, look, 41) : default;
    public override string Line => "Paraları çekmecedeki yerine sürükle";
    public override (Vector2, Vector2)? Hint => loose.Count == 0 ? null : (OnScreen(loose[0].Node.Position), OnScreen(BinOf(loose[0].Cents)));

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
            money[i].Active = false;
        }
        foreach (var (cents, x, z, yaw) in lying)
        {
            var piece = cents >= 100 ? TillProps.Note(Catalog, cents) : TillProps.Coin(Catalog, cents);
            piece.Attach(Props);
            (piece.Position, piece.Rotation, piece.Scale) = (At(x, 0.006f + 0.004f * loose.Count, z), turn * Maths.Euler(0, yaw, 0), new(cents >= 100 ? Larger : LargerCoin));
            loose.Add((piece, cents, piece.Position));
        }
        Sounds.Till.DrawerOut();
    }

    Vector3 BinOf(int cents) => Vector3.Transform(slots[Array.IndexOf(values, cents)], tray.ToWorld);

    public override void Press(Vector2 finger)
    {
        carried = -1;
        float best = float.MaxValue;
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
        loose[carried].Node.Position = ray.From + ray.Along * ((high - ray.From.Y) / ray.Along.Y);
    }

    /// Near its bin it hops in; anywhere else back to where it lay.
    public override void Release(Vector2 finger)
    {
        if (carried < 0) return;
        var (piece, cents, rest) = loose[carried];
        int bin = Array.IndexOf(values, cents);
        bool there = Enumerable.Range(0, values.Length).MinBy(i => Vector2.Distance(finger, OnScreen(BinOf(values[i])))) == bin && Touches(finger, BinOf(cents), 1.4f);
        var target = Vector3.Transform(there ? BinOf(cents) : rest, piece.Parent!.ToLocal);
        piece.JumpTo(target, 0.08f, 1, Hop).Real().OnDone(() => { if (there) piece.Active = false; });
        if (there)
        {
            loose.RemoveAt(carried);
            Tween.After(Hop, () => money[bin].Active = true, tray);
            Sounds.Coin(placed++);
            Buzz();
            Progress = placed / (float)lying.Length;
            if (loose.Count == 0) Finish();
        }
        else Sounds.Tap();
        carried = -1;
    }

    void Finish()
    {
        Sounds.Register();
        Stars(tray.Position + new Vector3(0, 0.15f, 0), 5);
        Shop.Hud.Toast(Tr.F("Bugünün kasası: {0}", Money.Format(Shop.Book.Takings)));
        endsAt = Time.Real + 0.8f;
    }

    public override void Step()
    {
        if (endsAt > 0 && Time.Real > endsAt) Done = true;
    }
}
