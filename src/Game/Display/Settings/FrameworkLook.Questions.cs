using static Pennyway.CardKit;

namespace Pennyway;

/// The framework's two popups that ask for a choice: a language, and which of two saved shops goes on.
static partial class FrameworkLook
{
    static void DressLanguages(LanguagePopup popup)
    {
        if (KitPanel(popup.Node, SettingsWidth, new(48, 48, 48, 96), 22) is not { } panel) return;
        SettingsRibbon(panel);
        SettingsClose(panel);
        (popup.NormalColor, popup.SelectedColor, popup.NormalTextColor, popup.SelectedTextColor) = (Color.White, Palette.Mint, Palette.Ink, Color.White);
        List<Button> items = [];
        popup.Grid.Gather(items);
        foreach (var item in items) UIKit.Skin(item.Target as Image, "chip");
        popup.Refresh();
    }

    static void DressConflict(CloudConflictPopup popup)
    {
        if (KitPanel(popup.Node, 1080, new(48, 48, 48, 96), 22) is not { } panel) return;
        SettingsRibbon(panel, 820);
        SettingsClose(panel);
        foreach (var (side, colour) in (ReadOnlySpan<(Button, Color)>)[(popup.LoadButton, Palette.Sky), (popup.KeepButton, Palette.Mint)])
        {
            var plate = side.Node.Parent?.Get<Image>();
            if (UIKit.Skin(plate, "well")) plate!.Color = UIKit.WellTint;
            UIBuild.Candy(side, colour);
            Shrinks(side.Node, 40, 24);
        }
    }
}
