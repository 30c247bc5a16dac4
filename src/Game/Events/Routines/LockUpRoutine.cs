/*
 * Strings a SignRoutine and a ShutterRoutine together and passes input, view and hint to whichever
 * is in now. Both get the same outside object, so the onlookers carry over from one to the other.
 * Step drives the current one, swaps when the sign is over, and starts the end once the shutter is
 * won.
 */
namespace Pennyway;

/// <summary>The last thing in the evening: the sign is turned, then the shutter comes down.
/// A neighbour and a child say good night through the glass.</summary>
sealed class LockUpRoutine : Routine
{
    readonly Routines all;
    readonly RollerShutter shutter;
    readonly Onlookers outside;
    Routine now;
    bool turned;

    public override int Id => RoutineIds.LockUp;
    public override bool AtFront => true;
    public override (Vector3, Vector3, float) View => now.View;
    public override string Line => now.Line;
    public override (Vector2, Vector2)? Hint => now.Hint;

    public LockUpRoutine(Routines routines, RollerShutter shutter) : base(routines)
    {
        (all, this.shutter, outside) = (routines, shutter, ShutterRoutine.Outside((at, yaw, child) => Join(at, yaw, child)));
        now = new SignRoutine(routines, outside);
    }

    public override void Press(Vector2 at) => now.Press(at);
    public override void Hold(Vector2 at, Vector2 moved) => now.Hold(at, moved);
    public override void Release(Vector2 at) => now.Release(at);

    public override void Step()
    {
        now.Step();
        Progress = (now.Progress + (turned ? 1 : 0)) / 2;
        // The shutter needs to be won, not over, so it stays in now during the rest.
        if (turned && now.Won && !Won) EndIn(ShutterRoutine.RestSeconds);
        if (turned || !now.Over) return;
        // Ended before the swap, because End reaches just the current routine.
        now.End();
        (now, turned) = (new ShutterRoutine(all, shutter, up: false, outside), true);
    }

    public override void End()
    {
        base.End();
        now.End();
    }
}
