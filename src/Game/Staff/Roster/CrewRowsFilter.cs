namespace Pennyway;

/// Janitors and guards live in the crew's section while that one can be written.
public sealed class CrewRowsFilter : RowsFilter<StaffSave>
{
    protected override bool LeftOut(List<StaffSave> rows, StaffSave row) => row.apart;
}
