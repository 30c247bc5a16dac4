/*
 * Builds the node tree of the settings popup in code and hands its controls to the fields that the
 * rest of SettingsPopup works with. Create begins a PopupCard, stacks the switch rows, the
 * language row, the cloud block, the two button rows and the links, and lets the card finish the
 * popup. No handlers are attached here: OnInitialize does that, and OnShowing decides which rows
 * are seen. Labels made without a text key get their words from the refresh methods.
 */
namespace Tarn;

partial class SettingsPopup
{
    const float RowHeight = 84;                                   // canvas units

    public static SettingsPopup Create(Node parent)
    {
        var card = PopupCard.Create("SettingsPopup", parent, 960, "settings.title", new(48, 40, 48, 84), 14);
        var panel = card.Panel;
        // The initializers run in the order written, and each adds its row to the panel's vertical
        // stack, so moving a line here moves its row on the screen.
        var popup = new SettingsPopup
        {
            SoundToggle = Switch(panel, "soundRow", ScreenIcons.Sound, "settings.sound"),
            MusicToggle = Switch(panel, "musicRow", ScreenIcons.Music, "settings.music"),
            HapticsToggle = Switch(panel, "hapticsRow", ScreenIcons.Buzz, "settings.haptics"),
            NotificationsToggle = Switch(panel, "notificationsRow", ScreenIcons.Bell, "settings.notifications"),
            ScreenToggle = Switch(panel, "screenRow", ScreenIcons.Corners, "settings.fullscreen"),
        };
        AddLanguage(panel, popup);
        AddCloud(panel, popup);

        // Both rows are built, but OnShowing shows one at most: the first during play, the second
        // elsewhere if the app can be closed.
        RectNode play = Ways("InGameRow"), menu = Ways("MenuRow");
        (popup.InGameRow, popup.MenuRow) = (play, menu);
        popup.HomeButton = Way("HomeButton", play, ScreenKit.Sun, "settings.home");
        popup.RestartButton = Way("RestartButton", play, ScreenKit.Sky, "settings.restart");
        popup.QuitButton = Way("QuitButton", menu, ScreenKit.Sun, "settings.quit");

        var links = ScreenKit.Box("Links", panel);
        links.Add(new GridLayout { Cell = new(420, 66), Spacing = new(16, 12), Columns = 2, Align = Align.Top });
        popup.PrivacyOptionsButton = ScreenKit.Button("PrivacyOptionsButton", links, Palette.Quiet, "settings.privacy_options", 30);
        popup.PrivacyButton = ScreenKit.Button("PrivacyButton", links, Palette.Quiet, "settings.privacy", 30);
        popup.TermsButton = ScreenKit.Button("TermsButton", links, Palette.Quiet, "settings.terms", 30);
        popup.VersionLabel = ScreenKit.Text("Version", panel, 31, Palette.Quiet).Tall(40);
        // WithClose has to come before Finish, which copies the cross into popup.CloseButton.
        // Finish also adds the popup to the tree, so the controls above must be set by then.
        return card.WithClose().Finish(popup);

        RectNode Ways(string name)
        {
            var row = ScreenKit.Box(name, panel).Tall(118);
            row.Add(new StackLayout
            {
                Padding = new(0, 4, 0, 10), Spacing = new(24), Align = Align.Center,
                ControlWidth = true, ControlHeight = true, ExpandHeight = true,
            });
            return row;
        }

        static Button Way(string name, Node row, Color color, string key)
        {
            var button = ScreenKit.Button(name, row, color, key, 46);
            button.Node.Add(new LayoutElement { Preferred = new(480, -1) });
            return button;
        }
    }

