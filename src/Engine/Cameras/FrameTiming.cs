/*
 * Carries one frame's times in milliseconds through `Screen.Timing`, which `Screen.Reset` sets to
 * null.
 */
namespace Engine;

public readonly record struct FrameTiming(float Gpu, float Main, float Present, float Render);
