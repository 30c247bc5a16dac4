namespace Pennyway.Content;

/// What a player sees first: the shop's name and a bar, while everything else is made.
static class BootScene
{
    public static IEnumerator Build(Scene scene)
    {
        var loading = LoadingScreen.Create("Pennyway");
        loading.Node.Attach(scene);
        new Node("BootScope", scene).Add(new BootLifetimeScope { LoadingScreen = loading });
        yield return 1f;
    }
}
