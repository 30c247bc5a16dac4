namespace Pennyway;

/// <summary>Ties a mesh made at run time to the object that shows it: they go together.</summary>
public sealed class MeshOwner : Component
{
    [Fresh] public Mesh? Mesh;

    protected override void OnDestroyed()
    {
        if (!Mesh.Alive) return;
        if (Mesh.FarMesh.Alive) Mesh.FarMesh.Destroy();
        Mesh.Destroy();
    }
}
