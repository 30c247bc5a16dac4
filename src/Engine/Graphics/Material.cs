namespace Engine;

/// <summary>The way a material is drawn.</summary>
public enum Look { Toon, Glass, Glow, Shade, Sky, Sprite }

/// <summary>What a surface is painted with. Shared by many renderers; a renderer's own tint replaces the material's.</summary>
public class Material : Thing
{
    Color tint = Color.White;
    Texture? map;
    bool transparent, onTop;

    public Material(string name, Look look)
    {
        (Name, Look) = (name, look);
        transparent = look is Look.Glass or Look.Glow or Look.Shade or Look.Sprite;
    }

    public Look Look { get; }
    public Color Tint { get => tint; set { if (tint == value) return; tint = value; Stage.Retint(this); } }
    public Texture? Map { get => map; set { if (map == value) return; map = value; Stage.Resort(this); } }
    public Vector2 Tiling { get; set; } = Vector2.One;
    /// <summary>Whether it is blended over what lies behind, by the tint's alpha.</summary>
    public bool Transparent { get => transparent; set { if (transparent == value) return; transparent = value; Stage.Resort(this); } }
    /// <summary>Whether a blended look hides what is drawn behind it later, its own far side too. Solid ones always do.</summary>
    public bool DepthWrite { get; set; }
    public bool TwoSided { get; set; }
    /// <summary>Whether it is drawn last, whatever stands before it.</summary>
    public bool OnTop { get => onTop; set { if (onTop == value) return; onTop = value; Stage.Resort(this); } }
    /// <summary>Whether added light makes things brighter in their own colour: else it would bleach the pattern of pale ones.</summary>
    public bool Warms { get; init; }
    public bool Outline { get; set; }
    public Texture? OutlineMap { get; set; }
    public Color OutlineColor { get; set; } = new(0, 0, 0);

    public Material Copy(string name) => new(name, Look)
    {
        tint = tint, map = map, Tiling = Tiling, transparent = transparent, DepthWrite = DepthWrite, TwoSided = TwoSided, onTop = onTop,
        Warms = Warms, Outline = Outline, OutlineMap = OutlineMap, OutlineColor = OutlineColor,
    };

    /// <summary>How many kinds of drawing on the stage use it.</summary>
    internal int Uses;

    internal override void OnReleased() => Stage.Resort(this);
}
