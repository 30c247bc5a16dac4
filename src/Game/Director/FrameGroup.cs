namespace Pennyway;

/// The groups of the shop's frame step. A fault is counted and told by its group.
public enum FrameGroup
{
    Goal, AfterHours, Demand, Clock, ClockFace, Veil, View, Flow, Music, Staff,
    Hud, Cards, Report,
}
