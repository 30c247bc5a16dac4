namespace Pennyway;

/// Chance that a restart doesn't change: for one purpose a day always draws the same.
static class DayDice
{
    public const int Spills = 1, Rush = 2, Thief = 3;

    const int Purposes = 64;

    public static Dice For(int purpose, int day) => new(PriceBook.Mix(day * Purposes + purpose));
}
