namespace Engine;

/// <summary>Phase 10: cameras by order with their hooks, then canvases by order.</summary>
static class DrawPhase
{
    static readonly List<Camera> cameras = [];
    static readonly DrawList list = new();
    static bool stays, stayed;                                            // the last picture, in this frame and in the one before

    /// <summary>Whether lists are built without a device too, only to be counted.</summary>
    internal static bool Counting { get; set; }

    /// <summary>The screen's frame is left out, because nobody will look at it. What lands in textures is still drawn.</summary>
    internal static bool Unwatched { get; set; }

    /// <summary>Keeps the last picture for this frame, as `Screen.Stay` asks for it.</summary>
    internal static void Leave() => stays = !stayed && Painter.Now is { Counts: true } && !Host.Now.Repeats;

    /// <summary>The game is paused and nobody does anything: the last picture stays until somebody does.</summary>
    internal static bool Held { get; set; }

    /// <summary>Whether this frame gets a picture of its own; asked once a frame.</summary>
    internal static bool Due()
    {
        (stayed, stays) = (stays, false);
        return !stayed && !Held;
    }

    /// <summary>Whether somebody draws, or counts what would be drawn.</summary>
    internal static bool Working => Painter.Now != null || Counting;

    internal static void Draw()
    {
        if (!Working) return;

        Line();
        foreach (var camera in cameras) if (camera.Alive) Draw(camera, paint: !Unwatched || camera.Target.Alive);
        if (!Unwatched && Painter.Now is { } screen)
        {
            CanvasFilm.DrawAll(screen);
            screen.Draw(UiDrawList.Now);
        }
        Stage.TellSeen();
    }

    /// <summary>Draws a card that opens while the last picture stays: both at once would take too long.</summary>
    internal static void DrawAhead()
    {
        if (!stayed || !CanvasFilm.Begins || Painter.Now is not { } device) return;

        Line();
        foreach (var camera in cameras) if (camera.Alive && camera.Target.Alive) Draw(camera);
        CanvasFilm.DrawAll(device);
    }

    // The cameras in their order, and all pictures that are ready for them.
    static void Line()
    {
        if (Painter.Now is { } device) Texture.Deliver(device);
        cameras.Clear();
        foreach (var camera in Camera.All)
        {
            int at = cameras.Count;
            while (at > 0 && cameras[at - 1].Order > camera.Order) at--;
            cameras.Insert(at, camera);
        }
    }

    internal static void Draw(Camera camera, bool paint = true)
    {
        if (!Working) return;

        Call(Camera.Before, camera);
        Stage.Gather(camera, list);
        if (paint && camera.Covered) Painter.Now?.Expect(list);
        else if (paint) Painter.Now?.Draw(camera, list);
        Tally.Draws += list.CallCount;
        Call(Camera.After, camera);
    }

    /// <summary>Copies the picture of the camera whose turn it is.</summary>
    internal static void Copy(Camera camera, RenderTexture film)
    {
        if (Unwatched) Painter.Now?.Draw(camera, list);                   // now somebody will look at it
        Painter.Now?.CopyScreen(film);
    }

    static void Call(Action<Camera>? hook, Camera camera)
    {
        try { hook?.Invoke(camera); }
        catch (Exception error) { Faults.Report(error, "camera"); }
    }

    internal static void Reset()
    {
        Counting = Unwatched = Held = stays = stayed = false;
        Stage.Reset();
        Particles.Reset();
        Camera.All.Clear();
        Blind.Reset();
        Lighting.Reset();
        Screen.Reset();
        Camera.Before = Camera.After = null;
    }
}
