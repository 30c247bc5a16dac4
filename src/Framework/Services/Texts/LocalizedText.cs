/*
 * Shows the text of a key in the label on its node, on enabling and again whenever Loc.Changed
 * fires.
 */
namespace Tarn;

/// <summary>Keeps the text beside it in step with the translation table.</summary>
public sealed class LocalizedText : Component
{
    [Copied] string key = "";
    ITextBlock? label;

    public string Key
    {
        get => key;
        set
        {
            key = value;
            if (Node.Alive) Refresh();
        }
    }

    public void Refresh()
    {
        // Before a table is bound the label keeps its text; Loc.Bind raises Changed, which leads
        // back here.
        if (key.Length == 0 || !Loc.IsReady) return;
        label ??= Node.Get<ITextBlock>();
        if (label != null) label.Text = Loc.Get(key);
    }

    protected override void OnEnabled()
    {
        Loc.Changed += Refresh;
        // Catches up on a language change missed while disabled.
        Refresh();
    }

    protected override void OnDisabled() => Loc.Changed -= Refresh;
}
