namespace Pennyway.Content;

/// <summary>The cells that units stand on begin right beside the glazed front; what hangs on the wall makes way for them.</summary>
partial class ShopScene
{
    void BuildGrid()
    {
        var grid = new Node("StoreGrid", market).Add(new StoreGrid());
        if (room.Child("WallDecor") is not { } holder) return;
        foreach (var piece in holder.Children) grid.Bare.WallDecor.Add(piece);
    }
}
