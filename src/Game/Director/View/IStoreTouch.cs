namespace Pennyway;

/// Who gets the touches on the shop in a mode. Points are screen pixels from the bottom left.
public interface IStoreTouch
{
    /// True keeps the press: its moves come as `Hold`, its end as `Release`, and the camera stays.
    bool Press(Vector2 at);
    void Hold(Vector2 at);
    void Release(Vector2 at);
    /// A short press that was not kept.
    void Tap(Vector2 at);
    /// The wheel, where it doesn't bring the view closer. Upwards is positive.
    void Turn(Vector2 at, float notches) { }
}
