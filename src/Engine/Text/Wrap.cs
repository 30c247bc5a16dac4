/*
 * Has TextBlock break lines to the box's width, except for None.
 */
namespace Engine;

public enum Wrap { None, Normal, Preserve }
