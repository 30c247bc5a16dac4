/*
 * Builds and regroups the rows of the settings panel, called from DressSettings once KitPanel has
 * accepted the popup. The order matters: HabitRow first adds its two rows by copying existing
 * ones, the second from the first, and only then does SettingsSwitches move all rows named in
 * groups into wells. The cloud and reset rows are dressed in place. A child that is absent is
 * passed over, so the rest still gets its look.
 */
using static Pennyway.CardKit;

namespace Pennyway;

// The rows of the settings: switches in a sunken well, the cloud, and the way to start over.
static partial class FrameworkLook
{
    const float SettingsDisc = 68;                                        // canvas units

    /// <summary>
    /// Each inner array becomes one well, with its rows in this order. The names must match the
    /// panel's children exactly: an unknown name is skipped, and a row not listed here stays
    /// outside the wells.
    /// </summary>
    static readonly string[][] groups =
    [
        ["soundRow", "musicRow", "hapticsRow"],
        ["notificationsRow", "spillsRow", "routinesRow"],
        ["screenRow", "LanguageRow"],
    ];

    // A switch of the game's own, made after one of the framework's.
    static void HabitRow(RectNode panel, string name, string text, string picture, Habit habit, Node? template)
    {
        // Without a living row to copy nothing is made, and a row of this name is never made
        // twice.
        if (!template.Alive || panel.Child(name) != null) return;
        var row = template.Copy(panel);
        row.Name = name;
        row.Index = template.Index + 1;
        row.Active = true;
        if (row.Find<LocalizedText>() is { } words) words.Key = text;
        if (row.Child("Icon")?.Get<Image>() is { } icon && ShopCatalog.Shared?.Icon(picture) is { } sprite)
            (icon.Sprite, icon.KeepAspect) = (sprite, true);
        if (row.Find<SwitchToggle>() is not { } toggle) return;
        toggle.Node.Active = true;
        // Shows the stored habit without notifying, so that filling in the switch does not count
        // as a change by the player.
        toggle.SetIsOn(habit.Enabled, notify: false, animate: false);
        toggle.Changed += on =>
        {
            habit.Enabled = on;
            ShopSounds.Shared?.Tap();
        };
    }

    // What belongs together shares a well: what one hears, what happens in the shop, the language.
    static void SettingsSwitches(RectNode panel)
    {
        if (panel.Child("soundRow") is not { } first) return;
        // Read before any row moves, since attaching soundRow to a well changes its index. If it
        // stood at 3, the wells go to 3, 4 and 5.
        var at = first.Index;
        foreach (var group in groups)
        {
            var well = UIKit.Well(panel).Rect;
            well.Index = at++;
            well.Add(new StackLayout
            {
                Vertical = true, Padding = new(14, 6, 22, 6), ControlWidth = true, ControlHeight = true, ExpandWidth = true,
            });
            foreach (var name in group)
            {
                if (panel.Child(name) is not RectNode row) continue;
                row.Attach(well);
                DiscIcon(row.Child("Icon")?.Get<Image>(), new(0, 0.5f), new(6, 0));
                SettingsSwitch(row.Find<SwitchToggle>());
            }
        }
    }

    // Puts a glyph white on a disc.
    static void DiscIcon(Image? glyph, Vector2 anchor, Vector2 position)
    {
        if (!glyph.Alive) return;
        var disc = UIBuild.Panel("Disc", glyph.Node.Parent, Palette.Sky, raycast: false);
        // The disc takes the glyph's place among its siblings before the glyph moves into it.
        disc.Node.Index = glyph.Node.Index;
        UIBuild.Anchor(disc.Rect, anchor, position, new(SettingsDisc));
        if (UIKit.Skin(disc, "circle_blue")) disc.Color = Color.White;
        glyph.Node.Attach(disc.Node);
        // 0.56 of a disc of 68 makes the glyph about 38 units wide, raised by 2.
        UIBuild.Anchor(glyph.Rect, Middle, new(0, 2), new(0.56f * SettingsDisc));
        (glyph.KeepAspect, glyph.Color) = (true, Color.White);
    }

    static void SettingsSwitch(SwitchToggle? toggle)
    {
        // A KitSwitch on the node marks a toggle that is done already.
        if (!toggle.Alive || UIKit.Kit == null || toggle.Node.Get<KitSwitch>() != null) return;
        if (toggle.Node.Child("Track")?.Get<Image>() is not { } track) return;
        toggle.Node.Add(new KitSwitch()).Init(toggle, track);
        // From here only the knob is at stake: without a skinned handle the KitSwitch stays and
        // the knob keeps its own size and colour.
        if (toggle.Node.Child("Handle")?.Get<Image>() is not { } handle || !UIKit.Skin(handle, "toggle_knob")) return;
        handle.Color = Color.White;
        (handle.Rect.SizeDelta, handle.Rect.Anchored) = (new(64), handle.Rect.Anchored with { Y = 0 });
    }

    // The cloud's row is a card of its own.
    static void SettingsCloud(SettingsPopup popup)
    {
        if (!popup.CloudRow.Alive) return;
        var back = popup.CloudRow.Add(new Image { Color = UIKit.WellTint, TakesTouches = false });
        UIKit.Skin(back, "well");
        DiscIcon(popup.CloudRow.Child("Icon")?.Get<Image>(), new(0, 1), new(20, -14));
        UIBuild.Candy(popup.CloudButton, Palette.Cream);
    }

    // The button that erases all progress stays quiet until it is touched.
    static void SettingsReset(RectNode panel)
    {
        if (panel.At("ResetRow/ResetButton/Face") is not { } face) return;
        if (face.Child("Back")?.Get<Image>() is { } back && UIKit.Skin(back, "circle_cream")) back.Color = Color.White;
        if (face.Child("Danger")?.Get<Image>() is { } danger && UIKit.Skin(danger, "circle_red")) danger.Color = Clear;
    }
}
