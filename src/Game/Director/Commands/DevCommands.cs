namespace Pennyway;

/// <summary>What a developer does to a running shop: each command puts it into a state.
/// They stand in the framework's list, which F1 opens in a development build.</summary>
public sealed partial class DevCommands(ShopDirector shop) : Feature(shop)
{
    readonly List<CheatCommand> added = [];
    ICheatRegistry? registry;

    public override void Start()
    {
        foreach (var (group, label, run) in all) Add(group, label, () => run(Shop));
        foreach (var (_, make) in Drills.All) Add("Shop: drills", make(Shop).Name, () => Shop.Run(make(Shop).Run()));
    }

    /// <summary>Adds a feature's own command, for what only it can reach. Each leaves with the shop: the list outlives it.</summary>
    public void Add(string group, string label, Action run)
    {
        if ((registry ??= Shop.Optional<ICheatRegistry>())?.Add(group, label, run) is { } command) added.Add(command);
    }

    public override void End()
    {
        foreach (var command in added) registry!.Remove(command);
        added.Clear();
    }

    public override void Step()
    {
        if (DevButton.Development && Keys.Pressed(Key.F1) && Shop.UI is { IsAnyPopupOpen: false } ui) ui.OpenPopup<CheatPopup>();
    }
}
