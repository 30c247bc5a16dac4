/*
 * Builds the till's layer, with a way back and a hint line, and keeps the line last set for the
 * till.
 */
namespace Pennyway;

/// At the till.
partial class MarketHud
{
    void BuildTill()
    {
        till = UIBuild.Stretch(UIBuild.Rect("Till", root));
        Back(till);
        tillHint = Hint(till, "");
        // The label sits inside a pill, so its parent is hidden; otherwise an empty pill would
        // show.
        tillHint.Node.Parent!.Active = false;
    }

    void BuildFlow() { }
    void ShowTillStep() { }
    void Nudges() { }
    void TickFlow() => StackLeftColumn();
    void TickShelfHand() { }
    void StackShelfColumn() { }
    void TickTillHand() { }

    public void SetTillLine(string? line)
    {
        tillLine = line;
    }
}
