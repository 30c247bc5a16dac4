namespace Pennyway;

/// <summary>The pack a vending product comes in.</summary>
public enum VendForm { Can, Bottle, Bar, Bag, Box }

/// <summary>How a lane of a vending machine holds its goods.</summary>
public enum VendLaneKind { Column, CoilNarrow, CoilWide }

/// <summary>One lane of a vending machine: a column of cans, or a spiral on a tray.</summary>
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
