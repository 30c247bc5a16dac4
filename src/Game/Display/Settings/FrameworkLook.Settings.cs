using static Pennyway.CardKit;

namespace Pennyway;

/// Dresses the framework's settings and its yes-or-no question in the game's kit. A dressed one is left as it is.
static partial class FrameworkLook
{
    const float SettingsWidth = 960, ConfirmWidth = 860;

    static readonly Color sand = Color.Hex("#F2DDBE");

    public static void AdoptSettings()
    {
        if (World.First<SettingsPopup>() is not { } popup) return;
        List<Button> buttons = [];
        popup.Node.Gather(buttons);
        foreach (var button in buttons) if (button.Node.Name == "RestartButton") button.Node.Active = false;
        DressSettings(popup.Node);
        SettingsReset(popup.Node.At("Fit/Panel"));
        if (World.First<ConfirmPopup>() is { } confirm) AdoptConfirm(confirm.Node);
        if (World.First<LanguagePopup>() is { } languages) DressLanguages(languages);
        if (World.First<CloudConflictPopup>() is { } conflict) DressConflict(conflict);
        if (World.First<DailyRewardPopup>() is { } gifts) DressGifts(gifts);
        if (World.First<TutorialHand>() is { } pointing) DressHand(pointing);
    }

    public static void AdoptConfirm(Node popup)
    {
        if (KitPanel(popup, ConfirmWidth, new(56, 44, 56, 96), 30) is not { } panel) return;
        List<Label> labels = [];
        popup.Gather(labels);
        foreach (var label in labels) label.Color = Palette.Ink;
        if (panel.Child("Text")?.Get<Label>() is { } text) (text.Align, text.MaxSize) = (Align.Center, MathF.Min(text.MaxSize, 44));
        SettingsRibbon(panel, 740);
        foreach (var (name, colour) in (ReadOnlySpan<(string, Color)>)[("Buttons/YesButton", Palette.Mint), ("Buttons/NoButton", Palette.Sky)])
        {
            UIBuild.Candy(panel.At(name)?.Get<Button>(), colour);
            Shrinks(panel.At(name), 46);
        }
    }

    static void DressSettings(Node popup)
    {
        if (KitPanel(popup, SettingsWidth, new(48, 40, 48, 84), 14) is not { } panel) return;
        List<Label> labels = [];
        popup.Gather(labels);
        foreach (var label in labels) if (label.Color.B > label.Color.R + 0.05f && label.Color.R < 0.7f) label.Color = Palette.Ink;
        SettingsRibbon(panel);
        HabitRow(panel, "spillsRow", "Yere dökülenler", "star", Habits.Spills, panel.Child("hapticsRow") ?? panel.Child("musicRow"));
        HabitRow(panel, "routinesRow", "Sabah ve akşam işleri", "sign", Habits.Routines, panel.Child("spillsRow"));
        SettingsSwitches(panel);
        RoomForCloud(panel);
        SettingsHome(panel);
        SettingsFooter(panel);
        SettingsClose(panel);
    }

    /// The popup's card in the kit's paper; null when it wears it already, or there is no kit.
    static RectNode? KitPanel(Node popup, float width, Vector4 padding, float spacing)
    {
        if (popup.At("Fit/Panel")?.Get<Image>() is not { } back || back.Node.Child("Ribbon") != null || !UIKit.Skin(back, "panel")) return null;
        back.Color = Color.White;
        if (popup.Child("Dim")?.Get<Image>() is { } dim) dim.Color = MarketHud.DimColour;
        back.Rect.SizeDelta = back.Rect.SizeDelta with { X = width };
        if (back.Node.Get<StackLayout>() is { } stack) (stack.Padding, stack.Spacing) = (padding, new(spacing));
        return back.Rect;
    }

    /// A banner over the card's top, with the card's own title on it. What is only set up or asked stays quiet.
    static void SettingsRibbon(RectNode panel, float width = 600, Color? festive = null)
    {
        var colour = festive ?? sand;
        var ribbon = UIKit.Ribbon(panel, "", colour, width);
        ribbon.Node.Add(new LayoutElement { Ignore = true });
        ribbon.Rect.Anchored = new(0, 32);
        if (panel.Parent?.Get<FitInside>() is { } fit) fit.Margin = new(40, 64);
        if (panel.Child("Title") is not RectNode title || title.Get<Label>() is not { } label) return;
        if (ribbon.Node.Child("Title") is { } own)
        {
            own.Active = false;
            own.Destroy();
        }
        title.Attach(ribbon.Node);
        UIBuild.Stretch(title, 74, 74, 19.35f, 2);
        (label.Align, label.Wrap, label.MinSize, label.MaxSize, label.AutoSize) = (Align.Center, Wrap.None, 30, 53, true);
        if (festive != null) UIKit.OnColour(label, colour, 0.28f);
        else (label.Style, label.Color) = (null, Palette.Ink);
    }

    static void SettingsHome(RectNode panel)
    {
        if (panel.Child("InGameRow") is not { } row) return;
        Tall(row, 118);
        if (row.Get<StackLayout>() is { } stack) (stack.Padding, stack.ExpandWidth, stack.Align) = (new(0, 4, 0, 10), false, Align.Center);
        foreach (var (name, colour) in (ReadOnlySpan<(string, Color)>)[("HomeButton", Palette.Cream), ("RestartButton", Palette.Cream)])
        {
            if (row.Child(name) is not { } button) continue;
            UIBuild.Candy(button.Get<Button>(), colour);
            var size = button.Get<LayoutElement>() ?? button.Add(new LayoutElement());
            size.Preferred = size.Preferred with { X = 480 };
            Shrinks(button, 46);
        }
    }

    /// Privacy and terms in two small columns.
    static void SettingsFooter(RectNode panel)
    {
        if (panel.Child("LinksRow") is not { } links) return;
        var footer = UIBuild.Rect("Footer", panel);
        footer.Index = links.Index;
        footer.Add(new GridLayout { Cell = new(420, 66), Spacing = new(16, 12), Columns = 2, Align = Align.Top });
        foreach (var path in (ReadOnlySpan<string>)["PrivacyOptionsButton", "LinksRow/PrivacyButton", "LinksRow/TermsButton"])
        {
            if (panel.At(path) is not { } button) continue;
            button.Attach(footer);
            UIBuild.Candy(button.Get<Button>(), Palette.Cream);
            if (button.Find<Label>() is not { } label) continue;
            UIBuild.Stretch(label.Rect, 16, 16, 2, 2);
            label.Wrap = Wrap.None;
            Shrinks(button, 30, 20);
        }
        if (links.Children.Count == 0) links.Active = false;
        if (panel.Child("Version")?.Get<Label>() is not { } version) return;
        (version.Size, version.MaxSize, version.Color) = (31, 31, Palette.Quiet);
        if (version.Node.Get<LayoutElement>() is { } tall) tall.Preferred = tall.Preferred with { Y = 40 };
    }

    static void SettingsClose(RectNode panel)
    {
        if (panel.Child("CloseButton") is not RectNode close) return;
        UIBuild.Anchor(close, Vector2.One, new(26), new(92));
        Hide(close.Child("Shadow"));
        if (close.Child("Background")?.Get<Image>() is { } back && UIKit.Skin(back, "close"))
        {
            back.Color = Color.White;
            Hide(close.Child("Icon"));
        }
        UIBuild.ToFront(close);
    }

    static void Tall(Node row, float height)
    {
        if (row.Get<LayoutElement>() is not { } element) return;
        element.Preferred = element.Preferred with { Y = height };
        element.Min = element.Min with { Y = MathF.Min(element.Min.Y, height) };
    }
}
