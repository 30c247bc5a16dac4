namespace Pennyway.Content;

// Makes the cells for units: they begin right beside the glazed front, and what hangs on the wall makes way for them.
partial class ShopScene
{
    void BuildGrid()
    {
        var grid = new Node("ShopGrid", shop).Add(new ShopGrid());
        if (room.Child("WallDecor") is not { } holder) return;
        foreach (var piece in holder.Children) grid.Bare.WallDecor.Add(piece);
    }
}
