/*
 * Builds one looping timeline for each kind of gesture. The tweens write press, travel,
 * ripplePhase and the alphas, and Follow turns these into places, scales and colours each frame.
 * Begin resets the numbers before it starts a new loop, so nothing is left over from the last
 * gesture.
 */
namespace Tarn;

// The gestures as endless rounds on real time; each only moves a few numbers, which the pose reads.
partial class TutorialHand
{
    const float FocusTime = 0.5f;                                 // seconds

    float press;                                                  // 0 lifted, 1 on the target
    float ripplePhase = 1;                                        // growth of the ring; 1: none
    float travel;                                                 // along a swipe or drag
    float handAlpha, ghostScale, ghostAlpha;
    float focus;                                                  // 1: the hole is still wide

    Sequence Cycle(Gesture kind) => kind switch
    {
        Gesture.Tap => TapCycle(),
        Gesture.Drag => DragCycle(),
        _ => SwipeCycle(),
    };

    /// <summary>
    /// The ring starts at 0.24, just before the finger is fully down at 0.26. OutBack carries press
    /// a little below 0, so the hand springs slightly past its lifted place. handAlpha stays at the
    /// 1 set by Begin.
    /// </summary>
    Sequence TapCycle() => new Sequence()
        .Insert(0.1f, Press(0, 1, 0.16f).Ease(Ease.OutQuad))
        .Insert(0.24f, Tween.Value(0, 1, 0.65f, value => ripplePhase = value).Ease(Ease.OutCubic))
        .Insert(0.3f, Press(1, 0, 0.26f).Ease(Ease.OutBack))
        .Wait(0.35f);

    /// <summary>
    /// The finger is down by 0.34, travels from 0.36 to 1.16 and lifts from 1.18. The fade ends at
    /// 1.55, so the jump back to travel 0 in the next round is not seen.
    /// </summary>
    Sequence SwipeCycle() => new Sequence()
        .CallAt(0, () => travel = 0)
        .Insert(0, Fade(0, 1, 0.2f))
        .Insert(0.2f, Press(0, 1, 0.14f).Ease(Ease.OutQuad))
        .Insert(0.36f, Travel(0.8f))
        .Insert(1.18f, Press(1, 0, 0.16f).Ease(Ease.OutQuad))
        .Insert(1.3f, Fade(1, 0, 0.25f))
        .Wait(0.35f);

    /// <summary>
    /// The load pops up as the finger goes down and travels from 0.3 to 1.2. On release it swells
    /// to 1.1 and fades, gone by 1.4, before the round starts again.
    /// </summary>
    Sequence DragCycle() => new Sequence()
        .CallAt(0, () => (travel, ghostScale, ghostAlpha) = (0, 0.6f, 0))
        .Insert(0, Fade(0, 1, 0.15f))
        .Insert(0.15f, Press(0, 1, 0.12f).Ease(Ease.OutQuad))
        .Insert(0.15f, Tween.Value(0.6f, 1, 0.18f, value => ghostScale = value).Ease(Ease.OutBack))
        .Insert(0.15f, Tween.Value(0, 0.85f, 0.12f, value => ghostAlpha = value))
        .Insert(0.3f, Travel(0.9f))
        .Insert(1.2f, Press(1, 0, 0.14f).Ease(Ease.OutQuad))
        .Insert(1.2f, Tween.Value(1, 1.1f, 0.2f, value => ghostScale = value))
        .Insert(1.2f, Tween.Value(0.85f, 0, 0.2f, value => ghostAlpha = value))
        .Insert(1.36f, Fade(1, 0, 0.2f))
        .Wait(0.45f);

    Tween Press(float from, float to, float seconds) => Tween.Value(from, to, seconds, value => press = value);
    Tween Fade(float from, float to, float seconds) => Tween.Value(from, to, seconds, value => handAlpha = value);
    Tween Travel(float seconds) => Tween.Value(0, 1, seconds, value => travel = value).Ease(Ease.InOutSine);
}
