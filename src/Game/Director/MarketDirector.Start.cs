/*
 * Brings the shop scene up by running a table of named steps from top to bottom, once OnStart has
 * found the injected catalogue. A step's place in the table carries its dependencies: the grid
 * listener is hooked before storeys and units are set, and the price book is made before the
 * features start. Handlers put on the static level event, the wallet and the back key are taken
 * off again in OnDestroyed.
 */
namespace Pennyway;

/// Everything the shop scene needs to stand, in order. Each step is guarded: a broken one must not keep the shop shut.
partial class MarketDirector
{
    /// What happens once when the scene starts.
    static readonly (string Name, Action<MarketDirector> Run)[] StartSteps =
    [
        ("the heads-up display", d => d.InitHud()),
        ("the shop's far end and street front", d => d.Building.BuildEnd()),
        ("follow the layout", d => d.Grid.Changed += d.OnGridChanged),
        ("room for the quick till", d => d.QuickTill.HoldRoom()),
        ("the open storeys", d => d.Grid.SetFloors(d.OpenFloors)),
        ("the units on their cells", d => d.Editing.LoadLayout()),
        ("the main till", d => d.Till = d.MainTill),
        ("the shoppers", d => d.InitSpawner()),
        ("touches", d => d.Touches = d.Camera.Node.Get<StoreInput>()),
        ("the neighbourhood", d => d.Building.FindTown()),
        ("shoppers who leave", d => d.Customers.Left += d.Sales.Left),
        ("storeys", d => d.Camera.FloorChanged += d.OnFloorChanged),
        ("the price book", d => d.Prices = new(d.State, d.Catalog, d.Album, d.Progress)),
        ("the menu's dressing", d => d.Node.Add(new MenuDressing()).Init(d.Camera, d.Catalog, d.Naming)),
        ("every feature", d => d.Features.Start()),
        ("now is the last time seen", d => d.Away.Seen()),
        ("how many shoppers the shop draws", d => d.ApplyDemand()),
        ("experience and levels", d => d.BindProgress()),
        ("every till", d => d.Tills.Wire()),
        ("the wallet", d => { if (d.economy != null) d.economy.Changed += d.OnWalletChanged; }),
        ("the back key", d => d.UI?.AddBackHandler(d.OnBack)),
        ("the morning waits for the level", d => MarketLevel.Started += d.OnDayStarted),
        ("the first view", d => d.Camera.Roam(d.Grid.StartX + 2.4f, instant: true)),
        ("queue and rating", d => d.ShowStartNumbers()),
    ];

    /// <summary>
    /// Returns normally even when steps threw, so OnStart still sets started and OnDestroyed still
    /// does its unhooking.
    /// </summary>
    void RunSteps((string Name, Action<MarketDirector> Run)[] steps)
    {
        foreach (var (name, run) in steps)
        {
            // Nothing is rolled back: a step that throws halfway keeps what it already did. If
            // making the price book throws, Prices is still null when the features start.
            try { run(this); }
            catch (Exception fault) { Device.Log($"[Market] {name}: this step failed and was left out; the shop goes on.", fault); }
        }
    }
}
