/*
 * Numbers the joints that index `Pose.Turns`; their count must equal `Pose.Bones`, 16.
 */
namespace Engine;

public enum Bone
{
    Hips, Spine, Chest, Head,
    UpperArmL, LowerArmL, HandL,
    UpperArmR, LowerArmR, HandR,
    UpperLegL, LowerLegL, FootL,
    UpperLegR, LowerLegR, FootR,
}
