/*
 * Selects which of its drawing routines Image.Draw uses for the mesh.
 */
namespace Engine;

public enum Fill { Simple, Sliced, Tiled, Radial }
