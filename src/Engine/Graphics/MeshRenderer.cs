namespace Engine;

/// <summary>Shows a mesh at its node.</summary>
public class MeshRenderer : Renderer
{
    public Mesh? Mesh { get; set { if (field == value) return; field = value; Stage.Restage(this); } }

    internal override Mesh? Shape => Mesh;
}
