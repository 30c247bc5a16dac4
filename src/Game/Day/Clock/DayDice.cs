namespace Pennyway;

/// <summary>Chance that a restart doesn't change: for one purpose a day always draws the same.</summary>
static class DayDice
{
    public const int Spills = 1;
    public const int Rush = 2;
    public const int MorningRoutines = 4;
    public const int EveningRoutines = 5;
    public const int Box = 6;
    public const int RushTheme = 7;

    const int Purposes = 64;

    /// <summary>Dice for one purpose, which fall the same way all day.</summary>
    public static Dice For(int purpose, int day) => new(Maths.Scatter(day * Purposes + purpose));
}
