namespace Engine;

/// <summary>A texture, or a part of one, stretched over the rectangle.</summary>
public class RawImage : Graphic
{
    Texture? texture;
    Area uv = new(0, 0, 1, 1);

    public Texture? Texture
    {
        get => texture;
        set
        {
            if (ReferenceEquals(texture, value)) return;
            texture = value;
            Redraw();
        }
    }

    /// <summary>The part that shows, from 0 to 1, y upwards.</summary>
    public Area Uv
    {
        get => uv;
        set
        {
            if (uv == value) return;
            uv = value;
            Redraw();
        }
    }

    internal override Texture? Picture => texture.IfAlive;

    protected override void Draw(UiMesh mesh)
    {
        var area = Rect.Area;
        if (texture.Alive) mesh.Quad(area.Min, area.Max, (Color32)Color, uv.Min, uv.Max);
        else base.Draw(mesh);
    }
}
