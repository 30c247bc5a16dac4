namespace Pennyway;

/// Keeps a label of the world parallel to the picture.
public sealed class Billboard : Component
{
    public Camera? View;

    protected override void LateStep()
    {
        if (!View.Alive) View = Camera.Main;
        if (View.Alive) Node.Rotation = View.Node.Rotation;
    }
}
