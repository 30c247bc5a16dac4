/*
 * Times a card from PerfCardBegin to its next drawing and logs one line; Ui.Fitting parts building
 * from drawing, and Ui.Rendering ends the measurement and unhooks both handlers.
 */
namespace Pennyway;

/// For developers: scrolls the open card, and times how long a card takes to be built and drawn.
partial class MarketHud
{
    string cardName = "";
    int cardRows = -1, cardBuilt = -1;
    double cardFrom, cardBuildMs = -1, cardCanvasFrom;
    bool cardTimed;

    /// 1 is the top.
    public void DevScrollCard(float to)
    {
        if (modal.IfAlive?.Find<ScrollView>() is { Vertical: true } list) list.Position = list.Position with { Y = Math.Clamp(to, 0, 1) };
    }

    public void PerfCardBegin(string? name)
    {
        (cardName, cardRows, cardBuilt, cardBuildMs, cardFrom) = (string.IsNullOrEmpty(name) ? "card" : name, -1, -1, -1, Time.Ms);
        // A second begin before the drawing restarts the figures, but must not hook the handlers
        // twice.
        if (cardTimed) return;
        cardTimed = true;
        Ui.Fitting += PerfCardBuilt;
        Ui.Rendering += PerfCardDrawn;
    }

    public void PerfCardRows(int rows, int built)
    {
        (cardRows, cardBuilt) = (rows, built);
        // Below zero means not yet measured, so only the first report counts.
        if (cardBuildMs < 0) cardBuildMs = Time.Ms - cardFrom;
    }

    void PerfCardBuilt()
    {
        cardCanvasFrom = Time.Ms - cardFrom;
        // Without a report of rows, building ends here.
        if (cardBuildMs < 0) cardBuildMs = cardCanvasFrom;
    }

    void PerfCardDrawn()
    {
        ForgetCardTimes();
        // Begun at 100, fitted at 130, drawn at 142: 142 - 100 - 30 = 12 ms.
        Device.Log(FormattableString.Invariant($"[Perf] {cardName}: {cardBuilt} of {cardRows} rows, built in {cardBuildMs:0.0} ms, drawn in {Time.Ms - cardFrom - cardCanvasFrom:0.0} ms"));
    }

    void ForgetCardTimes()
    {
        if (!cardTimed) return;
        cardTimed = false;
        Ui.Fitting -= PerfCardBuilt;
        Ui.Rendering -= PerfCardDrawn;
    }

    protected override void OnDestroyed() => ForgetCardTimes();
}
