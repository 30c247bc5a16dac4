namespace Pennyway;

/// <summary>What all parts of a vending machine are built by: its measures, its colours, and flat pieces that look to the front.
/// Metres: x across, y up from the floor, z from 0 at the wall to minus the depth at the front.</summary>
abstract class MachineShape
{
    /// <summary>The width of the frame left of the window, in metres.</summary>
    protected const float StileWidth = 0.035f;

    protected static readonly Color Cream = new(0.99f, 0.97f, 0.93f);
    protected static readonly Color Chrome = new(0.84f, 0.86f, 0.9f);
    protected static readonly Color Recess = new(0.27f, 0.23f, 0.29f);
    protected static readonly Color Lacquer = new(0.88f, 0.3f, 0.32f);
    protected static readonly Color Indigo = new(0.24f, 0.3f, 0.52f);
    protected static readonly Color Sky = new(0.36f, 0.62f, 0.86f);
    protected static readonly Color Honey = new(0.99f, 0.79f, 0.36f);
    protected static readonly Color Dusk = new(0.26f, 0.12f, 0.4f, 0.68f);

    protected readonly VendMachineSpec spec;
    protected readonly ShopCatalog catalog;
    protected readonly Node body;
    protected readonly Color paint, deep, accent, trim;
    protected readonly float width, height, depth;
    /// <summary>The width of the control column.</summary>
    protected readonly float panelWidth;
    /// <summary>The height of the block over the window.</summary>
    protected readonly float headHeight;
    /// <summary>The edges of the window.</summary>
    protected readonly float left, right, bottom, top;
    readonly float cell;

    protected MachineShape(Node body, VendMachineSpec spec, float cell, Color color, ShopCatalog catalog)
    {
        (this.body, this.spec, this.cell, this.catalog, paint) = (body, spec, cell, catalog, color);
        (width, height, depth) = (spec.Cells * cell - 0.04f, spec.Height, spec.Depth);
        panelWidth = spec.Mini ? 0.17f : 0.2f;
        if (spec.HasColumns) panelWidth = 0.15f;
        headHeight = spec.Mini ? 0.19f : 0.21f;
        if (Teahouse) headHeight = 0.3f;
        (left, right, bottom, top) = (StileWidth - width / 2, width / 2 - panelWidth, spec.Mini ? 0.4f : 0.44f, height - headHeight);
        deep = paint.Towards(UnitParts.Violet, 0.3f);
        accent = deep;
        if (Ramune) accent = Sky;
        if (Teahouse) accent = Lacquer;
        trim = paint.Towards(Color.White, 0.82f);
    }

    /// <summary>Begins another part of the same machine.</summary>
    protected MachineShape(MachineShape machine) : this(machine.body, machine.spec, machine.cell, machine.paint, machine.catalog)
    {
    }

    /// <summary>Whether the machine is closed by a poster, as the large drinks machine is;
    /// all others show their goods through the glass.</summary>
    public bool Posted => spec is { Kind: StorageKind.VendDrink, Mini: false };
    protected bool Ramune => spec is { Kind: StorageKind.VendJapan, Mini: true };
    protected bool Teahouse => spec is { Kind: StorageKind.VendJapan, Mini: false };

    protected float WindowX => (left + right) / 2;
    protected float WindowWidth => right - left;
    protected float PanelX => (width - panelWidth) / 2;

    // The lit name over the window.
    protected float NameFoot => Teahouse ? top + 0.13f : top;
    protected float NameY => Teahouse ? (height - 0.03f + NameFoot) / 2 : (height + top) / 2;
    protected float NameHeight => Teahouse ? height - 0.03f - NameFoot : headHeight - 0.06f;

    protected static void Patch(Geo g, float x, float y, float z, float wide, float high)
    {
        float left = x - wide / 2, right = x + wide / 2, foot = y - high / 2, top = y + high / 2;
        g.Poly(-Vector3.UnitZ, [new(left, foot, z), new(left, top, z), new(right, top, z), new(right, foot, z)]);
    }

    protected static void Oval(Geo g, Vector3 at, float wide, float high, int corners)
    {
        Span<Vector3> rim = stackalloc Vector3[corners];
        for (var i = 0; i < corners; i++)
        {
            var (sin, cos) = MathF.SinCos(i * MathF.Tau / corners);
            rim[i] = at + new Vector3(cos * wide, sin * high, 0);
        }
        g.Poly(-Vector3.UnitZ, rim);
    }
}
