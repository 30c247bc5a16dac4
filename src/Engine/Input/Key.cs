/*
 * Numbers the keys; `Keys` shifts by these values, so Paste is bit 17.
 */
namespace Engine;

public enum Key { Escape, Enter, Tab, Space, Backspace, Left, Right, Up, Down, F1, F12, Home, End, Delete, MarkAll, Copy, Cut, Paste }
