/*
 * Shows one coin offer and reports presses on its button. The owner calls BindFree for the amount
 * and the handler, then SetButton and SetNote as the offer changes. Labels, ribbon, icon and
 * button are optional and skipped when absent.
 */
namespace Tarn;

/// <summary>One row of the coin shop.</summary>
public sealed class CoinPackView : Component
{
    /// <summary>Heaps of coins, the smallest first.</summary>
    public Node[] Pile = [];
    public RectNode? Picture;
    public Label? AmountLabel, ButtonLabel, NoteLabel;
    public Node? Ribbon, AdIcon;
    public Button? Button;

    Action<CoinPackView>? clicked;

    public long Coins { get; private set; }
    /// <summary>
    /// Where coins fly from; without a picture, the whole row.
    /// </summary>
    public RectNode Icon => Picture.IfAlive ?? Rect;

    public void BindFree(long coins, Action<CoinPackView> onClick)
    {
        (clicked, Coins) = (onClick, coins);
        // The free offer shows only the smallest heap.
        for (var i = 0; i < Pile.Length; i++) Pile[i].Active = i == 0;
        if (AmountLabel.Alive) AmountLabel.Text = NumberFormat.Cash(coins);
        if (Ribbon.Alive) Ribbon.Active = false;
        if (AdIcon.Alive) AdIcon.Active = true;
    }

    public void SetButton(string text, bool interactable)
    {
        if (ButtonLabel.Alive) ButtonLabel.Text = text;
        if (Button.Alive) Button.Interactable = interactable;
    }

    public void SetNote(string text)
    {
        if (!NoteLabel.Alive) return;
        NoteLabel.Node.Active = text.Length > 0;
        NoteLabel.Text = text;
    }

    protected override void OnCreated()
    {
        // Looks up clicked at each press, so BindFree may come later or replace the handler
        // without a second subscription.
        if (Button.Alive) Button.Clicked += () => clicked?.Invoke(this);
    }
}
