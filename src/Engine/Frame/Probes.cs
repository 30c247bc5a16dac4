namespace Engine;

public static class Probes
{
    public static void Add(string name, Func<bool> test) => throw new NotImplementedException();
}
