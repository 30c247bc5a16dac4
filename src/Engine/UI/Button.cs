namespace Engine;

public class Button : Component, IPress, IClick
{
    public bool Interactable { get; set; } = default!;
    public bool Tinted { get; set; } = default!;
    public Graphic? Target { get; set; } = default!;
    public Tints Tints { get; set; } = default!;
    public Action? Clicked { get; set; } = default!;
    public void Press(Touch touch) => throw new NotImplementedException();
    public void Release(Touch touch) => throw new NotImplementedException();
    public void Click(Touch? touch = null) => throw new NotImplementedException();
}
