/*
 * Sets the canvas's Match from the shape of the screen, at creation and again in a step that finds
 * the screen size changed.
 */
namespace Tarn;

/// <summary>Screens wider than the reference keep their height, all others their width.</summary>
public sealed class CanvasScalerAdapter : Component
{
    Canvas? canvas;
    (int, int) lastScreen;

    public void Apply()
    {
        lastScreen = (Screen.Width, Screen.Height);
        if (!canvas.Alive || Screen.Height < 1 || canvas.Reference.Y <= 0) return;
        // With a reference of 1080 by 1920 (0.5625), a screen of 1200 by 1920 (0.625) gives 1.
        canvas.Match = (float)Screen.Width / Screen.Height > canvas.Reference.X / canvas.Reference.Y ? 1 : 0;
    }

    protected override void OnCreated()
    {
        canvas = Node.Get<Canvas>();
        Apply();
    }

    protected override void Step()
    {
        if (lastScreen != (Screen.Width, Screen.Height)) Apply();
    }
}
