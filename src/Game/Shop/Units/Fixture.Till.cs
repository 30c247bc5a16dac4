namespace Pennyway;

/// An extra till and its queue, which keeps clear of other tills, the quick till and the room's ends.
partial class Fixture
{
    const float TillBack = 0.405f;                                        // metres from the unit's back edge to the counter's middle

    /// Given by the grid, or as it was saved.
    public int TillNumber { get; set; }
    /// Takes shoppers without a cashier posted there.
    public bool TillOpen { get; set; }

    void BuildTill()
    {
        TapBox(new(0, 0.42f, -TillBack), new(2, 0.84f, 0.8f));
    }

    public void LayTillLine(IReadOnlyList<Fixture> others, float roomEnd, Func<int, float, float, bool>? taken)
    {
    }

}
