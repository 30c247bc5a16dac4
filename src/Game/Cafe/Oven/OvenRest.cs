namespace Pennyway;

/// Why the oven bakes, or rests.
public enum OvenRest
{
    Bakes, Off, NoShelf, ShelvesFull, StockroomFull, NoMoney, ShelvedOff, OverThreshold, Rested, InStockroom,
}
