/*
 * Receives a touch when it presses and when it releases.
 */
namespace Engine;

public interface IPress
{
    void Press(Touch touch);
    void Release(Touch touch);
}
