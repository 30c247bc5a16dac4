/*
 * Changes a graphic's finished triangles; Graphic.Refresh calls it after Draw.
 */
namespace Engine;

public interface IMeshEffect
{
    void Apply(UiMesh mesh);
}
