namespace Pennyway;

/// The shutter goes up in the morning and the room fills with light; in the evening it comes down.
sealed class ShutterChore(Chores chores, RollerShutter shutter, bool up) : Chore(chores)
{
    const float WayOfScreen = 0.45f, RunsAlone = 0.5f, Dark = 0.8f, Clicks = 12;       // of the screen's height; from this share it goes on by itself
    const float RunSpeed = 3.2f, FallSpeed = 2.6f;                        // of its way a second

    bool held;
    int clicked;

    public override int Id => up ? RoutineIds.ShutterUp : RoutineIds.LockUp;
    public override (Vector3, Vector3, float) View => (new(-1.9f, 1.5f, -3.9f), new(-1.9f, 1.02f, 0.285f), 46);
    public override string Line => up ? "Kepengi yukarı kaldır" : "Kepengi aşağı çek";
    public override (Vector2, Vector2)? Hint => (OnScreen(shutter.Handle), OnScreen(shutter.Handle + new Vector3(0, up ? 1.2f : -1.2f, 0)));

    public override void Press(Vector2 at)
    {
        held = true;
        Sounds.Tap();
    }

    public override void Hold(Vector2 at, Vector2 moved) => Move(Progress + (up ? moved.Y : -moved.Y) / (WayOfScreen * Screen.Height));

    public override void Release(Vector2 at) => held = false;

    public override void Step()
    {
        if (!held && !Won && Progress > 0) Move(Progress + Time.RealDelta * (Progress >= RunsAlone ? RunSpeed : -FallSpeed));      // let go too soon, it slides back: nothing is lost
    }

    void Move(float to)
    {
        if (Won) return;
        Progress = Math.Clamp(to, 0, 1);
        shutter.Set(up ? Progress : 1 - Progress);
        if (Shop.Light is { } light) light.Dim = Dark * (1 - shutter.Open);
        int click = (int)(Progress * Clicks);
        if (click > clicked)
        {
            Sounds.Place(PlaceSound.Can, click);
            Buzz();
        }
        clicked = click;
        if (Progress < 1) return;
        EndIn(0.01f);
        if (up) WaveIn();
        Sounds.Place(PlaceSound.Box, 0);
        Stars(shutter.Handle + new Vector3(0, up ? -0.3f : 0.2f, -0.2f), 5);
    }

    public override void End()
    {
        base.End();
        if (!Won) shutter.Set(up ? 0 : 1);
        if (Shop.Light is { } light) light.Dim = 0;
    }
}
