namespace Pennyway;

/// The cat's bones, in the order of her rig. L is her left.
public enum CatBone
{
    Root, Hips, Spine, Chest, Neck, Head, EarL, EarR, EyeL, EyeR, ShutL, ShutR, Mouth, Bell,
    LegFL, PawFL, LegFR, PawFR, LegBL, PawBL, LegBR, PawBR, Tail0, Tail1, Tail2, Tail3, Tail4,
}
