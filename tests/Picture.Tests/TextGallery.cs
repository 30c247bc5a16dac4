/*
 * Fills one canvas with labels in several scripts, sizes, styles and fitting modes, which
 * TextTests steps and checks as one picture. Build reads the Screen's size as it runs, so the
 * window has to exist first. Where a label stands on a backing, its Box is added before its Put;
 * both make a node and let Place set the rectangle.
 */
namespace Pennyway.Pictures;

/// <summary>Every way a text can stand on the screen. Canvas units are pixels here.</summary>
static class TextGallery
{
    static readonly Color ink = Color.Hex("#5A4650"), paper = Color.Hex("#FFF7EC"), coral = Color.Hex("#F46F5E");

    internal static void Build()
    {
        Contents.Register();
        var canvas = new RectNode("Texts");
        canvas.Add(new Canvas { Reference = new(Screen.Width, Screen.Height) });
        Box(canvas, 0, 0, Screen.Width, Screen.Height, paper);

        Put(canvas, 30, 20, 600, 26, new() { Text = "18 px: Günün ilk müşterisi Ayşe Çağlı, İyi çalışmalar! ₺12,50", Size = 18 });
        Put(canvas, 30, 50, 1220, 140, new() { Text = "Şöför ağzı 120", Size = 120 });
        Put(canvas, 30, 200, 600, 36, new() { Text = "Tiếng Việt: Chào mừng quý khách, giá 12.500₫", Size = 24 });
        Put(canvas, 650, 200, 600, 36, new() { Text = "Быстрая доставка, щётка, объявление", Size = 24 });
        Put(canvas, 30, 245, 1220, 40, new() { Text = "<b>Kalın</b> <i>eğik</i> <u>altı çizili</u> <s>eski 45,90</s> <size=70%>küçük</size> <color=#F46F5E>renkli</color> ★ ✓", Size = 30 });

        Box(canvas, 30, 300, 380, 90, coral);
        // The one label here with a Style, which is what lets it keep its white; see Put.
        Put(canvas, 30, 300, 380, 90, new() { Text = "Toptancı 5×", Size = 50, Bold = true, Color = Color.White, Align = Align.Center, Style = new(Color.Hex("#A33B33"), 0.25f, Shadow: true) });
        Box(canvas, 430, 300, 180, 90, Color.Hex("#F3E4CF"));
        // A single line that may not wrap has to fit a width of 180, so its size can only go down
        // from 60, and not below 10.
        Put(canvas, 430, 300, 180, 90, new() { Text = "Sığana kadar küçülür", Size = 60, AutoSize = true, MinSize = 10, MaxSize = 60, Align = Align.Center, Wrap = Wrap.None });
        Box(canvas, 630, 300, 260, 90, Color.Hex("#F3E4CF"));
        Put(canvas, 630, 300, 260, 90, new() { Text = "Sonu görünmeyen uzun bir ürün adı burada kesilir, gerisi okunmaz", Size = 26, Overflow = Overflow.Ellipsis, Wrap = Wrap.Normal });
        Box(canvas, 910, 300, 340, 150, Color.Hex("#F3E4CF"));
        Put(canvas, 910, 300, 340, 150, new() { Text = "Satırlar sözcüklerin arasında kırılır ve sağa yaslanır; noktalama yerinde kalır.", Size = 26, Wrap = Wrap.Normal, Align = Align.TopRight });
    }

    static void Box(Node canvas, float x, float y, float width, float height, Color color) =>
        Place(new("Box", canvas), x, y, width, height).Add(new Image { Color = color });

    static void Put(Node canvas, float x, float y, float width, float height, Label label)
    {
        // Without a Style the ink replaces whatever Color the label came with, so a label that
        // needs its own colour has to bring a Style.
        if (label.Style == null) label.Color = ink;
        Place(new("Text", canvas), x, y, width, height).Add(label);
    }

    // From the top left.
    static RectNode Place(RectNode rect, float x, float y, float width, float height)
    {
        (rect.AnchorMin, rect.AnchorMax, rect.Pivot) = (Vector2.UnitY, Vector2.UnitY, Vector2.UnitY);
        (rect.Anchored, rect.SizeDelta) = (new(x, -y), new(width, height));
        // With anchors and pivot at (0, 1), a y of 300 has become -300: the distance below the top
        // edge.
        return rect;
    }
}
