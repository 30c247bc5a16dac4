namespace Pennyway;

/// <summary>The framework's own screens and popups, dressed in the game's kit.
/// Here: the screen that lies over a running day, pause at the left, coins at the right.</summary>
public static partial class FrameworkLook
{
    /// <summary>Dresses the screen and gives it a coin pill of its own, made after the title screen's.</summary>
    public static void Adopt(ShopDirector shop, Scope? services, CurrencyDefinition? soft)
    {
        DressToast();
        if (World.First<GameplayScreen>() is not { PauseButton: { } pause } play) return;
        Hide(play.RestartButton?.Node);
        Hide(play.LevelLabel?.Node.Parent);
        DressDisc(pause);
        pause.Node.Get<ButtonFeedback>()?.Resize(ShopHud.HudZoom);
        if (play.Node.Find<CurrencyPill>() != null || CoinPill(soft) is not { } source) return;

        var pill = (RectNode)source.Node.Copy(pause.Node.Parent);
        pill.Name = "CoinPill";
        DressCoins(pill);
        UIBuild.OwnCanvas(pill, clicks: true);
        (pill.AnchorMin, pill.AnchorMax, pill.Pivot, pill.Anchored) = (Vector2.One, Vector2.One, Vector2.One, new(-27, -19));
        services?.Inject(pill);
        OpensPurse(shop, pill);
    }

    // The framework's own messages look like the shop's and keep clear of the title's logo.
    static void DressToast()
    {
        if (World.First<Toast>() is not { } toast || toast.Node.Get<Image>() is not { } back || !UIKit.Skin(back, "toast")) return;
        back.Color = Color.White;
        toast.Rect.Anchored = new(0, -240);
    }

    static CurrencyPill? CoinPill(CurrencyDefinition? soft)
    {
        List<CurrencyPill> pills = [];
        World.Gather(pills);
        return pills.Find(pill => pill.Currency == soft);
    }

    public static void DressDisc(Button? disc)
    {
        if (!disc.Alive || disc.Node.Child("Background")?.Get<Image>() is not { } back || !UIKit.Skin(back, "circle_blue")) return;
        back.Color = Color.White;
        Hide(disc.Node.Child("Shadow"));
    }

    public static void DressCoins(Node pill)
    {
        if (pill.Child("Background")?.Get<Image>() is not { } back || !UIKit.Skin(back, "chip")) return;
        back.Color = Color.White;
        if (pill.Get<CurrencyPill>()?.Icon is { Alive: true } coin) coin.Color = Color.White;
        if (pill.At("AddButton/Background")?.Get<Image>() is { } add && UIKit.Skin(add, "circle_green")) add.Color = Color.White;
    }

    static void OpensPurse(ShopDirector shop, RectNode pill)
    {
        var face = pill.Child("Background")?.Get<Image>() ?? pill.Get<Image>();
        var button = pill.Get<Button>() ?? pill.Add(new Button());
        (button.Target, button.Tinted) = (face, false);
        if (face.Alive) face.TakesTouches = true;
        button.Clicked = () =>
        {
            OpenPurse();
            pill.StopTweens();
            pill.Scale = Vector3.One;
            pill.PunchScale(new(-0.06f), 0.18f, 6, 0.6f).Real().With(pill);
        };
        if (pill.Get<CurrencyPill>() is { AddButton: { Alive: true } add }) add.Clicked = OpenPurse;

        void OpenPurse()
        {
            if (shop.Alive) shop.Book.OpenPurse();
        }
    }

    static void Hide(Node? node)
    {
        if (node.Alive) node.Active = false;
    }
}
