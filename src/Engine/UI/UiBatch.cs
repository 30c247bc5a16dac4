namespace Engine;

/// A run of triangles that share a texture: one draw. Without a texture every vertex is plain colour.
readonly record struct UiBatch(Texture? Texture, int Start, int Count);
