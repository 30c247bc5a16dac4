/*
 * Dresses three popups that AdoptPopups finds in the world. Each method first asks KitPanel and
 * returns on null, so a popup that already has its ribbon is not dressed again.
 */
namespace Pennyway;

// The framework's popups that ask: yes or no, which language, and which of two saved shops goes on.
static partial class FrameworkLook
{
    static void DressConfirm(ConfirmPopup popup)
    {
        if (KitPanel(popup, 740) == null) return;
        UIBuild.Candy(popup.YesButton, Palette.Mint);
        UIBuild.Candy(popup.NoButton, Palette.Sky);
    }

    static void DressLanguages(LanguagePopup popup)
    {
        if (KitPanel(popup) == null) return;
        List<Button> items = [];
        popup.Grid.Gather(items);
        foreach (var item in items) UIKit.Skin(item.Target as Image, "chip");
    }

    static void DressConflict(CloudConflictPopup popup)
    {
        if (KitPanel(popup, 820) == null) return;
        Offer(popup.LoadButton, Palette.Sky);
        Offer(popup.KeepButton, Palette.Mint);

        static void Offer(Button side, Color color)
        {
            var plate = side.Node.Parent?.Get<Image>();
            // Only a plate that took the skin is tinted; the ! relies on Skin answering false for
            // a null plate.
            if (UIKit.Skin(plate, "well")) plate!.Color = UIKit.WellTint;
            UIBuild.Candy(side, color);
        }
    }
}
