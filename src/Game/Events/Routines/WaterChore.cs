namespace Pennyway;

/// A finger runs over the window garden's thirsty pots, and the can comes to each.
sealed class WaterChore : Chore
{
    readonly int[] thirsty;
    readonly HashSet<int> asked = [];
    readonly Vector3 middle;

    public override int Id => RoutineIds.Garden;
    public override (Vector3, Vector3, float) View => (middle + new Vector3(0.02f, 0.08f, -1.5f), middle + new Vector3(0.02f, -0.03f, 0), 36);
    public override string Line => "Parmağını saksıların üzerinde gezdir";

    public override (Vector2, Vector2)? Hint
    {
        get
        {
            int first = Array.FindIndex(thirsty, pot => !asked.Contains(pot)), last = Array.FindLastIndex(thirsty, pot => !asked.Contains(pot));
            return first < 0 ? null : (OnScreen(Garden.PotTop(thirsty[first])), OnScreen(Garden.PotTop(thirsty[last])));
        }
    }

    Garden Garden => Shop.Garden;

    public WaterChore(Chores chores) : base(chores)
    {
        thirsty = [.. Garden.Thirsty];
        foreach (int pot in thirsty) middle += Garden.PotTop(pot) / thirsty.Length;
    }

    public override void Press(Vector2 at) => Hold(at, default);

    public override void Hold(Vector2 at, Vector2 moved)
    {
        foreach (int pot in thirsty)
        {
            if (asked.Contains(pot) || !Touches(at, Garden.PotTop(pot), 1.1f) && !Touches(at, Garden.PotTop(pot) - new Vector3(0, 0.15f, 0), 1.1f)) continue;
            asked.Add(pot);
            Garden.Water([pot]);
            Sounds.Tap();
            Buzz();
        }
        Progress = 0.9f * asked.Count / thirsty.Length;
    }

    public override void Step()
    {
        if (asked.Count < thirsty.Length || Garden.Pouring) return;
        if (!Ending)
        {
            EndIn(0.4f);
            Garden.Hasten(thirsty);
            Sounds.Sparkle();
        }
        base.Step();
    }
}
