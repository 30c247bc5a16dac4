namespace Engine;

public static class Rays
{
    public static bool First(Ray ray, float reach, out RayHit hit, bool triggers = true) => throw new NotImplementedException();
    public static void All(Ray ray, float reach, List<RayHit> into, bool triggers = true) => throw new NotImplementedException();
}
