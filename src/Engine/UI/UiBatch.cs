namespace Engine;

/// A run of triangles that share a picture: one draw. Letters and plain colour are in any batch;
/// without a texture there is nothing else in it.
readonly record struct UiBatch(Texture? Texture, int Start, int Count);
