namespace Pennyway;

/// <summary>The last move, swap or store, for as long as it can be taken back.</summary>
public sealed class EditUndo
{
    public enum Kind { None, Move, Swap, Store }

    /// <summary>For how many seconds a move can be taken back, whatever the game's clock does.</summary>
    public const float UndoSeconds = 6;

    float until = -1;

    public Kind What { get; private set; }
    public Unit? Unit { get; private set; }
    /// <summary>The unit with which a swapped one traded places.</summary>
    public Unit? Other { get; private set; }
    /// <summary>The cell to which the unit would go back.</summary>
    public int Cell { get; private set; }
    public int Floor { get; private set; }
    /// <summary>The record of a unit that was put away, with what went to the storeroom.</summary>
    public UnitSave? Saved { get; private set; }
    public int[] Poured { get; private set; } = [];
    public float[] Freshness { get; private set; } = [];
    /// <summary>Whether the unit was bought during this visit to the edit mode.</summary>
    public bool Bought { get; private set; }

    public float SecondsLeft => What == Kind.None ? 0 : Math.Max(0, until - Time.Real);
    public bool Live => SecondsLeft > 0;

    public void RecordMove(Unit? unit, int fromCell)
    {
        Clear();
        if (!unit.Alive) return;
        (Unit, Cell) = (unit, fromCell);
        Start(Kind.Move, unit.Floor);
    }

    public void RecordSwap(Unit? a, Unit? b)
    {
        Clear();
        if (!a.Alive || !b.Alive) return;
        (Unit, Other) = (a, b);
        Start(Kind.Swap, a.Floor);
    }

    public void RecordStore(UnitSave? row, int cell, int floor, int[] poured, float[] freshness, bool bought)
    {
        Clear();
        if (row == null) return;
        (Saved, Cell, Poured, Freshness, Bought) = (row, cell, poured, freshness, bought);
        Start(Kind.Store, floor);
    }

    void Start(Kind what, int floor) => (What, Floor, until) = (what, floor, Time.Real + UndoSeconds);

    public void Clear()
    {
        What = Kind.None;
        (Unit, Other, Saved, Cell, Floor, Bought, until) = (null, null, null, 0, 0, false, -1);
        (Poured, Freshness) = ([], []);
    }

    /// <summary>Says what it would take back, for the log.</summary>
    public string Describe() => What switch
    {
        Kind.Store => Saved == null ? "store" : $"store of {Saved.fixture} back to floor {Floor + 1} cell {Cell} ({SecondsLeft:0.0} s left)",
        Kind.Swap => Unit.Alive && Other.Alive ? $"swap of {Unit.Kind.Id} and {Other.Kind.Id} ({SecondsLeft:0.0} s left)" : "swap (a unit is gone)",
        Kind.Move => Unit.Alive ? $"move of {Unit.Kind.Id} back to cell {Cell} ({SecondsLeft:0.0} s left)" : "move (its unit is gone)",
        _ => "none",
    };
}
