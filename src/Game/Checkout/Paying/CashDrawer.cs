/*
 * Moves the cash drawer in and out of the counter and shows the change being laid on a dish. Build
 * makes the drawer once and keeps it stowed with its inside hidden; Open brings it out with a new
 * dish, and Close removes the dish and sends the drawer back. While it is open, Press turns a
 * touch on a compartment into Give and one on the dish into TakeBack; ToDish then places the piece
 * and RefreshDish updates the tag above it. `drawer` is set only between Open and Close, and the
 * methods use it to tell whether the drawer is open.
 */
namespace Pennyway;

/// <summary>The cash drawer slides out of the counter, and a dish for the change comes with it.</summary>
public sealed partial class CashDrawer(Checkout till)
{
    const float TrayScale = 1.35f;                                        // times its size
    const float OpenScale = 1.65f;                                        // times: it comes nearer to the eye
    const float DishScale = 2;                                            // times, on the counter
    const float CoinScale = 2;                                            // times, on the counter
    const float NoteScale = 1.8f;                                         // times, on the counter
    const float OpenSeconds = 0.42f;
    const float ShutSeconds = 0.26f;
    const float ShutZ = -0.1593f;                                         // depth of the closed drawer in the counter

    /// <summary>The width and depth of the open drawer, in metres.</summary>
    public static readonly Vector2 OpenSize = OpenScale * TillProps.DrawerSize;

    static readonly Quaternion leaning = Maths.Euler(-14, 0, 0);          // the open drawer shows its money
    static readonly Vector3 dishTouch = new(0.16f, 0.06f, 0.16f);
    static readonly Color dishLight = new(1, 0.86f, 0.42f, 0.95f);
    static readonly Color tagPaper = new(1, 0.97f, 0.93f), tagRight = new(0.86f, 0.97f, 0.89f);

    readonly List<(Node? Piece, int Value)> dishCoins = [];               // on the dish, in the order laid
    /// <summary>
    /// `body` is built once and kept from sale to sale, and `drawer` is that same node. The dish
    /// and its tag are made anew by each Open.
    /// </summary>
    Node? body, drawer, dish, dishTag;                                    // `drawer` only while it is open
    /// <summary>
    /// This and the two arrays below run parallel to Denominations: one index means the same
    /// compartment in each of them. They are empty until Build has run.
    /// </summary>
    Vector3[] slots = [];
    BoxCollider[] compartments = [];
    Node[] drawerMoney = [];
    WorldText? dishText;
    SpriteRenderer? dishBack;
    int openings;                                                         // a late shutting must not close the next sale's drawer

    public bool IsOpen => drawer.Alive;

    /// <summary>
    /// The places below are offsets from the scanner, with the sideways part multiplied by the
    /// counter's Side.
    /// </summary>
    Vector3 ScannerAt => till.Counter.Scanner.IfAlive?.LocalPosition ?? new(0, 0.92f, 0);
    public Vector3 OpenAt => ScannerAt + new Vector3(-1.02f * till.Counter.Side, -0.27f, -0.695f);
    /// <summary>
    /// Its depth is fixed instead of following the scanner. With the fallback scanner position and
    /// a Side of 1 the drawer rests at (-1.16, 0.72, -0.1593) and opens to (-1.02, 0.65, -0.695).
    /// </summary>
    Vector3 ShutAt => ScannerAt with { X = ScannerAt.X - 1.16f * till.Counter.Side, Y = ScannerAt.Y - 0.2f, Z = ShutZ };
    Vector3 NoteSpot => ScannerAt + new Vector3(-0.38f * till.Counter.Side, -0.037f, -0.325f);
    Vector3 DishSpot => ScannerAt + new Vector3(-0.73f * till.Counter.Side, -0.039f, -0.335f);

    /// <summary>Where change is laid.</summary>
    public Vector3? DishAt => dish.IfAlive?.Position;

