/*
 * Lets the player stroke the cat to sleep: finger movement adds up to Progress, and Progress
 * brings on nine steps in which the bed grows to full size. The constructor calls her to the bed,
 * and touches do nothing until Step has seen her in it. Hold does the counting and calls Show for
 * each step due; the ninth leads to Tuck. End sends her home and removes the bed only if the job
 * wasn't won.
 */
namespace Pennyway;

/// <summary>The routine of stroking the cat to sleep, while a soft bed grows round her. It stays until the morning.</summary>
sealed class CatRoutine : Routine
{
    const int TuckSteps = 9;
    const float PixelsToSleep = 1500;                                     // pixels of stroking on a screen of 1080 lines

    readonly ShopCat cat;
    readonly Node bed;
    readonly Vector3 at;
    float stroked;
    bool held, there;
    int shown;

    public override int Id => RoutineIds.Cat;
    public override bool WithCat => true;
    public override (Vector3, Vector3, float) View =>
        (at + new Vector3(-0.45f, 0.56f, -0.9f), at + new Vector3(-0.03f, 0.21f, 0), 38);
    public override string Line => Won ? Thanks : "{cat} uyusun: onu yavaşça okşa";
    public override (Vector2, Vector2)? Hint => Won || !there ? null : (OnFur(-0.12f), OnFur(0.12f));
    Vector2 OnFur(float x) => OnScreen(at + new Vector3(x, 0.2f, 0));

    public CatRoutine(Routines routines, Node bed) : base(routines)
    {
        (this.bed, cat, at) = (bed, Shop.Cat!, bed.Position);
        CatBed.Call(cat, bed);
        ClearCounter();
        bed.Scale = default;
    }

    /// <summary>Waits for her to be in bed: she may have been far away.</summary>
    public override void Step() => there |= CatBed.Holds(cat, bed);

    public override void Press(Vector2 finger)
    {
        if (Won || !there) return;
        cat.Press(finger);
        // Before the first step only, so that a later press leaves the sleeping pose that Show
        // sets at step four.
        if (shown == 0) cat.LieDown(asleep: false);
        held = true;
    }

    public override void Hold(Vector2 finger, Vector2 moved)
    {
        if (Won || !there) return;
        // Press ignores a finger that lands before she is in bed; the same finger counts from here
        // once she is.
        if (!held) Press(finger);
        cat.Hold(finger);
        // On a screen 2160 lines high, 200 pixels count as 100.
        stroked += moved.Length() * 1080 / Screen.Height;
        Progress = Math.Clamp(stroked / PixelsToSleep, 0, 1);
        while (shown < (int)(TuckSteps * Progress + 0.001f)) Show();
        if (shown == TuckSteps) Tuck();
    }

    public override void Release(Vector2 finger)
    {
        if (!held) return;
        held = false;
        cat.Release(finger);
    }

    // The bed fluffs up round her.
    void Show()
    {
        // Runs from 1/9 to 1, so the bed grows from about 78% of its width and 47% of its height.
        float part = ++shown / (float)TuckSteps;
        bed.StopTweens();
        var (wide, high) = (CatBed.BedWidth * (0.75f + 0.25f * part), CatBed.BedHeight * (0.4f + 0.6f * part));
        bed.ScaleTo(new Vector3(wide, high, wide), 0.26f).Ease(Ease.OutBack).Real();
        if (shown == TuckSteps / 2) cat.Rig?.Set(CatBed.Asleep);
        Sounds.Place(PlaceSound.Soft, shown);
        Buzz();
    }

    void Tuck()
    {
        // Lets go for the finger that is still down; its own release then finds held false and is
        // ignored.
        Release(default);
        cat.OnPetted(1);
        Tween.After(1, () =>
        {
            cat.LieDown(asleep: true);
            cat.Rig?.Set(CatBed.Asleep);
        }, cat.Node).Real();
        Sounds.Animals.Trill();
        Buzz(HapticType.Success);
        WorldFx.Float(Tr.Get("Zzz"), at + new Vector3(0.1f, 0.1f, -0.05f), Color.Hex("9E85DB"), Catalog.Font, 0.8f);
        EndIn(1.5f);
    }

    public override void End()
    {
        base.End();
        if (Won) return;
        cat.WalkHome();
        bed.Destroy();
    }
}
