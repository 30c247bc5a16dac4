namespace Pennyway;

// Dresses the framework's settings in the game's kit. What is dressed is left as it is.
static partial class FrameworkLook
{
    static readonly Color sand = Color.Hex("#F2DDBE");

    public static void AdoptPopups()
    {
        if (World.First<SettingsPopup>() is not { } popup) return;
        DressSettings(popup);
        if (World.First<ConfirmPopup>() is { } confirm) DressConfirm(confirm);
        if (World.First<LanguagePopup>() is { } languages) DressLanguages(languages);
        if (World.First<CloudConflictPopup>() is { } conflict) DressConflict(conflict);
        if (World.First<DailyRewardPopup>() is { } gifts) DressGifts(gifts);
        if (World.First<TutorialHand>() is { } pointing) DressHand(pointing);
    }

    static void DressSettings(SettingsPopup popup)
    {
        if (KitPanel(popup) is not { } panel) return;
        HabitRow(panel, "spillsRow", "Yere dökülenler", "star", Habits.Spills, panel.Child("hapticsRow") ?? panel.Child("musicRow"));
        HabitRow(panel, "routinesRow", "Sabah ve akşam işleri", "sign", Habits.Routines, panel.Child("spillsRow"));
        SettingsSwitches(panel);
        SettingsCloud(popup);
        SettingsReset(panel);
        Hide(popup.RestartButton?.Node);                                  // a day is not played again
        UIBuild.Candy(popup.HomeButton, Palette.Cream);
        UIBuild.Candy(popup.QuitButton, Palette.Cream);
        UIBuild.Candy(popup.PrivacyOptionsButton, Palette.Cream);
        UIBuild.Candy(popup.PrivacyButton, Palette.Cream);
        UIBuild.Candy(popup.TermsButton, Palette.Cream);
    }

    // The popup's card in the kit's paper, its title on a banner over the top; null when it has them already, or there is no kit.
    // What is only set up or asked stays quiet.
    static RectNode? KitPanel(UIPopup popup, float ribbonWidth = 600, Color? festive = null)
    {
        if (popup.Content is not { } panel || panel.Child("Ribbon") != null) return null;
        if (panel.Get<Image>() is not { } back || !UIKit.Skin(back, "panel")) return null;
        back.Color = Color.White;
        if (popup.Background?.Target is { } dim) dim.Color = ShopHud.DimColor;
        if (panel.Parent?.Get<FitInside>() is { } fit) fit.Margin = new(40, 64);

        var ribbon = UIKit.Ribbon(panel, "", festive ?? sand, ribbonWidth);
        ribbon.Node.Add(new LayoutElement { Ignore = true });
        ribbon.Rect.Anchored = new(0, 32);
        if (ribbon.Node.Child("Title") is { } own)
        {
            own.Active = false;
            own.Destroy();
        }
        if (panel.Child("Title")?.Get<Label>() is { } title)
        {
            title.Node.Attach(ribbon.Node);
            UIBuild.Stretch(title.Rect, 74, 74, 27, 2);                   // the tail of a g stays on the ribbon
            (title.MinSize, title.MaxSize) = (30, 47);
            if (festive is { } color) UIKit.OnColor(title, color, 0.28f);
        }
        if (popup.CloseButton is { } close) DressClose(close.Rect);
        return panel;
    }

    static void DressClose(RectNode close)
    {
        UIBuild.Anchor(close, Vector2.One, new(26), new(92));
        UIBuild.ToFront(close);
        if (close.Child("Background")?.Get<Image>() is not { } back || !UIKit.Skin(back, "close")) return;
        back.Color = Color.White;
        Hide(close.Child("Shadow"));
        Hide(close.Child("Icon"));
    }
}
