namespace Tarn;

/// <summary>The wheel's slices and how often it may turn.</summary>
public sealed class SpinWheelConfig : FeatureConfig
{
    readonly float freeSpinHours = 24, spinDuration = 4;
    readonly int adSpinsPerDay = 3, extraTurns = 5;

    public override string Id => "spin_wheel";
    public IReadOnlyList<Slice> Slices { get; init; } = [];
    public float FreeSpinHours { get => Math.Max(0, freeSpinHours); init => freeSpinHours = value; }
    public int AdSpinsPerDay { get => Math.Max(0, adSpinsPerDay); init => adSpinsPerDay = value; }
    public float SpinDuration { get => Math.Max(0.5f, spinDuration); init => spinDuration = value; }   // seconds
    /// <summary>Whole turns before the wheel stops.</summary>
    public int ExtraTurns { get => Math.Max(1, extraTurns); init => extraTurns = value; }

    public sealed class Slice
    {
        public Reward Reward { get; init; } = new();
        /// <summary>How likely the slice is beside the others; below 0 counts as 0.</summary>
        public float Weight { get; init; } = 1;
        public Color Color { get; init; } = Color.White;
    }
}
