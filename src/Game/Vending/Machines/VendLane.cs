namespace Pennyway;

/// One lane of a vending machine: a column of cans, or a spiral on a tray.
public sealed record VendLane(VendLaneKind Kind, int Tray, int Index, int Pockets, int Hidden, string Code)
{
    public bool Column => Kind == VendLaneKind.Column;
    public int Capacity => Pockets + Hidden;

    public bool Takes(VendForm form) => Kind switch
    {
        VendLaneKind.Column => form is VendForm.Can or VendForm.Bottle,
        VendLaneKind.CoilNarrow => form is VendForm.Bar or VendForm.Box,
        _ => true,
    };
}
