using Autofac;

namespace Tarn;

/// <summary>The scope of the scene that holds only the loading screen.</summary>
public sealed class BootLifetimeScope : Scope
{
    public LoadingScreen? LoadingScreen;

    protected override Scope Above => ProjectLifetimeScope.Ensure();

    protected override void Configure(ContainerBuilder builder)
    {
        if (!LoadingScreen.Alive)
            throw new InvalidOperationException($"{Node.Name}: Loading Screen is not set. Link the loading screen of the loading UI here.");
        builder.Existing(LoadingScreen);
        builder.Entry<BootSceneFlow>();
    }
}
