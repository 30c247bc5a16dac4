using System.Globalization;

/// One line of the table. Counts must hold exactly, times have some air: a busy machine is no fault.
readonly record struct Line(string Name, double Value, double Target, string Unit)
{
    const double Air = 2;

    public static Line Time(string name, double ms, double target) => new(name, ms, target, "ms");
    public static Line Count(string name, double count, double target, string unit = "") => new(name, count, target, unit);

    public bool Holds => Value <= Target;
    public bool Fails => Value > (Unit == "ms" ? Target * Air : Target);

    public override string ToString() => string.Create(CultureInfo.InvariantCulture, $"{Name,-62} {Number(Value),10} {Unit,-6} ≤ {Number(Target),-9} {(Holds ? "ok" : "MISS")}");

    static string Number(double value) => value.ToString(value == Math.Floor(value) ? "0" : "0.0000", CultureInfo.InvariantCulture);
}
