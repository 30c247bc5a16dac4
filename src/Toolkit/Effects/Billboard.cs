namespace Pennyway;

/// <summary>Keeps a label of the world parallel to the picture. Of two that overlap the nearer one is read.</summary>
public sealed class Billboard : Component
{
    static readonly List<Renderer> parts = [];

    public Camera? View;

    bool whole;

    protected override void LateStep()
    {
        if (!whole) Join();
        if (!View.Alive) View = Camera.Main;
        if (View.Alive) Node.Rotation = View.Node.Rotation;
    }

    // Collects what hangs on the board: by now its maker has hung up everything.
    void Join()
    {
        whole = true;
        Node.Gather(parts);
        foreach (var part in parts) part.Sign = Node;
        parts.Clear();
    }
}
