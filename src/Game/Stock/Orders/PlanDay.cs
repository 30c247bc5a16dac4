namespace Pennyway;

/// <summary>What a product's plan needs to know of today.</summary>
readonly record struct PlanDay(int Day, float Fraction, int Missed, int InOven, bool Orderable);
