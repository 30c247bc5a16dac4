/*
 * Lets the player unpack a carton that is built here from walls, four hinged flaps and twelve
 * pieces of tape. Press and Hold feed Cut until `cut` reaches Bits; from then on a Press on the
 * box opens the next flap through Lift. The last flap sends the goods out and sets `endsAt`, and
 * Step sets Done once that time has passed. Line, Hint and Progress follow from `cut` and
 * `opened`.
 */
namespace Pennyway;

/// The day's carton: cut its tape from end to end, open the flaps, and the goods hop into the storeroom.
sealed class CartonChore : Chore
{
    const int Bits = 12, Enough = 10, Flaps = 4, MostShown = 6;
    const float Board = 0.014f, FlapSeconds = 0.34f;

    static readonly Vector3 size = new(0.58f, 0.34f, 0.42f), at = new(-1.95f, 0, -0.66f);

    readonly ProductDefinition goods;
    readonly Node box, cutter;
    readonly Node?[] tape = new Node?[Bits];
    readonly Node[] flaps = new Node[Flaps];
    int cut, opened;
    /// <summary>
    /// `endsAt` is a moment of Time.Real; below zero it means that the last flap isn't open yet.
    /// </summary>
    float endsAt = -1, snipAt;

    public override int Id => RoutineIds.Box;
    public override (Vector3, Vector3, float) View => (at + new Vector3(0, 1.3f, -1.24f), at + new Vector3(0, 0.32f, 0), 35);
    public override string Line => cut < Bits ? "Bandı parmağınla boydan boya kes" : "Kapaklara dokun, aç";
    public override (Vector2, Vector2)? Hint => cut < Bits ? (OnScreen(Bit(0)), OnScreen(Bit(Bits - 1))) : opened < Flaps ? (OnScreen(Top), OnScreen(Top)) : null;

    Vector3 Top => box.Position + new Vector3(0, size.Y / 2 + 0.02f, 0);
    /// <summary>
    /// Counted from the middle of the box: i = 0 gives -0.266 and i = 11 gives +0.266 on a width of
    /// 0.58.
    /// </summary>
    static float BitX(int i) => size.X * ((i + 0.5f) / Bits - 0.5f);
    Vector3 Bit(int i) => Top + new Vector3(BitX(i), 0, 0);

    public CartonChore(Chores chores, ProductDefinition goods) : base(chores)
    {
        this.goods = goods;
        box = Part("RoutineCarton", Props, g =>
        {
            var (w, h, d) = (size.X, size.Y, size.Z);
            // Four walls, two in each round; the top stays open, for the flaps to close.
            foreach (int side in (ReadOnlySpan<int>)[-1, 1])
            {
                g.Color("DBB280").Box(0, 0, side * d / 2, w, h, Board, 0.005f);
                g.Color("CFA16C").Box(side * w / 2, 0, 0, Board, h, d, 0.005f);
            }
            g.Color("A9794C").Box(0, Board - h / 2, 0, w - Board, Board, d - Board);
            // Reaches 0.002 beyond the outer faces of the front and back walls; without that they
            // would hide the stripe.
            g.Color("F2B441").Box(0, -0.3f * h, 0, w + 0.004f, 0.2f * h, d + Board + 0.004f);
        });
        box.Position = at + new Vector3(0, size.Y / 2 + Board, 0);
        Catalog.Shadow(box, new(0, 0.004f - size.Y / 2, 0), new(0.95f, 0.78f), round: false, 0.95f);
        for (int i = 0; i < Flaps; i++) flaps[i] = Flap(i);
        for (int i = 0; i < Bits; i++)
        {
            tape[i] = Part("RoutineTape", box, g => g.Color("FAE6B3").Box(0, 0, 0, size.X / Bits * 1.04f, 0.007f, 0.085f, 0.002f));
            tape[i]!.LocalPosition = new(BitX(i), size.Y / 2 + 0.016f, 0);
        }
        if (goods.Icon is { } picture)
        {
            var label = new Node("Picture", box) { LocalPosition = new(0.1f, 0.045f, -size.Z / 2 - 0.014f) };
            CustomerDirector.Fit(label.Add(new SpriteRenderer { Sprite = picture, Order = 2 }), 0.21f);
        }
        cutter = Part("RoutineCutter", box, g =>
        {
            g.At = Matrix4x4.CreateRotationX(0.62f);
            g.Color("ED7566").Box(0, 0, -0.2f, 0.072f, 0.05f, 0.25f, 0.022f);
            g.Color("FFF2DB").Box(0, 0.027f, -0.17f, 0.04f, 0.012f, 0.1f, 0.005f);
            g.Color("D1DBEB").Box(0, 0, -0.05f, 0.01f, 0.036f, 0.08f);
        });
        cutter.LocalRotation = Maths.Euler(0, -38, 0);
        Rest();
        box.PunchScale(new(0.06f, -0.06f, 0.06f), 0.3f).Real();
        Sounds.Work.Lift();
    }

