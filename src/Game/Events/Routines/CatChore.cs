/*
 * Turns the length of the player's strokes into a blanket of nine rolls round the cat. Press, Hold
 * and Release pass the finger on to the cat, and Hold adds up the way it went and calls Show for
 * each roll that is due. After the ninth, Tuck lets go of the cat, sends her to sleep and ends the
 * chore. If she walks off before that, Step finishes the blanket without her.
 */
namespace Pennyway;

/// Stroked gently, the cat falls asleep, and a soft blanket grows round her, roll by roll. It stays until the morning.
sealed class CatChore : Chore
{
    const int Rolls = 9;
    const float Evening = 120;                                            // seconds
    const float Need = 1500, Round = 0.172f, Thick = 0.04f, WalkedOff = 0.35f;            // pixels of stroking on a screen of 1080 lines; metres

    const float FirstRoll = 110, RollTurn = 40;                           // degrees

    /// <summary>
    /// Roll 4 stands at 110 + 4 * 40 = 270 degrees, on the side towards the view; 3 and 5 follow
    /// next to it, and 0 and 8 close the ring behind.
    /// </summary>
    static readonly int[] order = [4, 3, 5, 2, 6, 1, 7, 0, 8];            // from the front to both sides

    readonly MarketCat cat;
    readonly Node blanket;
    readonly Vector3 at;
    readonly float ahead;                                                 // 1 when she looks to the right: her face is what one wants to see
    float stroked;
    bool held;
    int shown;

    public override int Id => RoutineIds.Cat;
    public override bool WithCat => true;
    public override (Vector3, Vector3, float) View => (at + new Vector3(0.85f * ahead, 0.56f, -0.74f), at + new Vector3(0.03f * ahead, 0.17f, 0), 34);
    public override string Line => "{cat} uyusun: onu yavaşça okşa";
    public override (Vector2, Vector2)? Hint => Ending ? null : (OnScreen(at + new Vector3(-0.12f, 0.2f, 0)), OnScreen(at + new Vector3(0.12f, 0.2f, 0)));

    public CatChore(Chores chores, Node blanket) : base(chores)
    {
        (this.blanket, cat) = (blanket, Shop.Cat!);
        at = cat.Node.Position;
        ahead = cat.Node.Forward.X < 0 ? -1 : 1;
        cat.StayHome(Evening);
        ClearCounter();
        var bed = at + new Vector3(0.03f, 0, -0.02f);                     // clear of the tea
        // Show finds the rolls by their place among the blanket's children, 0 to 8, and the spread
        // at 9. So the blanket must come without children, and the spread must be added after the
        // rolls.
        for (int i = 0; i < Rolls; i++)
        {
            float turn = (FirstRoll + RollTurn * i) * MathF.PI / 180;
            var roll = Geo.Shared("BlanketRoll", blanket, default, new(Catalog.Toon), g =>
            {
                g.Smoothed = true;
                // Three balls, 13.6 degrees apart along the ring, make one bent roll; its own
                // middle is the origin.
                foreach (float share in (ReadOnlySpan<float>)[-0.34f, 0, 0.34f])
                {
                    var (sin, cos) = MathF.SinCos(share * RollTurn * MathF.PI / 180);
                    g.Color(share == 0 ? "CBB6F4" : "C2ABEF").Ball(new(Round * (cos - 1), 0, Round * sin), new Vector3(Thick, Thick * 0.86f, Thick), 2, 0.16f);
                }
            });
            var (sin, cos) = MathF.SinCos(turn);
            (roll.Position, roll.LocalRotation, roll.Active) = (bed + new Vector3(Round * cos, Thick * 0.6f, Round * sin), Maths.Euler(0, -turn * 180 / MathF.PI, 0), false);
        }
        // Starts at scale zero and grows with each roll, so it never reaches out beyond a ring
        // that is just begun.
        var spread = Geo.Shared("BlanketSpread", blanket, default, new(Catalog.Toon), g =>
        {
            g.Smoothed = true;
            g.Color("FFF2DB").Ball(default, new Vector3(Round, 0.026f, Round), 3);
        });
        (spread.Position, spread.Scale) = (bed, default);
    }

    public override void Press(Vector2 finger)
    {
        if (Ending) return;
        cat.Press(finger);
        if (shown == 0) cat.LieDown(asleep: false);
        held = true;
    }

    public override void Hold(Vector2 finger, Vector2 moved)
    {
        if (Ending) return;
        cat.Hold(finger);
        // Counted as on a screen of 1080 lines: 100 pixels on one of 2160 count as 50, so the
        // stroking is as long on each screen.
        stroked += moved.Length() * 1080 / Screen.Height;
        // A roll is due about every 167 pixels, and a quick stroke may bring several at once. The
        // small addition below keeps rounding from holding one back.
        Progress = Math.Clamp(stroked / Need, 0, 1);
        while (shown < (int)(Rolls * Progress + 0.001f)) Show();
        if (shown == Rolls) Tuck();
    }

    public override void Release(Vector2 finger)
    {
        // Tuck releases the cat while the finger may still be down; when it is lifted later, she
        // must not hear of it twice.
        if (!held) return;
        held = false;
        cat.Release(finger);
    }

    void Show()
    {
        var roll = blanket.Children[order[shown]];
        roll.Active = true;
        roll.Scale = default;
        roll.ScaleTo(1, 0.26f).Ease(Ease.OutBack).Real();
        blanket.Children[Rolls].ScaleTo(new Vector3((shown + 1f) / Rolls, 1, (shown + 1f) / Rolls), 0.26f).Real();
        // `shown` goes up only here, so the lines above still work with the number of this roll, 0
        // for the first.
        Sounds.Place(PlaceSound.Soft, shown++);
        Buzz();
    }

    void Tuck()
    {
        Release(default);
        cat.Petted(1);
        Tween.After(1, () => cat.LieDown(asleep: true), cat.Node).Real();
        Sounds.Animals.Trill();
        Buzz(HapticType.Success);
        WorldFx.Float(Tr.Get("Zzz"), at + new Vector3(0.1f, 0.38f, -0.05f), Color.Hex("9E85DB"), Catalog.Font, 0.8f);
        EndIn(1.5f);
    }

    public override void Step()
    {
        // Measured from where she lay at the start, without height. The missing rolls all come at
        // once, and Tuck then ends the chore as usual.
        if (!Ending && Crowd.Flat(cat.Node.Position - at).Length() > WalkedOff)
        {
            while (shown < Rolls) Show();
            Progress = 1;
            Tuck();
        }
        base.Step();
    }

    public override void End()
    {
        base.End();
        // A chore broken off takes its half-made blanket away; one that came to its ending leaves
        // it lying.
        if (!Ending) blanket.Destroy();
    }
}
