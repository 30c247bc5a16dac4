namespace Pennyway;

/// Parts of the cat that a coat may colour on its own.
public enum CatPart { Fur, Paw, Tip, Stripe, Muzzle, Bib }

/// One point of her body: its part, the bone that holds it, and its place in metres, z from the tail to the head.
public readonly record struct CatSpot(CatPart Part, CatBone Bone, Vector3 At);
