using static Pennyway.CardKit;

namespace Pennyway;

/// The framework's own screens and popups, dressed in the game's kit. Here: the screen that lies over a running day, pause at the left, coins at the right.
public static partial class FrameworkLook
{
    static readonly Vector2 PauseAt = new(64, -59), CoinsAt = new(-27, -19);
    const float ToastUnderLogo = 240;
    const float CoinSize = 92, CoinOut = -8;                              // it hangs out at the pill's end

    /// Dresses the screen and gives it a coin pill of its own, made after the title screen's.
    public static void Adopt(MarketDirector shop, Scope? services, CurrencyDefinition? soft)
    {
        DressToast();
        if (World.First<GameplayScreen>() is not { } play) return;
        var safe = Below(play.Node, "SafeArea") ?? Below(play.Node, "SafeContent");
        List<RectNode> all = [];
        Nodes(play.Node, all);
        foreach (var node in all)
        {
            if (node.Name is "RestartButton" or "LevelPill") node.Active = false;
            else if (node.Name == "PauseButton") DressPause(node, safe);
        }
        if (play.Node.Find<CurrencyPill>() != null || CoinPill(soft) is not { } source) return;

        var pill = (RectNode)source.Node.Copy(safe ?? play.Node);
        pill.Name = "CoinPill";
        DressCoins(pill);
        UIBuild.OwnCanvas(pill, clicks: true);
        ToCorner(pill, Vector2.One, CoinsAt);
        services?.Inject(pill);
        OpensPurse(shop, pill);
    }

    /// The framework's own messages look like the shop's and keep clear of the title's logo.
    static void DressToast()
    {
        if (World.First<Toast>() is not { } toast || toast.Node.Get<Image>() is not { } back || !UIKit.Skin(back, "toast")) return;
        back.Color = Color.White;
        toast.Rect.Anchored = new(0, -ToastUnderLogo);
    }

    static CurrencyPill? CoinPill(CurrencyDefinition? soft)
    {
        List<CurrencyPill> pills = [];
        World.Gather(pills);
        return pills.Find(pill => pill.Currency == soft);
    }

    static void DressPause(RectNode pause, Node? safe)
    {
        if (safe.Alive && !Within(pause, safe)) pause.Attach(safe);
        if (pause.Child("Background")?.Get<Image>() is not { } back || back.Node.Get<UIGradient>() != null || back.Node.Get<KitOutset>() != null) return;
        back.Color = Palette.Sky;
        (pause.AnchorMin, pause.AnchorMax, pause.Pivot, pause.Anchored) = (new(0, 1), new(0, 1), Middle, PauseAt);
        pause.Scale = new(MarketHud.HudZoom);
        pause.Get<ButtonFeedback>()?.Resize(MarketHud.HudZoom);
        if (UIKit.Skin(back, "circle_blue"))
        {
            back.Color = Color.White;
            Hide(pause.Child("Shadow"));
        }
        else
        {
            UIKit.Gradient(back, 1.16f, 0.88f);
            UIKit.Lift(back, UIKit.Deep(Palette.Sky), 4, 6, 0.25f);
        }
        if (pause.Child("Icon")?.Get<Image>() is { } icon) icon.Color = Color.White;
    }

    public static void DressCoins(Node pill)
    {
        if (pill.Child("Background")?.Get<Image>() is not { } back || !UIKit.Skin(back, "chip")) return;
        back.Color = Color.White;
        if (pill.Get<CurrencyPill>()?.Icon is { Alive: true } coin)
        {
            coin.Color = Color.White;
            UIBuild.Anchor(coin.Rect, new(0, 0.5f), new(CoinOut, 0), new(CoinSize));
            coin.Rect.Pivot = Middle;
            coin.Rect.Anchored = new(CoinOut + CoinSize / 2, 0);
        }
        if (pill.Child("Amount")?.Get<Label>() is { } amount)
        {
            UIKit.Plain(amount);
            (amount.Bold, amount.Color) = (true, Palette.Ink);
            (amount.Rect.OffsetMin, amount.Rect.OffsetMax) = (amount.Rect.OffsetMin with { X = 92 }, amount.Rect.OffsetMax with { X = -18 });
            if (!amount.AutoSize) (amount.MinSize, amount.MaxSize, amount.AutoSize) = (30, amount.Size, true);
        }
        if (pill.At("AddButton/Background")?.Get<Image>() is { } add && UIKit.Skin(add, "circle_green")) add.Color = Color.White;
    }

    static void OpensPurse(MarketDirector shop, RectNode pill)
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

    // Small steps through screens that somebody else built

    static void ToCorner(RectNode rect, Vector2 corner, Vector2 at) => (rect.AnchorMin, rect.AnchorMax, rect.Pivot, rect.Anchored) = (corner, corner, corner, at);

    static void Hide(Node? node)
    {
        if (node.Alive) node.Active = false;
    }

    static bool Within(Node node, Node above)
    {
        for (var at = node.Parent; at != null; at = at.Parent) if (at == above) return true;
        return false;
    }

    static Node? Below(Node node, string name)
    {
        foreach (var child in node.Children)
            if ((child.Name == name ? child : Below(child, name)) is { } found) return found;
        return null;
    }

    static void Nodes(Node node, List<RectNode> into)
    {
        foreach (var child in node.Children)
        {
            if (child is RectNode rect) into.Add(rect);
            Nodes(child, into);
        }
    }
}
