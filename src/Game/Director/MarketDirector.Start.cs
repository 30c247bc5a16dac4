namespace Pennyway;

/// Everything the shop scene needs to stand, in order. A feature gives the body of its step in its own file;
/// a step without one vanishes. Each step is guarded: one broken feature must not keep the shop shut.
partial class MarketDirector
{
    /// What happens once when the scene starts.
    static readonly (string Name, Action<MarketDirector> Run)[] StartSteps =
    [
        ("the heads-up display", d => d.InitHud()),
        ("the shop's far end and street front", d => d.Building.BuildEnd()),
        ("follow the layout", d => d.BindGrid()),
        ("the units on their cells", d => d.Editing.LoadLayout()),
        ("the main till", d => d.InitMainTill()),
        ("the shoppers", d => d.InitSpawner()),
        ("touches, the cat first", d => d.InitTouch()),
        ("the carton pile", d => d.InitPile()),
        ("the neighbourhood", d => d.Building.FindTown()),
        ("shoppers who leave", d => d.BindShopperLeft()),
        ("every feature, in its order", d => d.StartFeatures()),
        ("what shoppers ask about products", d => d.HookProductQuestions()),
        ("the price book", d => d.InitPrices()),
        ("the menu's dressing", d => d.InitMenuDressing()),
        ("new prices on every label", d => d.BindPrices()),
        ("every feature", d => d.Each(static feature => feature.Start())),
        ("now is the last time seen", d => d.Seen()),
        ("decorations", d => d.ApplyDecor()),
        ("how many shoppers the shop draws", d => d.ApplyDemand()),
        ("experience and levels", d => d.BindProgress()),
        ("the camera's nudge", d => d.BindNudge()),
        ("every till", d => d.WireTills()),
        ("what redraws the carton row", d => d.BindTray()),
        ("the back key", d => d.BindBack()),
        ("the morning waits for the level", d => d.BindDayStart()),
        ("the first view", d => d.StartCamera()),
        ("dust in the sun", d => d.InitDust()),
        ("queue and rating", d => d.ShowStartNumbers()),
    ];

    /// The features' own start-ups; world taps are tried in the order that these leave behind.
    static readonly (string Name, Action<MarketDirector> Run)[] FeatureSteps =
    [
        ("floors", d => d.InitFloors()),
    ];

    /// What must be unhooked when the scene goes, because it outlives the scene.
    static readonly (string Name, Action<MarketDirector> Run)[] EndSteps =
    [
        ("EndStock", d => d.EndStockroom()),
    ];

    void StartFeatures() => RunSteps(FeatureSteps);
    partial void InitHud();
    partial void BindGrid();
    partial void InitMainTill();
    partial void InitSpawner();
    partial void InitTouch();
    partial void InitPile();
    partial void BindShopperLeft();
    partial void HookProductQuestions();
    partial void InitPrices();
    partial void BindPrices();
    partial void ApplyDecor();
    partial void BindProgress();
    partial void BindNudge();
    partial void WireTills();
    partial void BindTray();
    partial void BindBack();
    partial void BindDayStart();
    partial void StartCamera();
    partial void InitDust();
    partial void ShowStartNumbers();
    partial void InitFloors();

    partial void EndStock();

    void RunSteps((string Name, Action<MarketDirector> Run)[] steps)
    {
        foreach (var (name, run) in steps)
        {
            try { run(this); }
            catch (Exception fault) { Device.Log($"[Market] {name}: this step failed and was left out; the shop goes on.", fault); }
        }
    }
}
