using static Pennyway.CardKit;

namespace Pennyway;

/// The rows of the settings: switches in a sunken well, the cloud, and the way to start over.
static partial class FrameworkLook
{
    const float SettingsRowHeight = 84, SettingsDisc = 68;

    static readonly string[][] groups = [["soundRow", "musicRow", "hapticsRow"], ["notificationsRow", "spillsRow", "routinesRow"], ["screenRow", "LanguageRow"]];

    /// A switch of the game's own, made after one of the framework's.
    static void HabitRow(RectNode panel, string name, string text, string picture, Habit habit, Node? template)
    {
        if (!template.Alive || panel.Child(name) != null) return;
        var row = template.Copy(panel);
        row.Name = name;
        row.Index = template.Index + 1;
        row.Active = true;
        if (row.Find<LocalizedText>() is { } words) words.Key = text;
        if (row.Child("Label")?.Get<Label>() is { } label) (label.MaxSize, label.MinSize, label.AutoSize) = (label.Size, 0.6f * label.Size, true);
        if (row.Child("Icon")?.Get<Image>() is { } icon && MarketDirector.Shared?.Icon(picture) is { } sprite) (icon.Sprite, icon.KeepAspect) = (sprite, true);
        if (row.Find<SwitchToggle>() is not { } toggle) return;
        toggle.Node.Active = true;
        toggle.SetIsOn(habit.Enabled, notify: false, animate: false);
        toggle.Changed += on =>
        {
            habit.Enabled = on;
            MarketSounds.Shared?.Tap();
        };
    }

    /// What belongs together shares a well: what one hears, what happens in the shop, the language.
    static void SettingsSwitches(RectNode panel)
    {
        if (panel.Child("soundRow") is not { } first || panel.Child("LanguageRow") is not { } last) return;
        Hide(panel.Child("Divider"));
        var at = first.Index;
        foreach (var group in groups)
        {
            var well = UIKit.Well(panel).Rect;
            well.Index = at++;
            well.Add(new StackLayout { Vertical = true, Padding = new(14, 6, 22, 6), ControlWidth = true, ControlHeight = true, ExpandWidth = true });
            foreach (var name in group)
            {
                if (panel.Child(name) is not RectNode row) continue;
                row.Attach(well);
                SettingsRowLook(row);
                SettingsSwitch(row.Find<SwitchToggle>());
            }
        }
        if (last.Child("Value")?.Get<Label>() is { } value)
        {
            (value.Color, value.Size, value.MaxSize) = (Palette.Quiet, 40, 40);
            value.Rect.OffsetMax = value.Rect.OffsetMax with { X = -56 };
        }
        if (last.Child("Chevron")?.Get<Image>() is { } chevron) (chevron.Color, chevron.Rect.Anchored) = (Palette.Quiet, new(-22, 0));
    }

    static void SettingsRowLook(RectNode row)
    {
        Tall(row, SettingsRowHeight);
        DiscIcon(row.Child("Icon")?.Get<Image>(), new(0, 0.5f), new(6, 0));
        if (row.Child("Label")?.Get<Label>() is not { } label) return;
        (label.Size, label.MaxSize, label.MinSize, label.AutoSize, label.Color) = (44, 44, 28, true, Palette.Ink);
        label.Rect.OffsetMin = label.Rect.OffsetMin with { X = 94 };
    }

    /// Puts a glyph white on a disc.
    static void DiscIcon(Image? glyph, Vector2 anchor, Vector2 position)
    {
        if (!glyph.Alive) return;
        var disc = UIBuild.Panel("Disc", glyph.Node.Parent, Palette.Sky, raycast: false);
        disc.Node.Index = glyph.Node.Index;
        UIBuild.Anchor(disc.Rect, anchor, position, new(SettingsDisc));
        if (UIKit.Skin(disc, "circle_blue")) disc.Color = Color.White;
        glyph.Node.Attach(disc.Node);
        UIBuild.Anchor(glyph.Rect, Middle, new(0, 2), new(0.56f * SettingsDisc));
        (glyph.KeepAspect, glyph.Color) = (true, Color.White);
    }

