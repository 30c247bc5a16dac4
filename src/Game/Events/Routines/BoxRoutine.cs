/*
 * Runs the unpacking of a box in two stages, kept in `cut` and `opened`, and then a timed ending.
 * Press and Hold cut tape until `cut` reaches TapeBits; only then does Press open flaps, one each.
 * The last flap lets the goods out and calls EndIn, and with Company there, tweens bring her leap,
 * the child and the drawing of the house, part by part. Trace leaves a house among the shop's
 * traces, and End hands that one to CatHouse.
 */
namespace Pennyway;

/// <summary>The day's box: cut its tape from end to end, open the flaps, and the goods hop into the storeroom.
/// The cat moves in, and a child gives her house a door, windows and a garden.</summary>
sealed class BoxRoutine : Routine
{
    public const string Kind = "carton";                                  // its name in saves

    const int TapeBits = 12;
    /// <summary>
    /// With 10 of the 12 pieces cut the rest tears by itself, so one or two that the finger missed
    /// don't hold up the play.
    /// </summary>
    const int RestTearsFrom = 10;
    const int MostShown = 6;
    const float FlapSeconds = 0.34f;
    const float GoodsSeconds = 1.5f;                                      // in which they are seen in the open box

    static readonly Vector3 size = FoldBox.Size;
    static readonly Vector3 at = new(ShopDoor.DoorX, 0, -0.66f);

    readonly ProductDefinition goods;
    readonly int count;
    readonly FoldBox foldBox;
    readonly Node box, cutter;
    readonly Node?[] tape = new Node?[TapeBits];
    int cut, opened;
    float snipAt;
    Friend? child;
    LongBrush? brush;
    Node? house;

    public override int Id => RoutineIds.Box;
    /// <summary>
    /// Changes as soon as MoveIn sets `child`: the view then goes lower and further back.
    /// </summary>
    public override (Vector3, Vector3, float) View => child != null
        ? (at + new Vector3(0.2f, 1.05f, -2.3f), at + new Vector3(0.12f, 0.66f, 0), 39)
        : (at + new Vector3(0.22f, 1.68f, -1.64f), at + new Vector3(-0.03f, 0.36f, 0.02f), 33);
    public override string Line
    {
        get
        {
            if (Won) return Thanks;
            return cut < TapeBits ? "Bandı boydan boya kes" : "Kapaklara dokun, aç";
        }
    }

    public override (Vector2, Vector2)? Hint
    {
        get
        {
            if (cut < TapeBits) return (OnScreen(Bit(0)), OnScreen(Bit(TapeBits - 1)));
            return opened < FoldBox.Flaps ? TapOn(Top) : null;
        }
    }

    Vector3 Top => box.Position + new Vector3(0, size.Y / 2 + 0.02f, 0);
    /// <summary>
    /// The middle of piece i, from the middle of the box: i = 0 gives -0.458 of the width, i = 11
    /// gives +0.458.
    /// </summary>
    static float BitX(int i) => size.X * ((i + 0.5f) / TapeBits - 0.5f);
    Vector3 Bit(int i) => Top + new Vector3(BitX(i), 0, 0);

    public BoxRoutine(Routines routines, ProductDefinition goods, int count) : base(routines)
    {
        (this.goods, this.count) = (goods, count);
        foldBox = new(Props, Catalog, open: false);
        box = foldBox.Node;
        box.Position = at + new Vector3(0, size.Y / 2 + FoldBox.BoardThickness, 0);
        for (int i = 0; i < TapeBits; i++)
        {
            // Each piece is 4 % longer than its share of the width, so neighbours overlap and the
            // tape shows no gaps.
            tape[i] = Part("RoutineTape", box, g => g.Color("FAE6B3").Box(0, 0, 0, size.X / TapeBits * 1.04f, 0.007f, 0.085f, 0.002f));
            tape[i]!.LocalPosition = new(BitX(i), size.Y / 2 + 0.016f, 0);
        }
        if (goods.Icon is { } picture)
        {
            var label = new Node("Picture", box) { LocalPosition = new(0.1f, 0.045f, -size.Z / 2 - 0.014f) };
            SignKit.Fit(label.Add(new SpriteRenderer { Sprite = picture, Order = 2 }), 0.21f);
        }
        cutter = Part("RoutineCutter", box, g =>
        {
            g.At = Matrix4x4.CreateRotationX(0.62f);
            g.Color("ED7566").Box(0, 0, -0.2f, 0.072f, 0.05f, 0.25f, 0.022f);
            g.Color("FFF2DB").Box(0, 0.027f, -0.17f, 0.04f, 0.012f, 0.1f, 0.005f);
            g.Color("D1DBEB").Box(0, 0, -0.05f, 0.01f, 0.036f, 0.08f);
        });
        cutter.LocalRotation = Maths.Euler(0, -38, 0);
        RestCutter();
        Invite(at + new Vector3(-0.72f, 0, -0.04f), new(0.45f, 0, -1));
        box.PunchScale(new(0.06f, -0.06f, 0.06f), 0.3f).Real();
        Sounds.Work.Lift();
    }

