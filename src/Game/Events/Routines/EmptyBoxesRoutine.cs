/*
 * Runs the folding of a row of three or four open cartons. Press picks a box and hands it to Fold,
 * which either sends the cat out of the last one or closes one flap; the fourth flap schedules
 * Flatten, which squeezes the box and lets it hop onto the stack. When the last box is counted
 * flat, Flatten also sets the end, the closing sounds and the trace going. Trace then hides the
 * loose boxes, and Bundle builds a tied stack at the same spot with the same measures. The arrays
 * boxes and folded share one index.
 */
namespace Pennyway;

/// <summary>The day's empty boxes: every tap closes a flap, after the fourth the box goes flat and hops onto the stack.
/// Tied with string it waits there until the morning, and the cat has found her place.</summary>
sealed class EmptyBoxesRoutine : Routine
{
    public const string Kind = "cartons";                                 // its name in saves

    const int FewUntilLevel = 8;
    const float BoxScale = 0.62f;                                         // of the day's box
    const float BoxSpacing = 0.56f;                                       // metres
    const float RowZ = -1.05f;                                            // metres
    const float RowX = -2.15f;                                            // metres
    const float FoldSeconds = 0.16f;
    const float FlatHeight = 0.08f;                                       // of its height
    const float InBoxWithin = 0.45f;                                      // metres from the last one's middle: she is in it, or leaps

    static readonly Vector3 stackAt = new(-2.88f, 0.02f, -1.5f);
    /// <summary>
    /// FoldBox numbers its flaps 0 front, 1 back, 2 and 3 the short sides. A box's count in folded
    /// is the index of its next flap here.
    /// </summary>
    static readonly int[] flapOrder = [2, 3, 0, 1];                       // the short flaps lie below

    readonly FoldBox[] boxes;
    readonly int[] folded;
    /// <summary>
    /// Goes up when a box begins to flatten, not when it lands; the value before that is the box's
    /// place in the stack.
    /// </summary>
    int flat;
    bool catStays;                                                        // she sits in the last one, or will

    public override int Id => RoutineIds.EmptyBoxes;
    public override (Vector3, Vector3, float) View => Won
        ? (stackAt + new Vector3(0.8f, 0.76f, -1.34f), stackAt + new Vector3(0.24f, 0.25f, 0), 35)
        : (new(-1.75f, 1.3f, -3.05f), new(-1.98f, 0.4f, -0.9f), 38);
    public override string Line => Won ? Thanks : "Koliye dokun: her dokunuş bir kapağı kapatır";
    public override (Vector2, Vector2)? Hint => NextBox() is >= 0 and var next ? TapOn(Top(next)) : null;

    public EmptyBoxesRoutine(Routines routines) : base(routines)
    {
        boxes = new FoldBox[Shop.Progress.Level < FewUntilLevel ? 3 : 4];
        folded = new int[boxes.Length];
        for (int i = 0; i < boxes.Length; i++)
        {
            var node = (boxes[i] = new(Props, Catalog, open: true)).Node;
            // The row is centred on RowX: three boxes stand at -0.56, 0 and 0.56 m from it, four
            // at -0.84, -0.28, 0.28 and 0.84.
            node.Position = new(RowX + (i - (boxes.Length - 1) / 2f) * BoxSpacing, HalfBoxHeight, RowZ + i % 2 * 0.05f);
            node.LocalRotation = Maths.Euler(0, i % 2 == 0 ? 5 : -6, 0);
            // The block is measured from BoxScale and not from the node, whose scale drops to zero
            // just below so that the box can pop up.
            FloorBlocks.Add(node, new(node.Position, BoxScale * FoldBox.Size), wallBehind: false, small: true);
            node.Scale = default;
            node.ScaleTo(BoxScale, 0.28f).Ease(Ease.OutBack).Delay(0.1f + 0.07f * i).Real();
        }
        Sounds.Work.Lift();
        Invite(BesideLast, -Vector3.UnitZ);
        // Stays false without a cat, and Fold tests it before it uses Company. The leap's callback
        // reads the field itself, so it notices when Fold clears it.
        catStays = Company != null;
        Company?.LeapTo(boxes[^1].Node.Position with { Y = 0.13f } + new Vector3(0, 0, 0.09f), box: true, still: () => catStays);
    }

