/*
 * An immutable value, compared by its four numbers; each Letter carries one.
 */
namespace Engine;

public readonly record struct Glyph(float Width, float Height, float Advance, float Scale);