    /// <summary>
    /// Does nothing more once the drawer stands, so it can be called ahead of the first sale. False
    /// means that the catalog or the scanner is missing, and Open then gives up.
    /// </summary>
    public bool Build()
    {
        if (body.Alive) return true;
        if (Checkout.Catalog is not { } catalog || !till.Counter.Scanner.Alive) return false;
        body = TillProps.Drawer(catalog, Denominations, out slots, out var tags, out drawerMoney);
        body.Attach(till.Node);
        Stow(body);
        compartments = new BoxCollider[Denominations.Length];
        for (var i = 0; i < Denominations.Length; i++)
        {
            var (middle, size) = TillProps.TouchBox(i);
            var bin = new Node($"Compartment{Denominations[i]}", body) { LocalPosition = middle };
            // Off until Open, and off again in Close, so that a shut drawer takes no touches.
            compartments[i] = bin.Add(new BoxCollider { Size = size, Trigger = true, Enabled = false });
            TillProps.Label(body, tags[i], catalog, Denominations[i]);
        }
        ShowInside(false);
        return true;
    }

    // Nothing of a closed drawer's inside is seen, so nothing of it is drawn.
    void ShowInside(bool open)
    {
        foreach (var money in drawerMoney)
            if (money.Alive) money.Active = open;
        if (!body.Alive) return;
        // Picked by node name: a part named otherwise keeps its state whether the drawer is open
        // or shut.
        foreach (var part in body.Children)
            if (part.Name is "Value" or TillProps.Inside) part.Active = open;
    }

    void Open()
    {
        // Clears what an earlier sale left, its dish and pieces included, before new ones are
        // made.
        Close(animate: false);
        if (Checkout.Catalog is not { } catalog || !Build()) return;
        drawer = body!;
        openings++;
        foreach (var bin in compartments) bin.Enabled = true;
        // The drawer may still be sliding shut from the last sale. That movement must be finished
        // before the inside is shown, or its Shut would hide the money again in the open drawer.
        drawer.StopTweens(finish: true);
        ShowInside(true);
        Stow(drawer);
        var steps = new Sequence();
        steps.With(drawer);
        // The slide runs from 0.2 to 0.62 seconds; the rattle at 0.5 falls into its last part.
        steps.Wait(0.2f);
        steps.Call(() => till.OwnSounds?.DrawerOut());
        steps.Append(drawer.MoveTo(OpenAt, OpenSeconds).Ease(Ease.OutBack, 1.1f));
        steps.Join(drawer.ScaleTo(OpenScale, OpenSeconds));
        steps.Join(drawer.TurnTo(leaning, OpenSeconds));
        steps.CallAt(0.5f, () => Jiggle(1));

        till.Screens.Enlarge(on: true, OpenSeconds);

        dish = TillProps.Dish(catalog);
        dish.Attach(till.Node);
        (dish.LocalPosition, dish.LocalRotation, dish.Scale) = (DishSpot, Quaternion.Identity, default);
        dish.ScaleTo(DishScale, 0.3f).Ease(Ease.OutBack).Delay(0.1f);
        dish.Add(new BoxCollider { Size = dishTouch, Trigger = true });
        BuildDishTag(dish, catalog);
        LightDish(dish, catalog);
    }

    // A warm light round the dish leads the eye to what is laid there.
    static void LightDish(Node plate, ShopCatalog catalog)
    {
        if (catalog.Puff is not { Alive: true } puff) return;
        // Dividing by the sprite's width makes the light 0.3 wide in the dish's measure whatever
        // the sprite: one 1.5 wide is scaled by 0.2. The lower bound keeps a sprite without width
        // from dividing by zero.
        var round = new Node("Light", plate)
        {
            LocalPosition = new(0, 0.004f, 0),
            LocalRotation = Maths.Euler(90, 0, 0),
            Scale = new(0.3f / MathF.Max(puff.Size.X, 0.001f)),
        };
        var light = round.Add(new SpriteRenderer { Sprite = puff, Color = dishLight, Order = 2 });
        light.FadeTo(0.45f, 0.8f).Ease(Ease.InOutSine).Loop(-1, yoyo: true).With(plate);
    }

