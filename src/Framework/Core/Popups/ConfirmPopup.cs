namespace Tarn;

/// <summary>A question with two answers.</summary>
public sealed class ConfirmPopup : UIPopup
{
    public Label? TitleLabel, MessageLabel, YesLabel, NoLabel;
    public Button YesButton = null!, NoButton = null!;

    Action? onYes, onNo;

    /// <summary>Sets the question and what its answers do. A missing action only closes; missing texts are the usual Yes and No.</summary>
    public void Setup(string title, string message, Action? yes, Action? no, string? yesText = null, string? noText = null)
    {
        if (TitleLabel.Alive) TitleLabel.Text = title;
        if (MessageLabel.Alive) MessageLabel.Text = message;
        if (YesLabel.Alive) YesLabel.Text = yesText ?? Loc.Get("common.yes");
        if (NoLabel.Alive) NoLabel.Text = noText ?? Loc.Get("common.no");
        (onYes, onNo) = (yes, no);
    }

    /// <summary>Lets the Enter key answer No, so that nobody says Yes by accident.</summary>
    public void Careful() => Ui.Selected = NoButton;

    public override Button Main => ReferenceEquals(Ui.Selected, NoButton) ? NoButton : YesButton;

    protected override void OnInitialize()
    {
        YesButton.Clicked += () => Answer(onYes);
        NoButton.Clicked += () => Answer(onNo);
    }

    void Answer(Action? action)
    {
        Close().Forget();
        action?.Invoke();
    }

    public static ConfirmPopup Create(Node parent)
    {
        var card = PopupCard.Create("ConfirmPopup", parent, 860, null, new(56, 44, 56, 96), 30);
        var title = card.Title;
        var message = ScreenKit.Text("Text", card.Panel, 44, Palette.Ink);
        (message.Wrap, message.MinSize) = (Wrap.Normal, 30);

        var buttons = ScreenKit.Row("Buttons", card.Panel, 110, 30);
        var no = ScreenKit.Button("NoButton", buttons, ScreenKit.Sky, null, 46);
        var yes = ScreenKit.Button("YesButton", buttons, ScreenKit.Mint, null, 46);
        return card.Finish(new ConfirmPopup
        {
            TitleLabel = title, MessageLabel = message,
            YesButton = yes, YesLabel = yes.Node.Find<Label>(),
            NoButton = no, NoLabel = no.Node.Find<Label>(),
        });
    }
}
