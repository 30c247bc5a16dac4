namespace Pennyway;

/// What the barista may bake today. Trays ahead of demand are few, and their cost follows what pastries brought yesterday.
/// Amounts in cents, the time in seconds.
public readonly record struct OvenDay(float Left, int Spent, int Budget, int Ahead, int Pace)
{
    const int LeastBudget = 4000;
    const int LeastPace = 2;
    const float BudgetShare = 2;

    public static (int Budget, int Pace) After(int soldYesterday, int worthYesterday, float meanTray) =>
        (Math.Max(LeastBudget, (int)MathF.Round(worthYesterday * BudgetShare)), Math.Max(LeastPace, (int)MathF.Ceiling(soldYesterday / MathF.Max(1, meanTray) - 0.0001f) + 1));
}
