namespace Engine;

public static class Assets
{
    public static void Add<T>(string name, Func<T> make) where T : class => throw new NotImplementedException();
    public static T? Get<T>(string name) where T : class => throw new NotImplementedException();
    public static IReadOnlyList<T> All<T>(string folder) where T : class => throw new NotImplementedException();
}