    void RestCutter() => cutter.LocalPosition = new(BitX(Math.Min(cut, TapeBits - 1)), size.Y / 2 + 0.03f, 0);

    public override void Press(Vector2 finger)
    {
        // Opening a flap takes a new press: Hold only cuts, so the finger that cuts the last piece
        // can't open a flap by staying down.
        if (cut >= TapeBits && Touches(finger, box.Position, 3)) Lift();
        else Cut(finger);
    }

    public override void Hold(Vector2 finger, Vector2 moved) => Cut(finger);

    // In any direction: every piece that the finger passes is cut.
    void Cut(Vector2 finger)
    {
        if (cut >= TapeBits) return;
        // One call may cut several pieces, in whatever order they are met; `cut` says how many are
        // gone, not which.
        for (int i = 0; i < TapeBits; i++)
            if (tape[i] is { } bit && Touches(finger, Bit(i), 0.7f))
            {
                // Emptied at once, while the piece is still shrinking: so it counts only once, and
                // TearRest doesn't shrink it again.
                tape[i] = null;
                cut++;
                cutter.LocalPosition = new(BitX(i), size.Y / 2 + 0.03f, 0);
                bit.ScaleTo(new Vector3(1, 1, 0.05f), 0.1f).Real().OnDone(bit.Destroy);
                Company?.Notice(cutter.Position, 3, quietly: true);
                // Skips only the sound and the buzz, which come at most once in 0.13 seconds; the
                // piece is cut already.
                if (Time.Real < snipAt) continue;
                snipAt = Time.Real + 0.13f;
                Sounds.Work.Snip();
                Buzz();
            }
        if (cut >= RestTearsFrom) TearRest();
        // The tape is worth 0.6 of the whole: 5 pieces give 0.25. After TearRest `cut` is 12,
        // which gives the full 0.6.
        Progress = 0.6f * cut / TapeBits;
    }

    void TearRest()
    {
        cut = TapeBits;
        // Slots that Cut has emptied are null and skipped; at 10 cut, two pieces are left to tear.
        foreach (var bit in tape) bit?.ScaleTo(new Vector3(1, 1, 0.05f), 0.12f).Real().OnDone(bit.Destroy);
        Array.Clear(tape);
        cutter.ScaleTo(0.01f, 0.2f).Ease(Ease.InBack).Real().OnDone(() => cutter.Active = false);
        Juice.Squash(box, 0.06f);
        Sounds.Bag();
    }

    void Lift()
    {
        // Presses go on arriving after the last flap; without this they would turn a flap past the
        // last and start the ending again.
        if (Won || opened >= FoldBox.Flaps) return;
        // Turn gets the number before the increase, 0 for the first flap, while Progress below
        // already counts this flap as open.
        foldBox.Turn(opened++, open: true, FlapSeconds);
        Progress = 0.6f + 0.4f * opened / FoldBox.Flaps;
        Sounds.Work.Lift();
        Buzz();
        if (opened < FoldBox.Flaps) return;
        Sounds.Work.BoxOpen();
        Stars(Top, 5);
        GoodsHopOut();
        // 9.15 seconds with Company, 2.05 without. The tweens below fall at 2.05, 2.2 and 3.25
        // seconds, which leaves 5.9 for all that MoveIn sets going; if that takes longer, this has
        // to grow with it.
        EndIn(GoodsSeconds + (Company != null ? 7.65f : 0.55f));
        if (Company == null) return;
        Tween.After(GoodsSeconds + 0.55f, () => foldBox.Tuck(), box).Real(); // once the goods are out, and before she leaps in
        Tween.After(GoodsSeconds + 0.7f, () => Company.LeapTo(InBox(box.Position), box: true), Props).Real();
        Tween.After(GoodsSeconds + 1.75f, MoveIn, Props).Real();
    }

