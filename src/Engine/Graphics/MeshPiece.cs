/*
 * Couples one submesh of a mesh with a matrix, compared by value.
 */
namespace Engine;

public readonly record struct MeshPiece(Mesh Mesh, int Submesh, Matrix4x4 Matrix);
