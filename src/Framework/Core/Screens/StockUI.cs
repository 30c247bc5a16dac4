namespace Tarn;

/// Puts every stock screen, popup and widget of a game's scene under one canvas.
public static class StockUI
{
    public static readonly Vector2 Reference = new(1920, 1080);

    public static UIRoot Create(int order = 100)
    {
        var top = new RectNode("GameUI");
        var canvas = top.Add(new Canvas { Order = order, TakesTouches = true, Reference = Reference });
        top.Add(new CanvasScalerAdapter());
        var screens = Stock.Box("Screens", top).Fill();
        var popups = Stock.Box("Popups", top).Fill();
        var overlay = Stock.Box("Overlay", top).Fill();

        MenuScreen.Create(screens);
        GameplayScreen.Create(screens);
        LevelCompleteScreen.Create(screens);
        LevelFailedScreen.Create(screens);
        SettingsPopup.Create(popups);
        LanguagePopup.Create(popups);
        CheatPopup.Create(popups);
        CloudConflictPopup.Create(popups);
        ConfirmPopup.Create(popups);
        StockWidgets.AddConfetti(overlay);
        StockWidgets.AddCoins(overlay);
        StockWidgets.AddTexts(overlay);
        StockWidgets.AddToast(overlay);

        var blocker = Stock.Box("InputBlocker", top).Fill();
        blocker.Add(new Image { Color = Stock.White.With(0), TakesTouches = true });
        return top.Add(new UIRoot { Canvas = canvas, ScreenLayer = screens, PopupLayer = popups, OverlayLayer = overlay, InputBlocker = blocker });
    }
}