    void GoodsHopOut()
    {
        for (var i = 0; i < Math.Min(count, MostShown); i++)
        {
            if (goods.Spawn(Props) is not { } item) return;
            // Rows of three: i = 4 is in the middle column of the second row, so x is 0 and z is
            // +0.08 from the box's middle.
            item.Position = box.Position + new Vector3((i % 3 - 1) * 0.15f, -0.1f, (i / 3 - 0.5f) * 0.16f);
            // The sixth starts to rise after 0.35 seconds and is up at 0.65, well before the first
            // one leaves the box at 1.5.
            item.MoveTo(item.LocalPosition + new Vector3(0, 0.22f, 0), 0.3f).Ease(Ease.OutBack).Delay(0.1f + 0.05f * i).Real();
            item.JumpTo(item.LocalPosition + new Vector3(1.7f, 0.7f, 0.1f), 0.5f, 1, 0.4f)
                .Delay(GoodsSeconds + 0.09f * i).Real().OnDone(() => item.Active = false);
        }
    }

    static Vector3 InBox(Vector3 middle) => new(middle.X, 0.16f, middle.Z + 0.05f);

    // A house of her own -----------------------------------------------------------------------------------------------------

    const float PartSeconds = 0.42f;                                      // seconds for each part
    const int HouseDays = 6;                                              // days more: nobody throws a house away overnight

    const float BrushArrivesAfter = 0.14f;                                // seconds
    static readonly Vector3 holdsBrush = new(0.26f, 0.16f, -0.2f);        // from the box's middle

    // A child comes with a long brush.
    void MoveIn()
    {
        child = Join(at + new Vector3(1.05f, 0, -0.3f), 222);
        child.StepUp(new(-0.56f, 0, -0.1f));                              // before the open flap, not behind it
        (child.Looks, child.Bows) = (box.Position + new Vector3(0.1f, 0.1f, -1.2f), 8);
        if (box.Child("Picture") is { } label) label.ScaleTo(0, 0.2f).Delay(0.4f).Real();
        for (var part = 0; part < CatHouse.Parts; part++)
        {
            // A copy for each round: the lambdas would share the loop's variable and find it at
            // CatHouse.Parts, past the last part.
            var which = part;
            Tween.After(0.7f + PartSeconds * part, () => Draw(which), Props).Real();
        }
        // This is 0.62 seconds after the last part is begun, when its 0.14 seconds of waiting and
        // 0.26 of growing are over.
        Tween.After(0.9f + PartSeconds * CatHouse.Parts, OnFinished, Props).Real();
    }

    void Draw(int part)
    {
        var at = box.Position + CatHouse.Middle(part);
        // The first part gives the child the brush; the later ones only send it to another place.
        brush ??= LongBrush.Give(child!, Catalog, at);
        brush.At = at;
        // The hand makes only 0.3 of the way to each part, and the long brush covers the rest.
        child!.RightHandGoal = box.Position + holdsBrush + 0.3f * CatHouse.Middle(part);
        child.Laugh(0.5f, eyesShut: false);
        var art = CatHouse.Draw(Catalog, box, part);
        art.Scale = new(0.01f);
        art.ScaleTo(1, 0.26f).Ease(Ease.OutBack).Delay(BrushArrivesAfter).Real();
        Sounds.Work.Squeak();
        Buzz(HapticType.Selection);
        Company?.Notice(child.Head, 1, quietly: true);
    }

    void OnFinished()
    {
        (child!.RightHandGoal, child.Bows) = (null, 0);
        brush?.PutAway();
        child.Laugh(2.2f);
        child.Do(Walker.ClapState);
        WorldFx.Hearts(Top + new Vector3(0, 0.25f, 0), Catalog.Heart, 3, unscaled: true);
    }

    protected override void Trace()
    {
        // Without Company no child came and no house was drawn, so none is left. Left on day 10,
        // it lasts through day 16, and Leave drops the row of an earlier house first.
        if (Company != null) house = Shop.Traces.Leave(Kind, extraDays: HouseDays);
    }

    public override void End()
    {
        base.End();
        if (house.Alive) CatHouse.MoveIn(Shop, house);
    }
}
