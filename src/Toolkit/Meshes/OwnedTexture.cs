namespace Pennyway;

/// Ties a texture made at run time to the object that shows it: they go together.
public sealed class OwnedTexture : Component
{
    [Fresh] public Texture? Texture;

    protected override void OnDestroyed()
    {
        if (Texture.Alive) Texture.Destroy();
    }
}
