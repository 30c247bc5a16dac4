/*
 * Strings two chores together, first the SignChore, then the ShutterChore, and passes input, view
 * and text to whichever is in now. Step swaps them when the first is over and ends the whole when
 * the second is.
 */
namespace Pennyway;

/// The last thing in the evening: the sign is turned, then the shutter comes down.
sealed class LockUpChore(Chores chores, RollerShutter shutter) : Chore(chores)
{
    readonly Chores all = chores;
    Chore now = new SignChore(chores, morning: false);
    bool turned;

    public override int Id => RoutineIds.LockUp;
    public override (Vector3, Vector3, float) View => now.View;
    public override string Line => now.Line;
    public override (Vector2, Vector2)? Hint => now.Hint;

    public override void Press(Vector2 at) => now.Press(at);
    public override void Hold(Vector2 at, Vector2 moved) => now.Hold(at, moved);
    public override void Release(Vector2 at) => now.Release(at);

    public override void Step()
    {
        now.Step();
        // Each half counts 0.5: a shutter half done gives (0.5 + 1) / 2 = 0.75.
        Progress = (now.Progress + (turned ? 1 : 0)) / 2;
        if (!now.Over || Won) return;
        if (turned)
        {
            EndIn(0.01f);
            return;
        }
        // Must come before the swap, as End reaches just the current chore.
        now.End();
        (now, turned) = (new ShutterChore(all, shutter, up: false), true);
    }

    public override void End()
    {
        base.End();
        now.End();
    }
}
