namespace Pennyway;

/// The placed units as the main record keeps them. While the newer kinds have a section of their own they are left out here, so that older versions still read the rest.
public sealed class FixtureRows(List<FixtureSave> rows, bool newerApart) : List<FixtureSave>(rows)
{
    public bool NewerApart => newerApart;
}

public sealed class FixtureRowsFilter : RowsFilter<FixtureSave>
{
    protected override bool LeftOut(List<FixtureSave> rows, FixtureSave row) => rows is FixtureRows { NewerApart: true } && FixtureMoreSave.Kept(row.fixture);
}
