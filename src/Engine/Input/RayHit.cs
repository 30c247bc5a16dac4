/*
 * Carries what `BoxCollider.Hit` found, its distance measured along the normalised ray.
 */
namespace Engine;

public readonly record struct RayHit(BoxCollider Box, float Distance, Vector3 Point);
