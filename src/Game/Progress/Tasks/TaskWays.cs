namespace Pennyway;

/// <summary>The ways to where today's tasks are done by hand; whoever stands there already is shown what is meant.</summary>
public sealed class TaskWays(ShopDirector shop)
{
    const float ShownSeconds = 6;
    const float RideSeconds = 1.1f;                                       // seconds; no way to the garden takes longer

    static readonly Vector3 overCat = new(0, 0.35f, 0);

    /// <summary>The way to where a task is done; null: there is nothing of it to do just now.</summary>
    public Action? To(string task) => task switch
    {
        Deeds.PetCat when CatTop() != null => () => ToCat(task),
        Deeds.WaterPots when DryPot() != null => () => Lead(Tr.Get("Raftaki saksıları sula"), DryPot),
        // The garden is a row of pots on the wall: whoever looks for a garden doesn't see it.
        Deeds.Harvest when RipePot() != null => () => Lead(Tr.Get("Raftaki olgun saksıları topla"), RipePot),
        Deeds.WipeSpill when shop.Spills.Field.Spills is [var spill, ..] => () => shop.Spills.LookAt(spill),
        Deeds.DoActivity when Upstairs is { } spot => () => shop.Camera.Show(spot),
        Deeds.DoRoutine when FirstRoutine is { } routine => () => shop.Routines.Begin(routine),
        Deeds.PackByHand when shop.Phone is { Working: true, Order: not null } => shop.Phone.Open,
        Deeds.ScanRun when shop.Day.Trading && shop.MainTill.Line.Waiting > 0 => shop.TillView.Enter,
        _ => null,
    };

    // In the task's own words.
    void ToCat(string task)
    {
        if (shop.Quests.Asking(task) is { } asked) Lead(Quests.TaskLine(asked), CatTop);
    }

    Vector3? CatTop() => shop.Cat is { Alive: true, Node.Active: true } cat ? cat.Node.Position + overCat : null;
    Vector3? DryPot() => shop.Garden.Thirsty.Any() ? shop.Garden.PotTop(shop.Garden.Thirsty.First()) : null;
    Vector3? RipePot() => shop.Garden.Ripe > 0 ? shop.Garden.PotTop(shop.Garden.FirstRipe) : null;
    Vector3? Upstairs => Enumerable.Range(1, ShopFloors.Count - 1).SelectMany(shop.Activities.DoableOn).FirstOrDefault()?.Spot;

    // Whoever flips the sign opens the shop, and shelves may still be bare. The evening has chores, too.
    int? FirstRoutine => shop.Routines.Offered.Where(static id => id != RoutineIds.Sign).Cast<int?>().FirstOrDefault();

    void Lead(string words, Func<Vector3?> place)
    {
        if (place() is not { } at) return;
        shop.Camera.Show(at);
        shop.Later(Seen(at) == null ? RideSeconds : 0, () =>
        {
            if (place() != null) shop.Hud.ShowHint(words, () => Seen(place()), ShownSeconds, 10);
        });
    }

    Vector2? Seen(Vector3? place)
    {
        if (shop is not { ViewFloor: 0, Camera: { Busy: false, FloorMoving: false } } || place is not { } there) return null;
        return shop.ScreenPoint(there) is { } at && !shop.Hud.Covers(at) ? at : null;
    }
}