    static void SettingsSwitch(SwitchToggle? toggle)
    {
        if (!toggle.Alive || UIKit.Kit == null || toggle.Node.Get<KitSwitch>() != null || toggle.Node.Child("Track")?.Get<Image>() is not { } track) return;
        toggle.Node.Add(new KitSwitch()).Init(toggle, track);
        if (toggle.Node.Child("Handle")?.Get<Image>() is not { } handle || !UIKit.Skin(handle, "toggle_knob")) return;
        handle.Color = Color.White;
        (handle.Rect.SizeDelta, handle.Rect.Anchored) = (new(64), handle.Rect.Anchored with { Y = 0 });
    }

    /// The cloud's row becomes a card with room for two lines about the last copy.
    static void RoomForCloud(RectNode panel)
    {
        if (panel.Child("CloudRow") is not RectNode row || row.Get<LayoutElement>() == null || row.Get<Image>() != null) return;
        Tall(row, 190);
        var back = row.Add(new Image { Color = UIKit.WellTint, TakesTouches = false });
        if (!UIKit.Skin(back, "well")) (back.Sprite, back.Fill) = (UIBuild.Rounded, Fill.Sliced);
        DiscIcon(row.Child("Icon")?.Get<Image>(), new(0, 1), new(20, -14));
        if (row.Child("Label")?.Get<Label>() is { } label)
        {
            Between(label.Rect, new(0, 1), Vector2.One, new(108, -84), new(-262, -14));
            (label.Color, label.MaxSize, label.Align) = (Palette.Ink, 44, Align.Left);
        }
        if (row.Child("CloudButton") is RectNode button)
        {
            UIBuild.Anchor(button, Vector2.One, new(-14, -10), new(232, 82));
            UIBuild.Candy(button.Get<Button>(), Palette.Cream);
            Shrinks(button, 34, 26);
        }
        if (row.Child("Status")?.Get<Label>() is not { } status) return;
        Between(status.Rect, default, Vector2.One, new(108, 8), new(-18, -104));
        (status.Wrap, status.Align, status.Color, status.LineSpacing) = (Wrap.Normal, Align.TopLeft, Palette.Quiet, -6);
        Shrinks(status.Node, 31, 28);
    }

    /// The button that erases all progress stays quiet until it is touched.
    static void SettingsReset(Node? panel)
    {
        if (!panel.Alive) return;
        var row = panel.Child("ResetRow");
        if ((panel.At("CloudRow/ResetButton") ?? row?.Child("ResetButton")) is not RectNode button) return;
        if (button.At("Face/Back")?.Get<Image>() is not { } back || UIKit.IsKit(back)) return;
        button.SizeDelta = new(SettingsDisc);
        if (UIKit.Skin(back, "circle_cream")) back.Color = Color.White;
        if (button.At("Face/Danger")?.Get<Image>() is { } danger && UIKit.Skin(danger, "circle_red")) danger.Color = Clear;
        if (button.At("Face/Glyph")?.Get<Image>() is { } glyph)
        {
            UIBuild.Anchor(glyph.Rect, Middle, new(0, 2), new(34));
            glyph.Color = Palette.Quiet;
        }
        if (row == null) return;
        if (row.Get<LayoutElement>() is { } tall) (tall.Preferred, tall.Min) = (tall.Preferred with { Y = 104 }, tall.Min with { Y = 104 });
        if (row.Child("Label")?.Get<Label>() is not { } label) return;
        (label.Color, label.LineSpacing) = (Palette.Quiet, -6);
        (label.Rect.OffsetMin, label.Rect.OffsetMax) = (label.Rect.OffsetMin with { X = 28 }, label.Rect.OffsetMax with { X = -108 });
        Shrinks(label.Node, 36, 22);
    }

    static void Between(RectNode rect, Vector2 min, Vector2 max, Vector2 low, Vector2 high)
    {
        (rect.AnchorMin, rect.AnchorMax, rect.Pivot) = (min, max, new(0.5f, 1));
        (rect.OffsetMin, rect.OffsetMax) = (low, high);
    }
}
