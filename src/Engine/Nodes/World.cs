namespace Engine;

public static class World
{
    public static Scene Scene { get; set; } = default!;
    public static void Define(string name, Func<Scene, IEnumerator> build) => throw new NotImplementedException();
    public static SceneLoad? Load(string name, bool alone = false) => throw new NotImplementedException();
    public static Node? Find(string name) => throw new NotImplementedException();
    public static T? First<T>(bool inactive = true) where T : class => throw new NotImplementedException();
    public static void Gather<T>(List<T> into, bool inactive = true) where T : class => throw new NotImplementedException();
}
