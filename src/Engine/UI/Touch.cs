namespace Engine;

/// <summary>One finger on the interface, from press to lift.</summary>
public class Touch
{
    internal Touch(int id) => Id = id;

    public int Id { get; }

    /// <summary>Where the finger is, in pixels from the bottom left.</summary>
    public Vector2 At { get; internal set; }

    /// <summary>How far the finger moved since the last frame; when a drag begins, since the press.</summary>
    public Vector2 Delta { get; internal set; }

    public Vector2 Start { get; internal set; }

    /// <summary>Whether it moved far enough to drag something; its lift is no click any more.</summary>
    public bool Dragged { get; internal set; }

    /// <summary>Who is dragged. May be handed on while a drag begins: the new one then gets the rest of it.</summary>
    public Component? Target { get; set; }

    // The nodes whose components hear of the press and of a click.
    internal Node? Pressed, Clicked;
    internal bool Held;
}

/// <summary>Hears when a finger comes down on its node and when it lifts.</summary>
public interface IPress
{
    void Press(Touch touch);
    void Release(Touch touch);
}

/// <summary>Hears when its node is clicked.</summary>
public interface IClick
{
    void Click(Touch? touch = null);
}

/// <summary>Hears of drags on its node.</summary>
public interface IDrag
{
    void Begin(Touch touch);
    void Drag(Touch touch);
    void End(Touch touch);
}
