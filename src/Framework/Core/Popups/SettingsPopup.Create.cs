namespace Tarn;

partial class SettingsPopup
{
    const float RowHeight = 84;                                   // canvas units

    public static SettingsPopup Create(Node parent)
    {
        var card = PopupCard.Create("SettingsPopup", parent, 860, "settings.title");
        var panel = card.Panel;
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

        var play = Row(panel, "InGameRow", 110);
        (popup.InGameRow, popup.HomeButton, popup.RestartButton) =
            (play, ScreenKit.Button("HomeButton", play, ScreenKit.Sun, "settings.home"), ScreenKit.Button("RestartButton", play, ScreenKit.Sky, "settings.restart"));

        popup.PrivacyOptionsButton = ScreenKit.Button("PrivacyOptionsButton", panel, Palette.Quiet, "settings.privacy_options", 32).Tall(70);
        var links = Row(panel, "LinksRow", 70);
        popup.LinksRow = links;
        popup.PrivacyButton = ScreenKit.Button("PrivacyButton", links, Palette.Quiet, "settings.privacy", 32);
        popup.TermsButton = ScreenKit.Button("TermsButton", links, Palette.Quiet, "settings.terms", 32);
        popup.VersionLabel = ScreenKit.Text("Version", panel, 26, Palette.Quiet).Tall(34);
        return card.WithClose().Finish(popup);
    }

    static SwitchToggle Switch(Node panel, string name, string icon, string key)
    {
        var row = ScreenKit.Box(name, panel).Tall(RowHeight);
        ScreenKit.Icon(row, icon, Palette.Quiet, 52).Pin(new(0, 0.5f), new(8, 0), new(52));
        ScreenKit.Text("Label", row, 42, Palette.Ink, Align.Left).Says(key).Fill(84, 170);

        var toggle = ScreenKit.Box("Toggle", row).Pin(new(1, 0.5f), default, new(140, 64));
        var track = ScreenKit.Panel("Track", toggle, ScreenKit.Mint, touches: true).Fill();
        var handle = ScreenKit.Panel("Handle", toggle, Color.White).Pin(new(0.5f), default, new(54));
        return toggle.Add(new SwitchToggle { Track = track, Handle = handle.Rect });
    }

    static void AddLanguage(Node panel, SettingsPopup popup)
    {
        ScreenKit.Box("Divider", panel).Add(new Image { Color = ScreenKit.Line, TakesTouches = false }).Tall(3);
        var row = ScreenKit.Box("LanguageRow", panel).Tall(RowHeight);
        var face = row.Add(new Image { Color = Color.White.With(0), TakesTouches = true });
        ScreenKit.Icon(row, ScreenIcons.Globe, Palette.Quiet, 52).Pin(new(0, 0.5f), new(8, 0), new(52));
        ScreenKit.Text("Label", row, 42, Palette.Ink, Align.Left).Says("settings.language").Fill(84, 420);
        popup.LanguageLabel = ScreenKit.Text("Value", row, 40, Palette.Quiet, Align.Right).Fill(360, 56);
        ScreenKit.Icon(row, ScreenIcons.Chevron, Palette.Quiet, 36, "Chevron").Pin(new(1, 0.5f), new(-8, 0), new(36));
        popup.LanguageButton = row.Add(new Button { Target = face, Interactable = true });
        row.Add(new ButtonFeedback { PressedScale = 0.98f });
    }

    static void AddCloud(Node panel, SettingsPopup popup)
    {
        var row = ScreenKit.Box("CloudRow", panel).Tall(130);
        ScreenKit.Icon(row, ScreenIcons.Folder, ScreenKit.Sky, 56).Pin(new(0, 1), new(6, -8), new(56));
        ScreenKit.Text("Label", row, 40, Palette.Ink, Align.Left).Says("settings.cloud").Fill(84, 250, 66, 4);
        popup.CloudStatusLabel = ScreenKit.Text("Status", row, 27, Palette.Quiet, Align.TopLeft).Fill(84, 250, 0, 62);
        popup.CloudStatusLabel.Wrap = Wrap.Normal;
        popup.CloudButton = ScreenKit.Button("CloudButton", row, ScreenKit.Sky, null, 34);
        popup.CloudButton.Rect.Pin(new(1, 0.5f), default, new(230, 80));
        popup.CloudButtonLabel = popup.CloudButton.Node.Find<Label>();
        popup.FolderButton = OtherFolder(row);
        popup.CloudRow = row;
    }

    /// The lines about the copy are the way to another folder.
    static Button OtherFolder(RectNode row)
    {
        var area = ScreenKit.Box("FolderButton", row).Fill(84, 8, 0, 90);
        var face = area.Add(new Image { Color = Color.White.With(0), TakesTouches = true });
        ScreenKit.Icon(area, ScreenIcons.Chevron, Palette.Quiet, 30, "Chevron").Pin(new(1, 0.5f), new(-8, 0), new(30));
        return area.Add(new Button { Target = face, Interactable = true });
    }

    static RectNode Row(Node panel, string name, float height)
    {
        var row = ScreenKit.Box(name, panel).Tall(height);
        row.Add(new StackLayout { Spacing = new(24), Align = Align.Center, ControlWidth = true, ControlHeight = true, ExpandWidth = true, ExpandHeight = true });
        return row;
    }
}
