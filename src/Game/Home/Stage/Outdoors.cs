namespace Pennyway;

/// What the day is like before the flat's windows. `Falls`: it rains, or snows in winter.
readonly record struct Outdoors(bool Evening = false, bool Winter = false, bool Falls = false);
