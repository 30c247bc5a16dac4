/*
 * Gives a unit its body and holds the helpers that the body builders share. Build stores the
 * definition, paint, tier, cell width and catalog, makes the Body node and hands over to one
 * builder, chosen by use, storage and place. Through AddSection the places for goods go on Node
 * and into the list `sections`; TapBox sets the collider in Hit, and Pane hangs glass on Body. The
 * helpers read what Build sets first, so it must run before them.
 */
namespace Pennyway;

/// Chooses the body for a unit's kind, and the pieces that several bodies share.
partial class Fixture
{
    const float UnderUnit = 1;                                            // strength of its shadow

    public void Build(FixtureDefinition definition, float cellWidth, MarketCatalog catalog, int paint, int tier)
    {
        Definition = definition;
        (Paint, Tier, CellWidth) = (paint, Math.Clamp(tier, 0, TopTier), cellWidth);
        catalogue = catalog;
        Badge(catalog);
        Node.Name = "Fixture_" + definition.Id;
        Body = new Node("Body", Node);

        if (definition.IsTill)
        {
            BuildTill();
            return;
        }
        if (definition.IsSeating)
        {
            BuildSeating(definition, catalog);
            return;
        }
        // A unit reaches from its back edge at z = 0 towards -Z, so its middle is at -Depth / 2:
        // with a depth of 0.8 the shadow lies around z = -0.4 and is 1.8 deep.
        catalog.Shadow(Node, new(0, 0.008f, -definition.Depth / 2), new(Width + 0.5f, definition.Depth + 1), false, UnderUnit);

        switch (definition.Storage)
        {
            case StorageKind.Frozen: BuildFreezer(definition, cellWidth, catalog); break;
            case StorageKind.Fresh: BuildProduce(definition, cellWidth, catalog); break;
            case StorageKind.Candy: BuildCandy(definition, cellWidth, catalog); break;
            // Where InMiddle is false, these kinds drop to the default: a vending body if
            // Vending.Spec gives one, otherwise shelves.
            case StorageKind.Home when InMiddle: BuildHomeTable(definition, cellWidth, catalog); break;
            case StorageKind.Cafe when InMiddle: BuildPastryCase(definition, cellWidth, catalog); break;
            case StorageKind.Deli when InMiddle: BuildVitrine(definition, cellWidth, catalog); break;
            case StorageKind.Toys when InMiddle: BuildToyTable(definition, cellWidth, catalog); break;
            default:
                if (Vending.Spec(definition) is { } spec) BuildVend(spec, cellWidth, catalog);
                else BuildShelves(definition, cellWidth, catalog);
                break;
        }
    }

    /// <summary>
    /// Stands the tap box on the section's origin by raising its centre half its height: 0.24 high
    /// gives a centre at 0.12.
    /// </summary>
    Section AddSection(int row, int column, Vector3 local, Quaternion turn, Vector3 inner, Vector3 labelLocal, Vector3 tapBox) =>
        AddSection(row, column, local, turn, inner, labelLocal, new(0, tapBox.Y / 2, 0), tapBox);

    Section AddSection(int row, int column, Vector3 local, Quaternion turn, Vector3 inner, Vector3 labelLocal, Vector3 tapCenter, Vector3 tapBox)
    {
        var node = new Node($"Section_{row}_{column}", Node) { LocalPosition = local, LocalRotation = turn };
        node.Add(new BoxCollider { Center = tapCenter, Size = tapBox, Enabled = false });
        var label = Label(node, labelLocal);
        label.Node.LocalRotation = Quaternion.Inverse(turn);              // upright, also on a tilted tray
        var section = node.Add(Vending.LaneOf(Definition, row, column) is { } lane ? new LaneSection(lane) : new Section());
        section.Setup(this, row, column, inner, label);
        section.Changed += ForgetStranger;
        sections.Add(section);
        return section;
    }

    void TapBox(Vector3 center, Vector3 size) => Hit = Node.Add(new BoxCollider { Center = center, Size = size });

    Node Pane(MarketCatalog? catalog, Vector3 local, Vector3 size, Quaternion turn)
    {
        var pane = UnitParts.Cube("Glass", Body, catalog?.Glass.IfAlive ?? catalog?.Paint(new(0.82f, 0.92f, 0.98f)));
        (pane.LocalPosition, pane.LocalRotation, pane.Scale) = (local, turn, size);
        return pane;
    }

    /// A pane between a lower and an upper edge, each given by its height and depth.
    void Pane(MarketCatalog? catalog, float width, Vector2 low, Vector2 high)
    {
        var along = high - low;
        // X is height and Y depth here, so an upright pane gets 0 degrees. A rise of 0.09 with
        // 0.04 towards the back gives atan2(0.04, 0.09), about 24 degrees, and a length of about
        // 0.098.
        var turn = UnitParts.Turn(x: MathF.Atan2(along.Y, along.X) * 180 / MathF.PI);
        Pane(catalog, new(0, (low.X + high.X) / 2, (low.Y + high.Y) / 2), new(width, along.Length(), 0.008f), turn);
    }

    /// On a stand that steps back, tags sit on the edge of the step.
    void TagsOnStepEdge()
    {
        stepped = true;
        // Lifts the tags of the last section added, so this has to follow that section's
        // AddSection call.
        if (sections.Count > 0) sections[^1].LiftTags(new(0, 0.123f, 0.025f));
    }
}
