namespace Tarn;

/// <summary>The row on the screen of a won level that fills towards the next chest.</summary>
public sealed partial class ChestProgressView : Component
{
    public ProgressBar? Bar;
    public Label? Label;
    /// <summary>Runs while the chest can be opened.</summary>
    public UIMotion? ReadyMotion;

    public void Show(int before, int after, int required, bool ready)
    {
        Node.Active = true;
        required = Math.Max(1, required);
        if (Label.Alive) Label.Text = Loc.Format("chest.progress", Math.Min(after, required), required);
        if (Bar.Alive)
        {
            Bar.SetValue((float)before / required, animate: false);
            Bar.SetValue((float)after / required);
        }
        if (ReadyMotion.Alive) ReadyMotion.Enabled = ready;
    }

    public void Hide() => Node.Active = false;
}
