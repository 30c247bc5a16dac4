namespace Pennyway;

/// <summary>The order cart between two runs of the game. Lines of goods that can't be ordered yet stay in it out of sight.</summary>
public sealed class CartSave
{
    public int version = 1;
    public List<StockSave> lines = [];                                    // boxes
}
