using static Pennyway.CardKit;

namespace Pennyway;

/// Dresses the menu's own buttons, once.
partial class MenuDressing
{
    const float GearSize = 96, SideGap = 36, ColumnTop = 154, RightTop = 270, ColumnSide = 115;

    static readonly Vector2 GearAt = new(ColumnSide, -74), CoinsAt = new(-40, -30), DevAt = new(-40, -170);

    bool dressed;

    void Dress()
    {
        PopLogo();
        if (!dressed)
        {
            dressed = true;
            DressScreen();
            FrameworkLook.AdoptPopups();
        }
        List<Button> buttons = [];
        World.Gather(buttons);
        foreach (var button in buttons) if (button.Node.Name == "DevButton") Hang(button.Rect, Vector2.One, Vector2.One, DevAt);
    }

    void DressScreen()
    {
        var menu = Menu!;
        HideFeatures(menu.LeftColumn);
        HideFeatures(menu.RightColumn);
        if (UIKit.Kit == null) return;
        var content = menu.Node.At("SafeArea/Content") ?? menu.Node;
        if (content.Child("SettingsButton") is RectNode gear) DressGear(gear);
        if (content.Child("CoinPill") is RectNode coins)
        {
            FrameworkLook.DressCoins(coins);
            Hang(coins, Vector2.One, Vector2.One, CoinsAt);
        }
        DressColumn(menu.LeftColumn, new(ColumnSide, -ColumnTop));
        DressColumn(menu.RightColumn, new(-ColumnSide, -RightTop));
        if (content.Child("PlayButton")?.Get<Button>() is { } play) DressPlay(play);
        if (content.Child("LevelPill")?.Get<Image>() is { } day) DressDay(day);
    }

    /// The shop has tasks of its own, and the wheel comes with its mail.
    static bool HiddenFeature(string name) => name is "MissionsButton" or "SpinButton";

    static void HideFeatures(Node column)
    {
        foreach (var child in column.Children) if (child.Active && HiddenFeature(child.Name)) child.Active = false;
    }

    static void DressGear(RectNode gear)
    {
        if (gear.Child("Background")?.Get<Image>() is not { } back || !UIKit.Skin(back, "circle_blue")) return;
        back.Color = Color.White;
        Hang(gear, TopLeft, Middle, GearAt);
        float inset = MathF.Max(0, (gear.Area.Width - GearSize) / 2);
        UIBuild.Stretch(back.Rect, inset, inset, inset, inset);
        var touch = gear.Get<Image>() ?? gear.Add(new Image());
        (touch.Color, touch.TakesTouches) = (Color.White.With(0), true);        // the whole corner can be tapped
        if (gear.Child("Shadow") is { } shadow) shadow.Active = false;
        if (gear.Child("Icon")?.Get<Image>() is not { } icon) return;
        icon.Color = Color.White;
        UIBuild.Anchor(icon.Rect, Middle, new(0, 2), new(48));
    }

    void DressColumn(RectNode column, Vector2 position)
    {
        column.Anchored = position;
        if (column.Get<StackLayout>() is { } stack) stack.Spacing = new(SideGap);
        foreach (var child in column.Children)
        {
            if (child is not RectNode holder) continue;
            if (HiddenFeature(holder.Name)) holder.Active = false;
            else DressFeature(holder);
        }
    }

    static void DressPlay(Button play)
    {
        if (UIBuild.Candy(play, Palette.Coral) == null) return;
        Hang(play.Rect, BottomMiddle, Middle, new(0, 114));
        List<Label> labels = [];
        play.Node.Gather(labels);
        foreach (var label in labels)
        {
            (label.MinSize, label.MaxSize, label.AutoSize) = (40, 72, true);
            UIKit.Heading(label, Palette.Coral);
        }
    }

    void DressDay(Image pill)
    {
        if (!UIKit.Skin(pill, "chip")) return;
        pill.Color = Color.White;
        pill.Rect.SizeDelta = new(250, 80);
        Hang(pill.Rect, BottomMiddle, Middle, new(-370, 114));            // beside the button: nothing stands before the keeper
        var clock = catalog.Icon("clock");
        if (clock != null)
            UIBuild.Anchor(UIBuild.Rect("Icon", pill.Node).Add(new Image { Sprite = clock, KeepAspect = true, TakesTouches = false }).Rect, new(0, 0.5f), new(12, 0), new(62));
        if (pill.Node.Child("LevelLabel")?.Get<Label>() is not { } label) return;
        UIBuild.Stretch(label.Rect, clock == null ? 16 : 80, 16);
        (label.MinSize, label.MaxSize, label.AutoSize) = (28, 44, true);
        UIKit.Plain(label);
        label.Color = Palette.Ink;
    }

    static void Hang(RectNode rect, Vector2 anchor, Vector2 pivot, Vector2 at) =>
        (rect.AnchorMin, rect.AnchorMax, rect.Pivot, rect.Anchored) = (anchor, anchor, pivot, at);
}
