/*
 * Lets the player settle which save goes on when the cloud service holds an undecided copy. Create
 * builds the card with its two choices, OnInitialize wires their buttons, and OnShowing fills in
 * both progress texts from the service. A press goes through Ask to a ConfirmPopup, whose yes runs
 * Load or Keep. Construct has to come before the popup is shown, for all of these read the
 * service.
 */
namespace Tarn;

/// <summary>The cloud holds another shop than this device: the player chooses which one goes on. Each choice is asked twice.</summary>
public sealed class CloudConflictPopup : UIPopup
{
    public Label? CloudLabel, LocalLabel;
    public Button LoadButton = null!, KeepButton = null!;

    ICloudSaveService cloud = null!;

    void Construct(ICloudSaveService cloudSave) => cloud = cloudSave;

    protected override void OnInitialize()
    {
        LoadButton.Clicked += () => Ask("cloud.confirm_load", Load);
        KeepButton.Clicked += () => Ask("cloud.confirm_keep", () => Keep().Forget());
    }

    protected override void OnShowing()
    {
        if (cloud.Undecided is not { } other) return;
        // Told breaks the line after the progress: "Level 7" with the summary "Level 7 · 300"
        // gives two lines. A summary without that beginning stays as it is.
        if (CloudLabel.Alive) CloudLabel.Text = Told(cloud.Describe(other), cloud.Summary(ofCloud: true));
        if (LocalLabel.Alive) LocalLabel.Text = Told(cloud.Describe(cloud.LocalProgress), cloud.Summary(ofCloud: false));
    }

    // How far it is, and on a second line what else is known of it.
    static string Told(string progress, string summary) => summary.Replace(progress + " · ", progress + "\n", StringComparison.Ordinal);

    /// <summary>
    /// The key is a prefix for the title, text and yes button. Both questions describe the cloud's
    /// copy, since that is what gets loaded or written over.
    /// </summary>
    void Ask(string key, Action yes)
    {
        if (UI == null)
        {
            yes();
            return;
        }
        // Within a sentence: lines would part at each "·".
        var message = Loc.Format(key + ".text", cloud.Summary(ofCloud: true).Replace(" · ", ", ", StringComparison.Ordinal));
        UI.OpenPopup<ConfirmPopup>(question =>
        {
            question.Setup(Loc.Get(key + ".title"), message, yes, null, Loc.Get(key + ".yes"), Loc.Get("cloud.confirm.no"));
            question.Careful();
        });
    }

    /// <summary>
    /// LoadFromCloud writes the pending file before it clears Undecided or restarts, so after a
    /// failed write the conflict is still open and can be asked again.
    /// </summary>
    void Load()
    {
        Close().Forget();
        try
        {
            cloud.LoadFromCloud();
            UI?.ShowToast(Loc.Get("cloud.loading"));
        }
        catch (Exception fault) when (fault is IOException or UnauthorizedAccessException)
        {
            TarnLog.Error("Cloud", fault.Message);
            UI?.ShowToast(Loc.Get("save.not_written.title"));
        }
    }

    async Task Keep()
    {
        Close().Forget();
        var saved = await cloud.KeepThisPhone();
        // KeepThisPhone clears Undecided first; if it is set again after the upload, another
        // shop's copy was found there. Otherwise false means a failure or no answer in time, and a
        // late upload may still succeed.
        UI?.ShowToast(Loc.Get(saved ? "cloud.saved" : cloud.Undecided != null ? "cloud.changed" : "cloud.not_saved"));
    }

    public static CloudConflictPopup Create(Node parent)
    {
        var card = PopupCard.Create("CloudConflictPopup", parent, 1080, "cloud.conflict.title", new(48, 48, 48, 96));
        var choices = ScreenKit.Row("Choices", card.Panel, 330, 30);
        var (cloud, load) = Choice(choices, "Cloud", ScreenIcons.Folder, ScreenKit.Sky, "cloud.conflict.cloud", "LoadButton",
            "cloud.conflict.load");
        var (local, keep) = Choice(choices, "Device", ScreenIcons.Home, ScreenKit.Mint, "cloud.conflict.device", "KeepButton",
            "cloud.conflict.keep");
        // The buttons are set before Finish gets the popup, because OnInitialize subscribes to
        // both.
        return card.WithClose().Finish(new CloudConflictPopup
        {
            CloudLabel = cloud, LocalLabel = local, LoadButton = load, KeepButton = keep,
        });
    }

    /// <summary>
    /// The progress label stays without text here until OnShowing fills it.
    /// </summary>
    static (Label, Button) Choice(Node parent, string name, string icon, Color color, string title, string press, string action)
    {
        var side = ScreenKit.Panel(name, parent, Color.White).Node;
        ScreenKit.Icon(side, icon, color, 64).Pin(new(0.5f, 1), new(0, -22), new(64));
        ScreenKit.Text("Title", side, 34, Palette.Quiet).Says(title).Fill(16, 16, 190, 92);
        var progress = ScreenKit.Text("Progress", side, 40, Palette.Ink).Fill(16, 16, 118, 140);
        progress.Bold = true;
        var button = ScreenKit.Button(press, side, color, action, 40);
        button.Rect.Pin(new(0.5f, 0), new(0, 22), new(360, 84));
        return (progress, button);
    }
}
