/*
 * Lists the looks; `Material` starts all but Toon and Sky transparent.
 */
namespace Engine;

public enum Look { Toon, Glass, Glow, Shade, Sky, Sprite }
