/*
 * Compares what a tap selects with what the player sees, for the shelves in the catalogue. Each
 * unit is built, focused and viewed from its own focus pose, once empty and once full. Mistaken
 * sends a ray through a grid of screen points, lets Away find the nearest visible compartment, and
 * counts where SectionUnder answers otherwise.
 */
namespace Pennyway.Tests.InShelves;

public sealed class FingerTests : IDisposable
{
    // Points of the screen that are tried.
    const int Across = 64;
    const int Up = 36;

    // The share that may answer wrongly: along the edges of boards.
    const float Few = 0.04f;

    readonly Floor floor = new();

    public void Dispose() => floor.Dispose();

    [Fact]
    public void A_finger_takes_the_compartment_that_the_player_sees_there()
    {
        List<string> wrong = [];
        foreach (var kind in PaperShop.Catalog.Units.Where(static kind => !kind.IsSeating && !kind.IsTill && !kind.IsMachine))
        {
            var unit = new Node(kind.Id).Add(new Unit());
            unit.Build(kind, ShopGrid.CellWidthOf(kind), PaperShop.Catalog, 0, 0);
            unit.SetFocused(true);
            unit.FocusPose(out var eye, out var turn);
            var view = new TapView(eye, turn, ShelfFingers.Fov, 16 / 9f, Across, Up);
            Ask("empty");
            var goods = PaperShop.Catalog.Products.Where(kind.IsHomeOf).ToArray();
            // Neighbours get different goods by i % 3, so up to three fitting products must exist
            // for a compartment; int.MaxValue fills it to the brim.
            foreach (var (i, section) in unit.Sections.Index()) section.Restore(goods.Where(section.Fits).ElementAt(i % 3), int.MaxValue);
            Ask("full");
            unit.SetFocused(false);
            unit.Node.DestroyNow();

            void Ask(string how)
            {
                if (Mistaken(unit, view) is > Few and var share) wrong.Add($"{kind.Id}, {how}: {share:0%}");
            }
        }
        Assert.Empty(wrong);
    }

    // The share of the unit's goods and boards on the screen that answer for another compartment.
    static float Mistaken(Unit unit, TapView view)
    {
        int seen = 0, wrong = 0;
        for (var x = 0; x < Across; x++)
            for (var y = 0; y < Up; y++)
            {
                var ray = view.Ray(new(x + 0.5f, y + 0.5f));
                var (meant, away) = unit.Sections.Select(section => (section, Away(section, ray))).MinBy(static one => one.Item2);
                // The ray meets neither goods nor a board, so the point does not count towards the
                // share.
                if (away == float.MaxValue) continue;
                seen++;
                if (unit.SectionUnder(ray) != meant) wrong++;
            }
        return (float)wrong / seen;
    }

    // To the nearest of its goods, or to the board under them.
    static float Away(Section section, Ray ray)
    {
        // In the section's own space the board is the plane y = 0 around the origin. A ray from
        // height 0.6 that falls 0.5 per unit meets it at 1.2; from below or rising it does not
        // count.
        var from = Vector3.Transform(ray.From, section.Node.ToLocal);
        var along = Vector3.TransformNormal(ray.Along, section.Node.ToLocal);
        var nearest = float.MaxValue;
        var down = -from.Y / along.Y;
        if (from.Y > 0 && down > 0)
        {
            var at = Vector3.Abs(from + down * along);
            if (at.X < section.InnerSize.X / 2 && at.Z < section.InnerSize.Z / 2) nearest = down;
        }
        List<MeshRenderer> drawn = [];
        section.Node.Gather(drawn);
        foreach (var item in drawn)
            if (item.Mesh is { } mesh && mesh == section.Product?.Model?.Find<MeshRenderer>()?.Mesh)
            {
                // Goods are tested as the box around their mesh, with a collider that lives only
                // for this one question.
                var box = item.Node.Add(new BoxCollider { Center = mesh.Bounds.Center, Size = mesh.Bounds.Size });
                if (box.Hit(ray, nearest, out var hit)) nearest = hit.Distance;
                box.DestroyNow();
            }
        return nearest;
    }
}
