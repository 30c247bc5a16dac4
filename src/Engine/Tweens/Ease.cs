/*
 * Names the curves that `Eases.At` turns into numbers.
 */
namespace Engine;

public enum Ease
{
    Linear,
    InQuad, OutQuad, InOutQuad,
    InCubic, OutCubic, InOutCubic,
    OutQuart,
    InSine, OutSine, InOutSine,
    InBack, OutBack,
    OutBounce,
}
