/*
 * Pairs a starting point with a direction, which isn't normalised here.
 */
namespace Engine;

public readonly record struct Ray(Vector3 From, Vector3 Along);
