namespace Pennyway;

/// The street's measures: x runs along it, z from the shop front to the houses across. In metres.
public static class StreetRow
{
    public const float RoadTop = -0.07f, ZebraX = -1.95f, KerbNear = 2.44f, KerbFar = 6.06f, RoadMid = 4.25f;
    public const float LaneOut = 3.45f, LaneBack = 4.55f, FromX = -24, ToX = 28;

    public static readonly (float Low, float High) NearLanes = (0.85f, 1.3f), FarLanes = (6.64f, 6.82f);
    public static readonly (float Low, float High) NearSpan = (-14.5f, 20), FarSpan = (-21, 27);

    /// Shop windows across the street that are worth a look.
    public static readonly float[] Windows = [-9.4f, -5.1f, -0.6f, 3.2f, 7.3f, 11.6f];
}