    Vector3 BesideLast => boxes[^1].Node.Position with { Y = 0 } + new Vector3(0.52f, 0, -0.1f);
    static float HalfBoxHeight => (FoldBox.Size.Y / 2 + FoldBox.BoardThickness) * BoxScale;

    Vector3 Top(int i) => boxes[i].Node.Position + new Vector3(0, HalfBoxHeight, 0);

    /// <summary>
    /// Gives -1 once every flap is closed, which also takes away the hint and makes Press do
    /// nothing.
    /// </summary>
    int NextBox() => Array.FindIndex(folded, flaps => flaps < FoldBox.Flaps);

    /// <summary>Closes a flap of the nearest box that still stands; a tap anywhere folds something.</summary>
    public override void Press(Vector2 finger)
    {
        var next = NextBox();
        if (next < 0) return;
        // Starts from the first standing box and changes only to one strictly nearer on the
        // screen, so on a tie the lower index stays.
        for (var i = 0; i < boxes.Length; i++)
            if (folded[i] < FoldBox.Flaps && Away(i) < Away(next)) next = i;
        Fold(next);

        float Away(int i) => Vector2.Distance(finger, OnScreen(Top(i)));
    }

    void Fold(int i)
    {
        var hers = catStays && i == boxes.Length - 1;
        // Her claim ends with the first tap on the last box. If she is within 0.45 m, that tap
        // sends her out and closes no flap; if she is still further off, the flap closes at once.
        if (hers) catStays = false;
        if (hers && Crowd.Apart(Company!.Node.Position, boxes[i].Node.Position) < InBoxWithin)
        {
            Company!.LeapTo(BesideLast, box: false);                      // out she comes, and then it can be folded
            Juice.Squash(boxes[i].Node, 0.08f, 0.3f, new(BoxScale));
            Buzz();
            return;
        }
        boxes[i].Turn(flapOrder[folded[i]++], open: false, FoldSeconds);
        // Three boxes have 12 flaps, so five closed ones give 5 / 12, about 0.42.
        Progress = folded.Sum() / (boxes.Length * (float)FoldBox.Flaps);
        Juice.Squash(boxes[i].Node, 0.05f, 0.18f, new(BoxScale));
        Sounds.Place(PlaceSound.Box, folded[i]);
        Buzz();
        // Waits 0.2 s because the flap needs 0.16 s to close. The count is already full, so taps
        // in between go to other boxes.
        if (folded[i] == FoldBox.Flaps) Tween.After(0.2f, () => Flatten(boxes[i].Node), boxes[i].Node).Real();
    }

    void Flatten(Node box)
    {
        int place = flat++;
        // Finishes what still runs on the box, such as the pop-up from the constructor, so that
        // two tweens don't pull at its scale.
        box.StopTweens(finish: true);
        // Factors of scale, not metres: the height becomes 0.34 * 0.08 * 0.62, about 0.017 m.
        var folds = new Vector3(1.14f * BoxScale, FlatHeight * BoxScale, 1.1f * BoxScale);
        box.ScaleTo(folds, FoldSeconds).Ease(Ease.InQuad).Real().OnDone(() =>
        {
            Sounds.Work.BoxCrush();
            Buzz(HapticType.Medium);
            // Sheets lie 0.03 * 0.62, about 0.019 m apart, a little more than one is high, so they
            // don't sink into each other.
            var onStack = stackAt + new Vector3(0, (0.03f * place + 0.012f) * BoxScale, 0);
            var turned = Maths.Euler(0, place % 2 == 0 ? 7 : -9, 0);
            Juice.HopTo(box, Props, onStack, turned, 0.34f, 0.4f).OnDone(Sounds.Work.Lift);
        });
        // True for the last box while it is still being squeezed, hence the delays below. The end
        // comes later with a cat, as her leap onto the stack starts after 1.5 s.
        if (flat < boxes.Length) return;
        EndIn(Company != null ? 4 : 2.4f);
        Tween.After(1.1f, () =>
        {
            Sounds.Full();
            Stars(stackAt + new Vector3(0, 0.3f, 0), 6);
            LeaveTrace();
        }, Props).Real();
        var top = stackAt + new Vector3(0, StackHeight(boxes.Length) + 0.012f, 0.01f);
        Tween.After(1.5f, () => Company?.LeapTo(top, box: false), Props).Real();
    }

