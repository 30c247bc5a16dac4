namespace Engine;

/// A rim: the graphic four times right behind itself, moved to each corner.
public class Outline : Shadow
{
    public override void Apply(UiMesh mesh)
    {
        for (var i = 0; i < 4; i++) Behind(mesh, mesh.FaceCorner, Distance * new Vector2(i < 2 ? 1 : -1, i % 2 == 0 ? 1 : -1));
    }
}
