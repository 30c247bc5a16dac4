namespace Pennyway;

/// Writes the pieces that the flat's first section can hold; the home feature says which those are.
public sealed class HomePlacedFilter : RowsFilter<HomePlaced>
{
    /// Set by the home feature while it runs.
    public static Func<HomePlaced, bool> Kept = _ => true;

    protected override bool LeftOut(HomePlaced row) => HomeMoreSave.SectionLive && !Kept(row);
}
