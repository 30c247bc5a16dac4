/*
 * Fills the bar in three stretches: to 0.5 while the boot tasks run, to 0.95 while the game scene
 * loads, and the rest while the minimum loading time runs out. The scene is loaded only once the
 * app is ready and held until the bar is full. Then it becomes the current scene, and the boot
 * scene is destroyed after the fade.
 */
namespace Tarn;

/// <summary>Moves the loading bar while the app boots and the game scene loads, then hands over to it.</summary>
public sealed class BootSceneFlow(IAppState app, GameConfig config, LoadingScreen loading) : IStartAsync
{
    const float HeldAt = 0.9f;                                    // a held scene's progress stops here

    public async Task StartAsync(CancellationToken cancel)
    {
        var bootScene = World.Scene;
        var began = Time.Real;
        loading.SetProgress(0);

        while (!app.IsReady)
        {
            loading.SetProgress(app.BootProgress * 0.5f);
            await Main.NextFrame(cancel);
        }

        if (World.Load(config.GameSceneName) is not { } load)
        {
            TarnLog.Error("Boot", $"Scene '{config.GameSceneName}' is not in the build settings.");
            return;
        }
        load.Hold = true;
        while (load.Progress < HeldAt)
        {
            // A load progress of 0.45 gives 0.5 + 0.5 * 0.45 = 0.725.
            loading.SetProgress(0.5f + load.Progress / HeldAt * 0.45f);
            await Main.NextFrame(cancel);
        }

        while (Time.Real - began < config.MinLoadingTime)
        {
            var waited = Math.Clamp((Time.Real - began) / Math.Max(0.01f, config.MinLoadingTime), 0, 1);
            loading.SetProgress(0.95f + 0.05f * waited);
            await Main.NextFrame(cancel);
        }

        loading.SetProgress(1);
        load.Hold = false;
        while (!load.Done) await Main.NextFrame(cancel);

        if (World.Find(config.GameSceneName) is Scene game) World.Scene = game;
        await loading.Hide();
        bootScene.Destroy();
    }
}
