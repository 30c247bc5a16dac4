namespace Pennyway;

// Two fingers or the wheel bring the view closer and take it back.
partial class ShopInput
{
    const float PinchMetres = 1.8f;                                       // closer, once two fingers have moved apart by `PinchShare`
    const float PinchShare = 0.5f;                                        // of the screen's height
    const float WheelMetres = 0.35f;                                      // a notch

    bool pinching;
    float pinchDistance;

    bool CanZoom => shopCamera.CanRise && blockers == 0;

    // True: this frame's touches belong to the pinch.
    bool Pinch()
    {
        int down = 0;
        Vector2 first = default, second = default;
        for (int i = 0; i < Pointer.Fingers.Count; i++)
        {
            var finger = Pointer.Fingers[i];
            if (!finger.Down) continue;
            if (down == 0) first = finger.At;
            if (down == 1) second = finger.At;
            down++;
        }
        if (down < 2)
        {
            bool taken = pinching;
            pinching &= down > 0;                                         // until the last finger is up
            return taken;
        }

        float distance = Vector2.Distance(first, second);
        if (pinching) shopCamera.Zoom((pinchDistance - distance) / (Math.Max(1, Screen.Height) * PinchShare) * PinchMetres, eased: false);
        else if (!CanZoom || Ui.Covers(first) || Ui.Covers(second)) return false;
        else if (End(last) is Owner.Slides or Owner.Rises) shopCamera.Catch();       // the one finger's gesture ends where it is
        (pinching, pinchDistance) = (true, distance);
        return true;
    }

    void Wheel()
    {
        if (Pointer.Wheel == 0 || blockers > 0 || Ui.Covers(Pointer.At)) return;
        if (CanZoom) shopCamera.Zoom(-Pointer.Wheel * WheelMetres, eased: true);
        else Handler?.Turn(Pointer.At, Pointer.Wheel);
    }
}
