namespace Tarn;

/// One developer command: a button under a heading.
public sealed class CheatCommand
{
    public string Group = "";
    public string Label = "";
    public Action? Execute;
}