    // String round it ----------------------------------------------------------------------------------------------------------

    static float StackHeight(int sheets) => (0.03f * sheets + 0.008f) * BoxScale;

    protected override void Trace()
    {
        // Stores the number of boxes as text, which is what Bundle parses. Without a node in
        // return the loose boxes stay visible.
        if (Shop.Traces.Leave(Kind, CardKit.Number(boxes.Length)) is not { } bundle) return;
        foreach (var box in boxes) box.Node.Active = false;
        bundle.PunchScale(new(-0.05f, 0.14f, -0.05f), 0.35f, 5, 0.5f).Real();
        Sounds.Work.Snip();
    }

    internal static bool Bundle(ShopDirector shop, Node bundle, string about)
    {
        // A readable number is held between 1 and 6; anything else gives three sheets.
        var sheets = int.TryParse(about, out var many) ? Math.Clamp(many, 1, 6) : 3;
        // The factors 1.14 and 1.1 repeat those in Flatten, so change them together or the bundle
        // will differ in size from the boxes it replaces.
        var bundleWidth = FoldBox.Size.X * 1.14f * BoxScale;
        var bundleDepth = FoldBox.Size.Z * 1.1f * BoxScale;
        var stackHeight = StackHeight(sheets);
        bundle.Position = stackAt - new Vector3(0, stackAt.Y, 0);
        shop.Catalog.Shadow(bundle, new(0, 0.004f, 0), new(bundleWidth * 1.5f, bundleDepth * 1.6f), round: false, 0.9f);
        // The sheet count belongs in the key because the shape depends on it; the other measures
        // are constant.
        Geo.Shared("BoxBundle" + sheets, bundle, default, new(shop.Catalog.Toon), g =>
        {
            for (var i = 0; i < sheets; i++)
            {
                var turn = Maths.Euler(0, i % 2 == 0 ? 3 : -4, 0);
                var at = new Vector3(0, stackHeight * (i + 0.5f) / sheets, 0);
                g.Color(i % 2 == 0 ? "DBB280" : "E3BE90").Box(at, new(bundleWidth, stackHeight / sheets * 0.9f, bundleDepth), 0.004f, turn);
                g.Color("F2B441").Box(at, new(bundleWidth * 1.004f, stackHeight / sheets * 0.3f, bundleDepth * 1.006f), 0, turn);
            }
            g.Smoothed = true;
            // Two thin slabs cross right through the stack and stand out 0.011 m at the sides and
            // 0.005 m on top, so just their rims show, as string.
            g.Color("E8566A").Box(0, stackHeight / 2, 0, 0.014f, stackHeight + 0.01f, bundleDepth + 0.022f, 0.004f);
            g.Box(0, stackHeight / 2, 0, bundleWidth + 0.022f, stackHeight + 0.01f, 0.014f, 0.004f);
            var knot = new Vector3(0, stackHeight + 0.009f, 0);
            g.Ball(knot, new(0.016f, 0.01f, 0.014f), 2);
            foreach (var side in Geo.Sides)
            {
                var (up, tip, back) = (End(0.045f, 0.024f, -0.03f), End(0.085f, 0.012f, -0.012f), End(0.05f, 0.008f, 0.012f));
                g.Bent(0.0055f, 8, 0.0055f, knot, up, tip, back, knot);
                g.Bent(0.0055f, 8, 0.003f, knot, End(0.024f, 0.004f, -0.04f), End(0.045f, 0, -0.085f));

                Vector3 End(float x, float y, float z) => knot + new Vector3(side * x, y, z);
            }
        });
        return true;
    }
}
