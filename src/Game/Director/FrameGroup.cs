namespace Pennyway;

/// The groups of the shop's frame step. A fault is counted and told by its group.
public enum FrameGroup
{
    Goal, Shop, Phone, Lights, AfterHours, Thief, News, Routines, Home, Van, Demand, Clock, ClockFace, Regulars, Soak, Memory, Build, TillLevel, Stock, Hints,
    Badges, Guide, Camera, Veil, View, Flow, Music, Event, Opening, Cafe, Activities, Staff, Hud, Cards, Report, Test, Kiosk,
}
