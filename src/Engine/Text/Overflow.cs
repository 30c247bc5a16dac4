/*
 * The choices a Label passes to its TextBlock; Overflow is the default value.
 */
namespace Engine;

public enum Overflow { Overflow, Ellipsis, Truncate }
