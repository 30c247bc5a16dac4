namespace Pennyway;

/// What a guest sits on.
public enum CafeSeatType { BistroChair, Bench, Chair, Armchair, Pouf }