    /// <summary>
    /// The toggle sits directly in its row, and RowOf relies on that to hide the icon and caption
    /// along with it.
    /// </summary>
    static SwitchToggle Switch(Node panel, string name, string icon, string key)
    {
        var row = ScreenKit.Box(name, panel).Tall(RowHeight);
        ScreenKit.Icon(row, icon, Palette.Quiet, 52).Pin(new(0, 0.5f), new(8, 0), new(52));
        // The caption ends 170 from the right; the toggle takes 140 of that, which leaves a gap of
        // 30.
        AddCaption(row, key, 170);

        var toggle = ScreenKit.Box("Toggle", row).Pin(new(1, 0.5f), default, new(140, 64));
        var track = ScreenKit.Panel("Track", toggle, ScreenKit.Mint, touches: true).Fill();
        var handle = ScreenKit.Panel("Handle", toggle, Color.White).Pin(new(0.5f), default, new(54));
        return toggle.Add(new SwitchToggle { Track = track, Handle = handle.Rect });
    }

    static void AddLanguage(Node panel, SettingsPopup popup)
    {
        var row = ScreenKit.Box("LanguageRow", panel).Tall(RowHeight);
        // A see-through image over the whole row takes the touches, so a tap on the icon or
        // caption also counts for LanguageButton.
        var face = row.Add(new Image { Color = Color.White.With(0), TakesTouches = true });
        ScreenKit.Icon(row, ScreenIcons.Globe, Palette.Quiet, 52).Pin(new(0, 0.5f), new(8, 0), new(52));
        AddCaption(row, "settings.language", 420);
        popup.LanguageLabel = ScreenKit.Text("Value", row, 40, Palette.Quiet, Align.Right).Fill(360, 56);
        ScreenKit.Icon(row, ScreenIcons.Chevron, Palette.Quiet, 36, "Chevron").Pin(new(1, 0.5f), new(-22, 0), new(36));
        popup.LanguageButton = row.Add(new Button { Target = face, Interactable = true });
        row.Add(new ButtonFeedback { PressedScale = 0.98f });
    }

    static void AddCloud(Node panel, SettingsPopup popup)
    {
        var row = ScreenKit.Box("CloudRow", panel).Tall(190);
        ScreenKit.Icon(row, ScreenIcons.Folder, ScreenKit.Sky, 56).Pin(new(0, 1), new(6, -8), new(56));
        // The right inset of 262 clears CloudButton, which is 232 wide and stands 14 from the
        // edge: 246 together, so 16 remain between them.
        ScreenKit.Text("Label", row, 44, Palette.Ink, Align.Left).Says("settings.cloud").Fill(108, 262, 106, 14);
        popup.CloudStatusLabel = ScreenKit.Text("Status", row, 31, Palette.Quiet, Align.TopLeft).Fill(108, 18, 8, 104);
        (popup.CloudStatusLabel.Wrap, popup.CloudStatusLabel.MinSize, popup.CloudStatusLabel.LineSpacing) = (Wrap.Normal, 28, -6);
        // No text key, since RefreshCloud switches the label between saving and signing in; that
        // is why the label is looked up below.
        popup.CloudButton = ScreenKit.Button("CloudButton", row, ScreenKit.Sky, null, 34);
        popup.CloudButton.Rect.Pin(new(1), new(-14, -10), new(232, 82));
        popup.CloudButtonLabel = popup.CloudButton.Node.Find<Label>();
        popup.FolderButton = OtherFolder(row);
        popup.CloudRow = row;
    }

    // The lines about the copy are the way to another folder.
    static Button OtherFolder(RectNode row)
    {
        // The row is 190 tall and the area starts 90 from its top, so it covers the lower 100,
        // where the status label stands.
        var area = ScreenKit.Box("FolderButton", row).Fill(84, 8, 0, 90);
        var face = area.Add(new Image { Color = Color.White.With(0), TakesTouches = true });
        ScreenKit.Icon(area, ScreenIcons.Chevron, Palette.Quiet, 30, "Chevron").Pin(new(1, 0.5f), new(-8, 0), new(30));
        return area.Add(new Button { Target = face, Interactable = true });
    }

    // What a row is about; the rest of it begins `room` from the right.
    static void AddCaption(RectNode row, string key, float room) =>
        ScreenKit.Text("Label", row, 44, Palette.Ink, Align.Left).Says(key).Fill(94, room).MinSize = 28;
}
