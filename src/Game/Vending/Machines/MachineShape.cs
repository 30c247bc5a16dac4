namespace Pennyway;

/// What all parts of a vending machine are built by: its measures, its colours, and flat pieces that look to the front.
/// Metres: x across, y up from the floor, z from 0 at the wall to minus the depth at the front.
abstract class MachineShape
{
    const float Stile = 0.035f;                                           // left of the window

    protected static readonly Color Cream = new(0.99f, 0.97f, 0.93f), Chrome = new(0.84f, 0.86f, 0.9f), Recess = new(0.27f, 0.23f, 0.29f), Lacquer = new(0.88f, 0.3f, 0.32f),
        Indigo = new(0.24f, 0.3f, 0.52f), Sky = new(0.36f, 0.62f, 0.86f), Honey = new(0.99f, 0.79f, 0.36f), Dusk = new(0.26f, 0.12f, 0.4f, 0.68f);

    protected readonly VendMachineSpec spec;
    protected readonly MarketCatalog catalog;
    protected readonly Node body;
    protected readonly Color paint, deep, accent, trim;
    protected readonly float width, height, depth, panel, head;           // `panel`: the control column, `head`: the block over the window
    protected readonly float left, right, bottom, top;                    // of the window
    readonly float cell;

    protected MachineShape(Node body, VendMachineSpec spec, float cell, Color colour, MarketCatalog catalog)
    {
        (this.body, this.spec, this.cell, this.catalog, paint) = (body, spec, cell, catalog, colour);
        (width, height, depth) = (spec.Cells * cell - 0.04f, spec.Height, spec.Depth);
        panel = spec.Columns ? 0.15f : spec.Mini ? 0.17f : 0.2f;
        head = Teahouse ? 0.3f : spec.Mini ? 0.19f : 0.21f;
        (left, right, bottom, top) = (Stile - width / 2, width / 2 - panel, spec.Mini ? 0.4f : 0.44f, height - head);
        deep = paint.Towards(UnitParts.Violet, 0.3f);
        accent = Teahouse ? Lacquer : Ramune ? Sky : deep;
        trim = paint.Towards(Color.White, 0.82f);
    }

    /// Another part of the same machine.
    protected MachineShape(MachineShape machine) : this(machine.body, machine.spec, machine.cell, machine.paint, machine.catalog)
    {
    }

    /// The large drinks machine is closed by a poster; all others show their goods through the glass.
    public bool Posted => spec is { Kind: StorageKind.VendDrink, Mini: false };
    protected bool Ramune => spec is { Kind: StorageKind.VendJapan, Mini: true };
    protected bool Teahouse => spec is { Kind: StorageKind.VendJapan, Mini: false };

    protected float Middle => (left + right) / 2;
    protected float Window => right - left;
    protected float Column => (width - panel) / 2;

    // The lit name over the window.
    protected float NameFoot => Teahouse ? top + 0.13f : top;
    protected float NameY => Teahouse ? (height - 0.03f + NameFoot) / 2 : (height + top) / 2;
    protected float NameHigh => Teahouse ? height - 0.03f - NameFoot : head - 0.06f;

    protected static void Patch(Geo g, float x, float y, float z, float wide, float high) =>
        g.Poly(-Vector3.UnitZ, [new(x - wide / 2, y - high / 2, z), new(x - wide / 2, y + high / 2, z), new(x + wide / 2, y + high / 2, z), new(x + wide / 2, y - high / 2, z)]);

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
