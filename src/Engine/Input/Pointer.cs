namespace Engine;

public static class Pointer
{
    public static bool Any => throw new NotImplementedException();
    public static bool Down => throw new NotImplementedException();
    public static bool Pressed => throw new NotImplementedException();
    public static bool Released => throw new NotImplementedException();
    public static Vector2 At => throw new NotImplementedException();
    public static float Wheel => throw new NotImplementedException();
    public static IReadOnlyList<Finger> Fingers => throw new NotImplementedException();
}
