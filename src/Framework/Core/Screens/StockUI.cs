/*
 * Builds the whole stock interface in one pass and returns the UIRoot that UIService later
 * searches for views. Two canvases stand under one node: the lower holds screens and popups, the
 * upper holds the overlay widgets and the input blocker. Which views exist depends on GameConfig,
 * and UIService throws when asked for a view that was not created here or added to the tree by the
 * game.
 */
namespace Tarn;

/// <summary>Puts every stock screen, popup and widget of a game's scene under one canvas.</summary>
public static class StockUI
{
    public static readonly Vector2 Reference = new(1920, 1080);

    const int AboveGame = 10;                                     // a game's own canvas lies between the screens and what flies over all

    public static UIRoot Create(int order = 0)
    {
        var top = new Node("GameUI");
        // With order 0 the stage gets 0 and the upper canvas 10, so a game canvas of order 1 to 9
        // lies between them.
        var (canvas, over) = (Sheet("Stage", top, order), Sheet("Over", top, order + AboveGame));
        var screens = ScreenKit.Box("Screens", canvas.Node).Fill();
        var popups = ScreenKit.Box("Popups", canvas.Node).Fill();
        var overlay = ScreenKit.Box("Overlay", over.Node).Fill();

        var menu = MenuScreen.Create(screens);
        GameplayScreen.Create(screens);
        SettingsPopup.Create(popups);
        LanguagePopup.Create(popups);
        CheatPopup.Create(popups);
        CloudConflictPopup.Create(popups);
        ConfirmPopup.Create(popups);
        // A game without a config asset gets the defaults of GameConfig.
        var config = Assets.Get<GameConfig>(GameConfig.ResourcePath) ?? new();
        if (config.ShowLevelEnd)
        {
            LevelCompleteScreen.Create(screens);
            LevelFailedScreen.Create(screens);
        }
        AddFeatures(menu, popups, config);
        StockWidgets.AddConfetti(overlay);
        StockWidgets.AddCoins(overlay);
        StockWidgets.AddTexts(overlay);
        if (config.PointAtPlay) TutorialHand.Create(overlay);
        StockWidgets.AddToast(overlay);

        // Created after the overlay, so it is the later sibling and covers the widgets too.
        // UIService switches it on and off.
        var blocker = ScreenKit.Box("InputBlocker", over.Node).Fill();
        blocker.Add(new Image { Color = Color.White.With(0), TakesTouches = true });
        return top.Add(new UIRoot
        {
            Canvas = canvas, ScreenLayer = screens, PopupLayer = popups, OverlayLayer = overlay, InputBlocker = blocker,
        });
    }

    // A card and a tile on the menu for each feature that the game has set up; nothing of the others.
    static void AddFeatures(MenuScreen menu, Node popups, GameConfig config)
    {
        var (left, right) = (menu.LeftColumn, menu.RightColumn);
        Tile(left, "DailyButton", config.DailyReward, DailyRewardPopup.Create, ScreenKit.Sun, ScreenIcons.Gift, "daily.button");
        Tile(left, "MissionsButton", config.DailyMissions, DailyMissionsPopup.Create, ScreenKit.Sky, ScreenIcons.List, "missions.title");
        Tile(right, "SpinButton", config.SpinWheel, SpinWheelPopup.Create, ScreenKit.Coral, ScreenIcons.Wheel, "spin.title");
        Tile(right, "ShopButton", config.SkinShop, ShopPopup.Create, ScreenKit.Mint, ScreenIcons.Shirt, "shop.title");
        // These two popups get no menu tile here, so other code has to open them.
        if (config.CoinShop != null) CoinShopPopup.Create(popups);
        if (config.ProgressChest != null) ChestPopup.Create(popups);

        void Tile(Node column, string name, FeatureConfig? feature, Func<Node, UIPopup> popup, Color color, string icon, string caption)
        {
            // A null feature fails the pattern just as OnMenu false does. The popup is created
            // inside the branch, so a feature without a tile has no popup from here either.
            if (feature is { OnMenu: true }) FeatureTile.Create(name, column, feature.Id, popup(popups), color, icon, caption);
        }
    }

    /// <summary>
    /// Both canvases share one reference size, so a length means the same on either.
    /// </summary>
    static Canvas Sheet(string name, Node top, int order)
    {
        var sheet = new RectNode(name, top);
        var canvas = sheet.Add(new Canvas { Order = order, TakesTouches = true, Reference = Reference });
        sheet.Add(new CanvasScalerAdapter());
        return canvas;
    }
}