    public void Close(bool animate)
    {
        (dishTag, dishText, dishBack) = (null, null, null);
        // Only pieces still lying there. HandOver empties the list first, so change already flying
        // to the shopper is spared. They hang on the till, so destroying the dish would not remove
        // them.
        foreach (var (piece, _) in dishCoins) piece.IfAlive?.Destroy();
        dishCoins.Clear();
        foreach (var bin in compartments) if (bin.Alive) bin.Enabled = false;
        if (dish.Alive)
        {
            dish.StopTweens();
            // The call is bound to this dish now, so clearing the field below does not disturb it.
            if (animate) dish.ScaleTo(0, 0.2f).Ease(Ease.InBack).OnDone(dish.Destroy);
            else dish.Destroy();
        }
        dish = null;

        if (!drawer.Alive) return;
        var tray = drawer;
        // Cleared before the movement starts, so IsOpen is false at once and Open can begin a new
        // sale while the drawer still slides.
        drawer = null;
        tray.StopTweens();
        till.Screens.Enlarge(on: false, animate ? ShutSeconds : 0);
        if (!animate)
        {
            Stow(tray);
            Shut();
            return;
        }
        till.OwnSounds?.DrawerIn();
        Jiggle(0.55f);
        tray.ScaleTo(TrayScale, ShutSeconds);
        tray.TurnTo(Quaternion.Identity, ShutSeconds);
        // With its delay the move ends at 0.28 seconds, after the scaling and turning at 0.26, so
        // Shut comes last.
        tray.MoveTo(ShutAt, ShutSeconds).Ease(Ease.InQuad).Delay(0.02f).OnDone(Shut);
    }

    void Stow(Node tray) => (tray.LocalPosition, tray.LocalRotation, tray.Scale) = (ShutAt, Quaternion.Identity, new(TrayScale));

    /// <summary>Shuts the drawer a moment after the change has been handed over.</summary>
    public void ShutSoon()
    {
        if (!drawer.Alive) return;
        // Remembers which opening this is. If it is the third and a new sale opens the drawer a
        // fourth time within the half second, 3 no longer equals 4 and the drawer stays open.
        var opening = openings;
        Tween.After(ShutAfter, () =>
        {
            if (drawer.Alive && opening == openings) Close(animate: true);
        }, till).Real();
    }

    /// <summary>
    /// The last step of closing, animated or not. The shopper's cash stays in its compartment until
    /// now, so it is not seen to vanish.
    /// </summary>
    void Shut()
    {
        binNote.IfAlive?.Destroy();
        binNote = null;
        ShowInside(false);
    }

    // The money in its compartments rattles.
    void Jiggle(float amount)
    {
        for (var i = 0; i < drawerMoney.Length; i++)
        {
            if (drawerMoney[i] is not { Alive: true } money) continue;
            // Finished, not just stopped: a rattle cut off midway would leave the money tilted,
            // and the next would start from there.
            money.StopTweens(finish: true);
            // Neighbours start one after another: notes at 0, 0.035, 0.07 and 0.105 seconds, coins
            // 0.02 later than the notes.
            var wait = i % 4 * 0.035f + (i >= NoteBins ? 0.02f : 0);
            money.PunchTurn(new(Swing(7), Swing(9), Swing(7)), 0.42f, 7, 0.6f).Delay(wait);
            money.PunchPosition(new(0, 0.007f * amount, 0), 0.3f, 5, 0.5f).Delay(wait);
        }

        float Swing(float degrees) => Dice.Free.Range(-1f, 1f) * degrees * amount;
    }

    /// <summary>Whether money or the dish is among what a finger is on.</summary>
    public bool Wants(List<RayHit> hits) =>
        IsOpen && hits.Exists(hit => Array.IndexOf(compartments, hit.Box) >= 0 || TillFingers.Under(hit.Box.Node, dish));

    /// <summary>
    /// The first hit on the dish or a compartment decides, so one touch moves at most one piece. A
    /// touch on an empty dish counts as handled too, though TakeBack finds nothing to take.
    /// </summary>
    public bool Press(List<RayHit> hits)
    {
        foreach (var hit in hits)
        {
            if (TillFingers.Under(hit.Box.Node, dish))
            {
                TakeBack();
                return true;
            }
            var bin = Array.IndexOf(compartments, hit.Box);
            if (bin < 0) continue;
            Give(Denominations[bin]);
            Juice.Squash(drawerMoney[bin], 0.25f, 0.2f);
            return true;
        }
        return false;
    }

    // The dish -----------------------------------------------------------------------------------------------------------

