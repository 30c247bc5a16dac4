namespace Pennyway;

/// <summary>What gets the touches on the shop in a mode. Points are screen pixels from the bottom left.</summary>
public interface IShopTouch
{
    /// <summary>Called when a finger comes down. True keeps the press:
    /// its moves come as `Hold`, its end as `Release`, and the camera stays.</summary>
    bool Press(Vector2 at);
    void Hold(Vector2 at);
    void Release(Vector2 at);
    /// <summary>Called for a short press that was not kept.</summary>
    void Tap(Vector2 at);
    /// <summary>Called for the wheel, where it doesn't bring the view closer. Upwards is positive.</summary>
    void Turn(Vector2 at, float notches) { }
}
