namespace Pennyway;

/// Why the oven bakes, or rests.
public enum OvenRest
{
    Bakes, Off, NoShelf, ShelvesFull, StoreroomFull, NoMoney, ShelvedOff, OverThreshold, Rested, InStoreroom,
}
