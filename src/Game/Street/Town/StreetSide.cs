namespace Pennyway;

/// <summary>Hides what is on one side of the shop's street wall from whoever stands on the other: it is not drawn for them.</summary>
[Order(Late = FrameOrder.Late.StreetSides)]
public sealed class StreetSide : Component
{
    const float WallZ = -0.2f;                                            // z from where the street can be looked at

    /// <summary>Whether the thing hangs on the room's side; otherwise on the street's.</summary>
    public bool Indoors;

    readonly List<Renderer> parts = [];
    readonly List<ShinesBy> lights = [];                                  // they hide their renderers themselves, so they are put to sleep
    bool hidden;

    /// <summary>Gathers its parts anew, with what has been added since.</summary>
    public void Refresh()
    {
        Node.Gather(lights);
        Node.Gather(parts);
        parts.RemoveAll(part => Shines(part.Node));
        Hide(hidden);
    }

    protected override void OnStart() => Refresh();

    protected override void LateStep() => Look();

    /// <summary>Shows or hides its side at once, for callers that can't wait until the frame's end.</summary>
    public void Look()
    {
        if (Camera.Main is not { } eye) return;
        bool inRoom = eye.Node.Position.Z < WallZ, now = inRoom != Indoors;
        if (now != hidden) Hide(now);
    }

    void Hide(bool now)
    {
        hidden = now;
        foreach (var part in parts) if (part.Alive) part.Hidden = now;
        foreach (var light in lights) if (light.Alive) light.Node.Active = !now;
    }

    bool Shines(Node part)
    {
        for (var node = part; node != null && node != Node; node = node.Parent) if (node.Get<ShinesBy>() != null) return true;
        return false;
    }
}
