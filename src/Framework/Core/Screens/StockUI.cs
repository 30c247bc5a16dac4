namespace Tarn;

/// Puts every stock screen, popup and widget of a game's scene under one canvas.
public static class StockUI
{
    public static readonly Vector2 Reference = new(1920, 1080);

    const int AboveGame = 10;                                     // a game's own canvas lies between the screens and what flies over everything

    public static UIRoot Create(int order = 0)
    {
        var top = new Node("GameUI");
        var (canvas, over) = (Sheet("Stage", top, order), Sheet("Over", top, order + AboveGame));
        var screens = Stock.Box("Screens", canvas.Node).Fill();
        var popups = Stock.Box("Popups", canvas.Node).Fill();
        var overlay = Stock.Box("Overlay", over.Node).Fill();

        var menu = MenuScreen.Create(screens);
        GameplayScreen.Create(screens);
        LevelCompleteScreen.Create(screens);
        LevelFailedScreen.Create(screens);
        SettingsPopup.Create(popups);
        LanguagePopup.Create(popups);
        CheatPopup.Create(popups);
        CloudConflictPopup.Create(popups);
        ConfirmPopup.Create(popups);
        AddFeatures(menu, popups);
        ChestPopup.Create(popups);
        StockWidgets.AddConfetti(overlay);
        StockWidgets.AddCoins(overlay);
        StockWidgets.AddTexts(overlay);
        TutorialHand.Create(overlay);
        StockWidgets.AddToast(overlay);

        var blocker = Stock.Box("InputBlocker", over.Node).Fill();
        blocker.Add(new Image { Color = Stock.White.With(0), TakesTouches = true });
        return top.Add(new UIRoot { Canvas = canvas, ScreenLayer = screens, PopupLayer = popups, OverlayLayer = overlay, InputBlocker = blocker });
    }

    /// A tile on the menu for each feature; those that a game leaves out hide themselves.
    static void AddFeatures(MenuScreen menu, Node popups)
    {
        FeatureTile.Create("DailyButton", menu.LeftColumn, "daily_reward", DailyRewardPopup.Create(popups), Stock.Sun, StockIcons.Gift, "daily.title");
        FeatureTile.Create("MissionsButton", menu.LeftColumn, "daily_missions", DailyMissionsPopup.Create(popups), Stock.Sky, StockIcons.List, "missions.title");
        FeatureTile.Create("SpinButton", menu.RightColumn, "spin_wheel", SpinWheelPopup.Create(popups), Stock.Coral, StockIcons.Wheel, "spin.title");
        FeatureTile.Create("ShopButton", menu.RightColumn, "skin_shop", ShopPopup.Create(popups), Stock.Mint, StockIcons.Shirt, "shop.title");
        CoinShopPopup.Create(popups);
    }

    static Canvas Sheet(string name, Node top, int order)
    {
        var sheet = new RectNode(name, top);
        var canvas = sheet.Add(new Canvas { Order = order, TakesTouches = true, Reference = Reference });
        sheet.Add(new CanvasScalerAdapter());
        return canvas;
    }
}
