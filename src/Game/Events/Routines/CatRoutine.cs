namespace Pennyway;

/// Stroked gently, the cat falls asleep, and a soft bed grows round her. It stays until the morning.
sealed class CatRoutine : Routine
{
    const int Steps = 9;
    const float Bed = 1.05f;                                              // its size when it is whole

    /// Curled up, her chin on the rim and her face to the room.
    public static readonly CatPose InBed = CatPose.Sleep with
    {
        Drop = 0.118f, Neck = 36, Head = -50, HeadRoll = 16, ReachF = 0.3f, ReachB = 0.3f, TailLift = 0, TailWrap = 62,
    };

    const float Need = 1500;                                              // pixels of stroking on a screen of 1080 lines
    const float Faces = 225;                                              // degrees: the player, and whoever comes for tea
    const float FromRim = 0.055f;                                         // metres that she lies before the bed's middle
    static readonly Vector3 place = new(0.885f, 0.896f, 0.2f);            // of the bed in the till's own frame, clear of the tea

    readonly MarketCat cat;
    readonly Node bed;
    readonly Vector3 at;
    float stroked;
    bool held;
    int shown;

    public override int Id => RoutineIds.Cat;
    public override bool WithCat => true;
    public override (Vector3, Vector3, float) View =>
        (at + new Vector3(-0.45f, 0.56f, -0.9f), at + new Vector3(-0.03f, 0.18f, 0), 34);
    public override string Line => Won ? Thanks : "{cat} uyusun: onu yavaşça okşa";
    public override (Vector2, Vector2)? Hint => Won ? null : (OnFur(-0.12f), OnFur(0.12f));
    Vector2 OnFur(float x) => OnScreen(at + new Vector3(x, 0.2f, 0));

    public CatRoutine(Routines routines, Node bed) : base(routines)
    {
        (this.bed, cat) = (bed, Shop.Cat!);
        var till = Shop.MainTill.Node;
        at = Vector3.Transform(place, till.ToWorld);
        var facing = till.Rotation * Maths.Euler(0, Faces, 0);
        cat.Attend(at + Vector3.Transform(new(0, 0, FromRim), facing), facing);
        ClearCounter();
        Geo.Shared("CatBed", bed, default, new(Catalog.Toon), g =>
        {
            g.Smoothed = true;
            g.Color("BFA8EE").Lathe(default,
                [0.176f, 0, 0.188f, 0.01f, 0.194f, 0.026f, 0.192f, 0.042f, 0.182f, 0.055f, 0.166f, 0.058f, 0.152f, 0.05f, 0.146f, 0.034f], 32);
            g.Color("FFF2DB").Lathe(default, [0.146f, 0.034f, 0.132f, 0.03f, 0, 0.034f], 32);
        });
        Catalog.Shadow(bed, new(0, 0.001f, 0), new(0.47f, 0.47f), true, 1);
        (bed.Position, bed.Scale) = (at, default);
    }

    public override void Press(Vector2 finger)
    {
        if (Won) return;
        cat.Press(finger);
        if (shown == 0) cat.LieDown(asleep: false);
        held = true;
    }

    public override void Hold(Vector2 finger, Vector2 moved)
    {
        if (Won) return;
        cat.Hold(finger);
        stroked += moved.Length() * 1080 / Screen.Height;
        Progress = Math.Clamp(stroked / Need, 0, 1);
        while (shown < (int)(Steps * Progress + 0.001f)) Show();
        if (shown == Steps) Tuck();
    }

    public override void Release(Vector2 finger)
    {
        if (!held) return;
        held = false;
        cat.Release(finger);
    }

    /// The bed fluffs up round her.
    void Show()
    {
        float part = ++shown / (float)Steps;
        bed.StopTweens();
        var wide = Bed * (0.75f + 0.25f * part);
        bed.ScaleTo(new Vector3(wide, 0.5f + 0.7f * part, wide), 0.26f).Ease(Ease.OutBack).Real();
        if (shown == Steps / 2) cat.Rig?.Set(InBed);
        Sounds.Place(PlaceSound.Soft, shown);
        Buzz();
    }

    void Tuck()
    {
        Release(default);
        cat.Petted(1);
        Tween.After(1, () =>
        {
            cat.LieDown(asleep: true);
            cat.Rig?.Set(InBed);
        }, cat.Node).Real();
        Sounds.Animals.Trill();
        Buzz(HapticType.Success);
        WorldFx.Float(Tr.Get("Zzz"), at + new Vector3(0.1f, 0.38f, -0.05f), Color.Hex("9E85DB"), Catalog.Font, 0.8f);
        EndIn(1.5f);
    }

    public override void End()
    {
        base.End();
        if (!Won)
        {
            cat.ComeIn();
            bed.Destroy();
        }
        else if (Shop.MainTill.Node.Child(Names.TillSign) is { } sign) sign.Active = false;      // the bed lies in its place
    }
}
