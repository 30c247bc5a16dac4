namespace Pennyway;

/// A vending machine as a unit of the shop: each lane is a compartment.
partial class Fixture
{
    const float TrayBand = 1.06f;                                         // of the close-up: three trays, the coin slot and the flap

    public VendMachine? Vend { get; private set; }

    void BuildVend(VendMachineSpec spec, float cellWidth, MarketCatalog catalog)
    {
        Vend = Node.Add(new VendMachine());
        var places = Vend.Build(this, spec, cellWidth, catalog);
        for (var i = 0; i < places.Count; i++)
        {
            var (lane, place) = (spec.Lanes[i], places[i]);
            var section = AddSection(lane.Tray, lane.Index, place.Local, Quaternion.Identity, place.Room, place.Label, new(0, place.Room.Y / 2, -0.012f), place.Room + new Vector3(0.01f, 0.03f, 0.05f));
            section.Node.Attach(place.Parent);
        }
        Mine = true;                                                      // until the player leaves it to the stockers
        Vend.Finish(sections);
        VendBand = spec.Columns ? spec.Height + 0.1f : TrayBand;
        TapBox(new(0, (spec.Height + Vend.Crown) / 2, -spec.Depth / 2), new(Width - 0.04f, spec.Height + Vend.Crown, spec.Depth + 0.1f));
    }

    void FocusVend(bool on) => Vend.IfAlive?.Focus(on);
}
