/*
 * Keeps the ground floor's shell in step with the layout grid. BuildEnd makes the far end and
 * hooks up the painters for finishes; Follow then reads the grid, moves that end and matches the
 * side entrances to the door cells. The length last built and the longest one reached are
 * remembered between calls, and they decide whether people are moved inside or a feast is held.
 * The painters run later, when a style calls them back.
 */
namespace Pennyway;

/// <summary>The building follows the layout: its far end, its side doors, and the finishes it wears.</summary>
public sealed partial class Building(ShopDirector shop) : Feature(shop)
{
    const float SameSpot = 0.05f;                                         // metres

    readonly List<int> doorCells = [];

    public Neighbourhood? Town { get; private set; }
    public Nooks? Nooks { get; private set; }

    ShopTail? tail;
    /// <summary>
    /// Both stay 0 until Grow first runs; roomLongest never goes down.
    /// </summary>
    float roomBuilt, roomLongest;

    public void BuildEnd()
    {
        if (!Shop.Style.Alive) return;
        HookStyles(Shop.Style);
        tail = ShopTail.Create(Shop.Style, Catalog);
    }

    /// <summary>Finds the town that a loading scene has built already, or builds it.</summary>
    public void FindTown() => Town = World.First<Neighbourhood>() ?? Neighbourhood.Create(Shop.Node, Catalog);

    /// <summary>
    /// Can be called again and again: the nooks are made the first time and reused, and end and
    /// doors change only where they differ from the grid.
    /// </summary>
    public void Follow()
    {
        People.Curious.Corners = Nooks ??= new(Shop, new Node("Nooks", Shop.Node).Add(new StreetSide { Indoors = true }).Node, 0);
        Nooks.Follow(open: true);
        Grow(Grid.RoomEnd);
        OpenSideDoors();
    }

    public override void Evening(DayReport slip) => Nooks?.ForgetHidden();

    void Grow(float end)
    {
        // A skipped change leaves roomBuilt as it was, so tiny shifts add up until they count.
        if (!tail.Alive || MathF.Abs(end - roomBuilt) < Storeys.SameEnd) return;
        var (before, longest) = (roomBuilt, roomLongest);
        (roomBuilt, roomLongest) = (end, MathF.Max(longest, end));
        tail.SetEnd(end, before > 0 && (end > before || Shop.Shortening.WallGlides));
        FloorBlocks.EndAt(0, end);
        // The first length is no growth: nobody is moved and nothing is celebrated.
        if (before <= 0) return;
        if (end < before - Storeys.SameEnd) StepInside(0, before, end);
        // Only a new record is a feast. After 12, 10 and 12 again there is none; going from 10 to
        // 14 then celebrates 12 to 14 only.
        if (end > longest + Storeys.SameEnd && Shop.ViewFloor == 0) Shop.Run(Celebrate(MathF.Max(before, longest), end));
    }

    // One side entrance at every door cell, none elsewhere.
    void OpenSideDoors()
    {
        Grid.DoorCells(doorCells);
        // Backwards, so that an entrance leaving the list shifts none still to be visited.
        for (int i = ShopEntrance.All.Count - 1; i >= 0; i--)
        {
            var entrance = ShopEntrance.All[i];
            if (!doorCells.Exists(cell => MathF.Abs(Grid.CellX(cell) - entrance.X) < SameSpot)) entrance.Node.DestroyNow();
        }
        foreach (int cell in doorCells)
        {
            float x = Grid.CellX(cell);
            if (ShopEntrance.All.Any(entrance => MathF.Abs(entrance.X - x) < SameSpot)) continue;
            ShopEntrance.Create(Shop.Node, Catalog, x).Sign.Show(Shop.Sign?.SaysOpen ?? true, animate: false);
        }
    }

    // Finishes that the scene did not bring are painted when they are first shown.
    void HookStyles(ShopStyle style)
    {
        style.BuildLower = PaintLower;
        style.Preset(State.Data.lower);
        // Static, so one painter serves all styles, whereas BuildLower is set on this style alone.
        ShopStyle.BuildMissing = PaintStyle;
    }

    Node? PaintStyle(ShopStyle style, bool wall, int index)
    {
        if (index < 0 || index >= (wall ? ShopStyle.WallsKeys.Length : ShopStyle.FloorsKeys.Length)) return null;
        try
        {
            var geo = new Geo { Skin = new(Catalog.Toon) };
            if (wall) ShopStyle.FirstRoomCoat(geo, index);
            else ShopStyle.FirstRoomFloor(geo, index);
            return geo.Bake(wall ? $"WallPaint_{index}" : $"Floor_{index}", Shop.Node);
        }
        catch (Exception fault)
        {
            Device.Log($"[Shop] building {(wall ? "paint" : "floor")} {index} failed: {fault.Message}", fault);
            return null;
        }
    }

    /// <summary>
    /// Unlike walls and floors, index 0 paints nothing here. A failure is logged and gives null
    /// too.
    /// </summary>
    Node? PaintLower(int lower, int coat, bool over)
    {
        if (lower <= 0 || lower >= ShopStyle.LowersKeys.Length) return null;
        try
        {
            var geo = new Geo { Skin = new(Catalog.Toon) };
            ShopStyle.FirstRoomLower(geo, lower, coat, over);
            return geo.Bake($"Lower_{lower}_{coat}", Shop.Node);
        }
        catch (Exception fault)
        {
            Device.Log($"[Layout] building lower wall {lower} failed: {fault.Message}", fault);
            return null;
        }
    }
}
