/*
 * Runs the restart as one coroutine on a node of its own: fade the cover in, swap and destroy the
 * scene, end the project's services, load the first scene, fade out. The node has to outlive the
 * scene it destroys, which is why AppReboot keeps it.
 */
namespace Tarn;

/// <summary>Covers the screen, ends every scene and service, and loads the first scene again.</summary>
sealed class AppRebootRunner : Component
{
    const float FadeIn = 0.28f;                                   // seconds
    const float FadeOut = 0.45f;                                  // seconds

    CanvasGroup cover = null!;

    protected override void OnCreated()
    {
        Node.Add(new Canvas { Order = 32767, TakesTouches = true, Reference = new(1920, 1080) });
        cover = Node.Add(new CanvasGroup { Alpha = 0, BlocksTouches = true });
        new RectNode("Cover", Node).Fill().Add(new Image { Color = Palette.Cream, TakesTouches = true });
    }

    protected override void OnStart() => Run(Reboot());

    /// <summary>
    /// Lets AppReboot.InApp work again, also if the node goes before the coroutine ends.
    /// </summary>
    protected override void OnDestroyed() => AppReboot.Finish();

    IEnumerator Reboot()
    {
        for (var t = 0f; t < FadeIn; t += Time.RealDelta)
        {
            cover.Alpha = Maths.Smooth(t / FadeIn);
            yield return null;
        }
        cover.Alpha = 1;
        Time.Scale = 1;
        Sound.Paused = false;

        // The empty scene takes over first, so World.Scene does not point at one being destroyed.
        var last = World.Scene;
        World.Scene = new Scene("Reboot " + Time.Utc().Ticks);
        last.Destroy();                                           // its scope ends with it, before the services that it uses
        yield return null;

        if (ProjectLifetimeScope.Current.Alive) ProjectLifetimeScope.Current.Node.Destroy();
        yield return null;
        yield return null;

        // Set again, since frames have passed in which ending code could change it.
        Time.Scale = 1;
        var load = World.Load(AppReboot.FirstScene, alone: true);
        while (load is { Done: false }) yield return null;
        // Gives the new scene three frames under the full cover.
        for (var i = 0; i < 3; i++) yield return null;

        for (var t = 0f; t < FadeOut; t += Time.RealDelta)
        {
            cover.Alpha = 1 - Maths.Smooth(t / FadeOut);
            yield return null;
        }
        Node.Destroy();
    }
}
