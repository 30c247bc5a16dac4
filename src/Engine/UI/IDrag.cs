/*
 * Receives the touch at each stage of a drag.
 */
namespace Engine;

public interface IDrag
{
    void Begin(Touch touch);
    void Drag(Touch touch);
    void End(Touch touch);
}
