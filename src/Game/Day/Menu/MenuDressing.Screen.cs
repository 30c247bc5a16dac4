/*
 * Gives the title menu the game's look. Dress may be called repeatedly: the logo pops each time,
 * while the dressed flag keeps the buttons, columns and popups to a single pass.
 */
using static Pennyway.CardKit;

namespace Pennyway;

// Dresses the menu's own buttons, once.
partial class MenuDressing
{
    bool dressed;

    void Dress()
    {
        PopLogo();
        if (dressed) return;
        dressed = true;
        DressScreen(Menu!);
        FrameworkLook.AdoptPopups();
    }

    void DressScreen(MenuScreen menu)
    {
        FrameworkLook.DressDisc(menu.SettingsButton);
        if (menu.Node.Find<CurrencyPill>() is { } coins) FrameworkLook.DressCoins(coins.Node);
        DressColumn(menu.LeftColumn);
        DressColumn(menu.RightColumn);
        UIBuild.Candy(menu.PlayButton, Palette.Coral);
        UIKit.Heading(menu.PlayButton.Node.Find<Label>(), Palette.Coral);
        // Skin is part of the test: where it answers false, the day's chip keeps its colour and
        // gets no clock.
        if (menu.LevelLabel?.Node.Parent is not { } day || !UIKit.Skin(day.Get<Image>(), "chip")) return;
        day.Get<Image>()!.Color = Color.White;
        Picture("Icon", day, catalog.Icon("clock"), new(0, 0.5f), new(43, 0), 62);
    }

    void DressColumn(RectNode column)
    {
        // Children that lack the parts of a feature tile are passed over by DressFeature.
        foreach (var child in column.Children) if (child is RectNode holder) DressFeature(holder);
    }
}
