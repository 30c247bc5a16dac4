/*
 * Enters all footwear under one slot and sews it. Enter pairs each group of rows with the method
 * that sews it, and these methods differ only in what they hand to Tailor.Shoes: shaft height, toe
 * cap, laces or a low cut. Only ballerinas add a shape of their own.
 */
namespace Pennyway.Content.People;

/// <summary>What is worn on the feet. A row: number, shoe, sole.</summary>
static class Shoes
{
    public static void Enter(string slot, int farTriangles)
    {
        // Numbers run on across the groups and none occurs twice: 3 is a high-top between sneakers
        // 2 and 4.
        Rack.Add(slot, farTriangles, Sneakers, "1 tomato milk", "2 milk azure", "4 blue milk", "5 sun milk", "6 coal sun", "7 mint milk");
        Rack.Add(slot, farTriangles, HighTops, "3 night milk", "8 brick milk", "9 leaf milk");
        Rack.Add(slot, farTriangles, CanvasShoes, "10 azure milk", "11 rose milk", "13 butter milk", "14 petrol milk");
        Rack.Add(slot, farTriangles, LeatherShoes,
            "12 soot coal", "15 tan choco", "18 cocoa choco", "23 rust choco", "24 coal soot", "35 soot coal",
            "36 choco soot", "45 soot choco");
        // The words rain and only change nothing in the sewing below.
        Rack.Add(slot, farTriangles, Boots,
            "16 soot coal rain=1", "17 tan linen rain=1", "19 cocoa tan rain=1", "20 night steel rain=1",
            "21 brick choco rain=1", "22 olive choco rain=1", "41 pine sage rain=.8 +only", "43 berry candy rain=.8");
        Rack.Add(slot, farTriangles, RubberBoots, "30 tomato milk rain=2 +only");
        Rack.Add(slot, farTriangles, Ballerinas, "31 coral milk", "32 night milk", "33 candy milk", "34 amber choco",
            "37 petrol milk", "44 berry milk");
    }

    static void Sneakers(Sculpt piece, Row row) => Tailor.Shoes(piece, row.Cloth, row.Trim, laces: row.Trim);
    static void HighTops(Sculpt piece, Row row) => Tailor.Shoes(piece, row.Cloth, row.Trim, high: 0.135f, cap: row.Trim);
    static void CanvasShoes(Sculpt piece, Row row) => Tailor.Shoes(piece, row.Cloth, row.Trim, cap: row.Trim);
    static void LeatherShoes(Sculpt piece, Row row) => Tailor.Shoes(piece, row.Cloth, row.Trim);
    static void Boots(Sculpt piece, Row row) => Tailor.Shoes(piece, row.Cloth, row.Trim, high: 0.165f);
    static void RubberBoots(Sculpt piece, Row row) => Tailor.Shoes(piece, row.Cloth, row.Trim, high: 0.2f);

    // With a bow.
    static void Ballerinas(Sculpt piece, Row row)
    {
        // The sole takes the cloth colour too, so the trim is left for the bow alone.
        Tailor.Shoes(piece, row.Cloth, row.Cloth, low: true);
        // Coarse pieces end here, with the whole shoe but no bow.
        if (piece.Coarse) return;
        foreach (int side in Figure.Sides)
        {
            piece.In(row.Trim, Figure.Foot(side));
            piece.Ball(new(side * 0.094f, 0.064f, 0.092f), new(0.024f, 0.009f, 0.011f), columns: 8, rows: 4);
        }
    }
}