    /// The long ones lie in front and behind, the short ones left and right below them.
    Node Flap(int i)
    {
        // 0 is the front flap, 1 the back, 2 the left and 3 the right one; Lift reads the numbers
        // the same way.
        bool across = i < 2;
        int side = i % 2 == 0 ? -1 : 1;
        var (w, h, d) = (size.X, size.Y, size.Z);
        var flap = Part("RoutineFlap" + i, box, g =>
        {
            g.Color(across ? "E3BE90" : "DDB585");
            // Built outwards from its hinge: the middle is at 0.245 of the depth and the flap is
            // 0.49 deep, so the two long ones, when shut, leave only a narrow slit between them.
            if (across) g.Box(0, 0, side * d * 0.245f, w * 0.98f, 0.011f, d * 0.49f, 0.004f);
            else g.Box(side * w * 0.12f, 0, 0, w * 0.24f, 0.011f, d * 0.94f, 0.004f);
        });
        // The node sits on the hinge, so turning it swings the flap. The short ones are hinged
        // 0.008 lower, to lie below the long ones.
        flap.LocalPosition = across ? new(0, h / 2, side * d / 2) : new(side * w / 2, h / 2 - 0.008f, 0);
        // At 0 degrees a flap would lie flat outwards; nearly half a turn folds it over the box.
        flap.LocalRotation = across ? Maths.Euler(179 * -side, 0, 0) : Maths.Euler(0, 0, 178 * side);
        return flap;
    }

    Node Part(string key, Node parent, Action<Geo> build) => Geo.Shared(key, parent, g =>
    {
        // Set before `build` runs, so the callers only have to add coloured shapes.
        g.Skin = new(Catalog.Toon);
        build(g);
    });

    void Rest() => cutter.LocalPosition = new(BitX(Math.Min(cut, Bits - 1)), size.Y / 2 + 0.03f, 0);

    public override void Press(Vector2 finger)
    {
        // Only a finger on the box opens a flap, and only in a new press, because Hold does
        // nothing but cut. A press elsewhere goes to Cut, which returns at once when no tape is
        // left.
        if (cut >= Bits && Touches(finger, box.Position, 3)) Lift();
        else Cut(finger);
    }

    public override void Hold(Vector2 finger, Vector2 moved) => Cut(finger);

    /// In any direction: every piece that the finger passes is cut.
    void Cut(Vector2 finger)
    {
        if (cut >= Bits) return;
        for (int i = 0; i < Bits; i++)
            if (tape[i] is { } bit && Touches(finger, Bit(i), 0.7f))
            {
                // Emptied before the piece has shrunk away, so that a finger resting on it doesn't
                // count it again.
                tape[i] = null;
                cut++;
                cutter.LocalPosition = new(BitX(i), size.Y / 2 + 0.03f, 0);
                bit.ScaleTo(new Vector3(1, 1, 0.05f), 0.1f).Real().OnDone(bit.Destroy);
                // Only the sound and the buzz are held back, for 0.13 seconds; the cut itself has
                // been counted.
                if (Time.Real < snipAt) continue;
                snipAt = Time.Real + 0.13f;
                Sounds.Work.Snip();
                Buzz();
            }
        // Comes before Progress is set: TearRest raises `cut` to 12, so Progress goes from 0.45 at
        // nine pieces straight to 0.6 at the tenth.
        if (cut >= Enough) TearRest();
        Progress = 0.6f * cut / Bits;
    }

    void TearRest()
    {
        cut = Bits;
        foreach (var bit in tape) bit?.ScaleTo(new Vector3(1, 1, 0.05f), 0.12f).Real().OnDone(bit.Destroy);
        Array.Clear(tape);
        cutter.ScaleTo(0.01f, 0.2f).Ease(Ease.InBack).Real().OnDone(() => cutter.Active = false);
        Juice.Squash(box, 0.06f);
        Sounds.Bag();
    }

    void Lift()
    {
        if (opened >= Flaps) return;
        int i = opened++;
        int side = i % 2 == 0 ? -1 : 1;
        // Keeps the sign of the shut angle and only makes it smaller, 179 to 62 or 178 to 58, so
        // the flap swings back over its hinge. The long ones, 0 and 1, have to go first because
        // they lie on the short ones.
        flaps[i].TurnTo(i < 2 ? Maths.Euler(62 * -side, 0, 0) : Maths.Euler(0, 0, 58 * side), FlapSeconds).Ease(Ease.OutBack).Real();
        Progress = 0.6f + 0.4f * opened / Flaps;
        Sounds.Work.Lift();
        Buzz();
        if (opened < Flaps) return;
        Sounds.Work.BoxOpen();
        Stars(Top, 5);
        for (int k = 0; k < Math.Min(goods.BoxSize, MostShown); k++)
        {
            // Leaves only the loop: `endsAt` below must still be set, or Step would never set
            // Done.
            if (goods.Spawn(Props) is not { } item) break;
            // Three to a row: k = 5 is in the right column of the second row, at x +0.15 and z
            // +0.08.
            item.Position = box.Position + new Vector3((k % 3 - 1) * 0.15f, -0.1f, (k / 3 - 0.5f) * 0.16f);
            item.MoveTo(item.LocalPosition + new Vector3(0, 0.22f, 0), 0.3f).Ease(Ease.OutBack).Delay(0.1f + 0.05f * k).Real();
            item.JumpTo(item.LocalPosition + new Vector3(1.7f, 0.7f, 0.1f), 0.5f, 1, 0.4f).Delay(0.75f + 0.09f * k).Real();
        }
        endsAt = Time.Real + 1.3f;
    }

    public override void Step()
    {
        if (endsAt > 0 && Time.Real > endsAt) Done = true;
    }
}
