namespace Pennyway;

/// The row of a storey in which a unit stands: against the back wall, or out in the middle of the room.
public enum Lane { Wall, Front }
