namespace Engine;

/// <summary>The two places of the interface in a frame.</summary>
static class UiPhase
{
    static (int, int) screen;

    /// <summary>Gives buttons, drags and fields this frame's touches before any step sees them; phase 2.</summary>
    internal static void Touches()
    {
        Fit();
        TouchRoute.Run();
        if (Ui.Selected is TextField field) field.Edit();
    }

    /// <summary>Makes the interface ready to be drawn, in phase 9:
    /// layout, `Ui.Fitting`, layout of what changed, meshes, `Ui.Rendering`.</summary>
    internal static void Arrange()
    {
        Fit();
        Layout.Run();
        if (Ui.Fitting is { } fitting)
        {
            RunGuarded(fitting, nameof(Ui.Fitting));
            Layout.Run();
        }
        Button.FadeAll();
        CanvasPainter.Paint(DrawPhase.Counting || Screen.Live);
        if (Ui.Rendering is { } rendering) RunGuarded(rendering, nameof(Ui.Rendering));
    }

    internal static void Reset()
    {
        screen = default;
        Canvas.All.Clear();
        Layout.Reset();
        CanvasPainter.Reset();
        TouchRoute.Reset();
        Button.Reset();
        Ui.Reset();
    }

    // The window may have another size, and a canvas may hang elsewhere.
    static void Fit()
    {
        var now = (Screen.Width, Screen.Height);
        foreach (var canvas in Canvas.All)
            if (now != screen || canvas.IsRoot != (canvas.Root == canvas)) canvas.Refit();
        screen = now;
    }

    static void RunGuarded(Action hook, string name)
    {
        try { hook(); }
        catch (Exception error) { Faults.Report(error, name); }
    }
}
