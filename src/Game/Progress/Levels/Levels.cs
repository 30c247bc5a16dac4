namespace Pennyway;

/// <summary>Keeps new levels until the player looks round, and celebrates them one after the other.</summary>
public sealed class Levels(ShopDirector shop) : Feature(shop)
{
    readonly Queue<(int Level, List<UnitKind> Units)> reached = [];
    (int Level, List<UnitKind> Units)? shown;

    public LevelCard Card => field ??= new(Shop);
    public int Waiting => reached.Count;

    /// <summary>What the next levels bring.</summary>
    public (Sprite? Icon, string Text)? Ahead => LevelUnlocks.Ahead(Progress.Level, Shop);

    /// <summary>What to tell whoever asks about the level: on the first day a full one waits for the evening.</summary>
    public string? About => Progress.LevelWaits ? Tr.Get("Ustalık doldu: bugün dükkân kapanınca artar") : Ahead?.Text;

    public override void Step() => Progress.Hold = Shop.Day.Unhurried;

    public override bool Hint()
    {
        if (!Progress.LevelWaits || !State.Once("levelfull")) return false;
        Hud.Toast(About);
        Hud.Bar.PunchLevel();
        return true;
    }

    public void OnReached(int level, List<UnitKind> units)
    {
        reached.Enqueue((level, units));
        Sounds.Full();
        Hud.Bar.PunchLevel();
    }

    /// <summary>Celebrates the last level once more, because it was not seen.</summary>
    public void CelebrateAgain()
    {
        if (shown is { } unseen) reached.Enqueue(unseen);
        shown = null;
    }

    public override bool OpenWaiting()
    {
        if (reached.Count == 0 || Shop.Mode is not (ShopMode.Idle or ShopMode.Roam)) return false;
        if (Hud.ModalOpen || Hud.Telling || !Shop.Joy.StageFree) return false;
        shown = reached.Dequeue();
        var (level, units) = shown.Value;
        Shop.Joy.Level(level, units, LevelUnlocks.Extras(level, Shop));
        Shop.ShelfView.RedrawTray();
        if (reached.Count == 0 && Ahead != null) Hud.ToastLater(() => Ahead?.Text);
        return true;
    }

    public override IEnumerable<Finding> Check()
    {
        if (!Progress.Hold && Progress.Level < ShopProgress.MaxLevel && Progress.Xp >= Progress.XpToNext)
            yield return $"Level {Progress.Level} has {Progress.Xp} of {Progress.XpToNext} points and doesn't rise";
    }
}