    // A piece flies from its compartment onto the dish: coins in a ring, notes on a pile.
    void ToDish(int amount)
    {
        // Give has already added the amount to Tray, so without a drawer or dish the money counts
        // but no piece is shown.
        if (Checkout.Catalog is not { } catalog || !drawer.Alive || !dish.Alive) return;
        var isNote = amount >= Banknotes.OneDollar;
        // Counted before the new piece joins the list, so the first piece sees 0 and 0.
        var (notes, coins) = (0, 0);
        foreach (var (_, value) in dishCoins)
            if (value >= Banknotes.OneDollar) notes++;
            else coins++;
        // The first coin lies in the middle; the next ones are 0.024, 0.030 and 0.018 from it, and
        // so on in threes. Each is turned 2.4 radians, about 137 degrees, further than the last,
        // so they spread out. Height grows with all that lies there: the fourth coin over two
        // notes is at 0.009 + 0.005 + 0.015 = 0.029.
        var ring = coins == 0 ? 0 : coins % 3 * 0.006f + 0.018f;
        var at = isNote
            ? new Vector3(0, notes * 0.0025f + 0.014f, 0)
            : new(ring * MathF.Sin(coins * 2.4f), coins * 0.003f + notes * 0.0025f + 0.015f, ring * MathF.Cos(coins * 2.4f));

        // On the till, not on the dish: the dish may still be growing.
        var piece = isNote ? TillProps.Note(catalog, amount) : TillProps.Coin(catalog, amount);
        piece.Attach(till.Node);
        (piece.Position, piece.Scale) = (OverBin(BinOf(amount), 0.03f), new(isNote ? NoteScale : CoinScale));
        // The piece hangs on the till, so the dish's scale has to be applied by hand.
        piece.JumpTo(DishSpot + at * DishScale, 0.1f, 1, 0.24f);
        // Notes are fanned out at -20, 3 and 26 degrees and so on, so that those below can still
        // be seen.
        piece.TurnTo(Maths.Euler(0, isNote ? notes * 23 - 20 : Dice.Free.Range(0f, 360f), 0), 0.24f);
        dishCoins.Add((piece, amount));
    }

    void BuildDishTag(Node plate, ShopCatalog catalog)
    {
        // Starts at scale zero and stays unseen until RefreshDish has something to show.
        dishTag = new("DishTag", plate) { LocalPosition = new(0, 0.045f, 0.1f), Scale = default };  // a pointing hand comes from the front
        dishTag.Add(new Billboard { View = till.View });
        dishText = new Node("Text", dishTag).Add(new WorldText
        {
            Font = catalog.Font, Size = 0.34f, Bold = true,
            Align = Align.Center, Wrap = Wrap.None, Box = new(0.3f, 0.05f), Order = 7,
        });
        if (!catalog.Rounded.Alive) return;
        dishBack = WorldPill.AddBack(dishTag, catalog.Rounded, tagPaper, new(0.1f, 0.05f), 0.025f, 6);
        dishBack.Node.LocalPosition = new(0, 0, 0.002f);
    }

    /// <summary>
    /// Shows the tag only once the change is enough. With 325 cents due, 300 on the dish hides it,
    /// 325 shows the sum in green, and 350 shows in red that 25 are too many.
    /// </summary>
    void RefreshDish()
    {
        if (!dishTag.Alive || !dishText.Alive) return;
        // Finished first, because the scale read below decides what happens next and must not be
        // caught halfway.
        dishTag.StopTweens(finish: true);
        if (Tray < 1 || Missing > 0)                                      // what is left stands on the till's screen
        {
            if (dishTag.Scale.X > 0) dishTag.ScaleTo(0, 0.15f).Ease(Ease.InBack);
            return;
        }
        var right = $"<color=#2E8B57>{Money.Format(Tray)}</color>";
        dishText.Text = Missing == 0 ? right : Tr.F("<color=#D9534A>{0} <size=70%>fazla</size></color>", Money.Format(-Missing));
        if (dishBack.Alive)
        {
            dishBack.Size = WorldPill.Fit(new(dishText.Preferred(dishText.Text).X + 0.04f, 0.05f), 0.025f);
            dishBack.Color = Missing == 0 ? tagRight : tagPaper;
        }
        // The tag hangs on the dish, which is scaled by 2, so 0.7 here gives 1.4 on the counter.
        const float full = 1.4f / DishScale;
        // Under half its size the tag counts as hidden and grows in; otherwise it is already up
        // and only gives a short bounce for the new sum.
        if (dishTag.Scale.X < full / 2)
        {
            dishTag.ScaleTo(full, 0.25f).Ease(Ease.OutBack);
            return;
        }
        dishTag.Scale = new(full);
        dishTag.PunchScale(new(0.18f * full), 0.2f, 6, 0.5f);
    }
}
