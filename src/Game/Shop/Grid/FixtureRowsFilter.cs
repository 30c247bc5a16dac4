namespace Pennyway;

/// The newer unit kinds live in a section of their own while that one can be written, so that older versions still read the rest.
public sealed class FixtureRowsFilter : RowsFilter<FixtureSave>
{
    protected override bool LeftOut(FixtureSave row) => FixtureMoreSave.SectionLive && FixtureMoreSave.Kept(row.fixture);
}
