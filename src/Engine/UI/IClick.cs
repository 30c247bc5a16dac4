/*
 * Receives a click, which may come without a touch.
 */
namespace Engine;

public interface IClick
{
    void Click(Touch? touch = null);
}
