namespace Pennyway;

/// The groups of the shop's frame step. A fault is counted and told by its group.
public enum FrameGroup
{
    Goal, AfterHours, Demand, Clock, ClockFace, Regulars, Build, TillLevel, Stock, Hints, Badges, Guide, Camera, Veil, View, Flow, Music, Opening, Staff,
    Hud, Cards, Report, Test,
}
