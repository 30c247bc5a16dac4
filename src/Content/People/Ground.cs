namespace Pennyway.Content.People;

/// <summary>A surface to draw on: x, y and height above it give a point, and the normal to light it with.</summary>
delegate (Vector3 Point, Vector3 Normal) Ground(float x, float y, float lift);
