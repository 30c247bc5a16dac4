namespace Pennyway;

/// What a product's plan needs to know of today.
readonly record struct PlanDay(int Day, float Fraction, int Missed, int InOven, bool Orderable);
