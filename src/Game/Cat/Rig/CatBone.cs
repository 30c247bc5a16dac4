namespace Pennyway;

/// <summary>The cat's bones, in the order of her rig. L is her left.</summary>
public enum CatBone
{
    Root, Hips, Spine, Chest, Neck, Head, EarL, EarR, EyeL, EyeR, ShutL, ShutR, Mouth, Bell,
    LegFL, PawFL, LegFR, PawFR, LegBL, PawBL, LegBR, PawBR, Tail0, Tail1, Tail2, Tail3, Tail4,
}

/// <summary>Parts of the cat that a coat may colour on its own.</summary>
public enum CatPart { Fur, Paw, Tip, Stripe, Muzzle, Bib }

/// <summary>One point of her body: its part, the bone that holds it, and its place in metres, z from the tail to the head.</summary>
public readonly record struct CatSpot(CatPart Part, CatBone Bone, Vector3 At);
