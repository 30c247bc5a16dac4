namespace Engine;

public class Dice
{
    public Dice(int seed) { }
    public int Next() => throw new NotImplementedException();
    public float Value() => throw new NotImplementedException();
    public float Range(float low, float high) => throw new NotImplementedException();
    public int Range(int low, int end) => throw new NotImplementedException();
    public static Dice Free { get; set; } = default!;
}
