namespace Engine;

public class CanvasGroup : Component, IFaded
{
    public float Alpha { get; set; } = default!;
    public bool Interactable { get; set; } = default!;
    public bool BlocksTouches { get; set; } = default!;
}
