/// Photographs the staff in the wardrobe's clothes: `clothes FOLDER [sets|hats|tops|aprons|profiles|bottoms|dyes…]`.
/// Every hat on every head, every top over every bottom, every apron over both, from two sides;
/// aprons also from the side, as they are drawn near by, across the room and far away.
static class Fitting
{
    const int Width = 3840, Height = 2160;
    const float Deep = 100, Pitch = 0.95f;                                // metres: below the town, and between two people
    const float Away = 12;

    public static int Photograph(string folder, string[] only)
    {
        using var host = new PictureHost(Width, Height);
        var catalog = Shots.Studio("#F3E3CC", Away, out var eye);

        ClothItem First(ClothShape shape) => shape.Items[0];
        ClothItem[] hats = [.. StaffWardrobe.Shapes.Where(shape => shape.Slot == ClothSlot.Hat).Select(First)], tops = [.. Of(ClothSlot.Top)], bottoms = [.. Of(ClothSlot.Bottom)], shoes = [.. Of(ClothSlot.Shoes)], aprons = [.. Of(ClothSlot.Apron)];
        IEnumerable<ClothItem> Of(ClothSlot slot) => StaffWardrobe.Shapes.Where(shape => shape.Slot == slot).Select(First);

        // one of each hair, men first
        int[] heads = [.. Enumerable.Range(0, catalog.StaffLooks.Count).DistinctBy(look => Worn(catalog.StaffLooks[look].Model!, "Hair_") + Uniforms.IsWoman(catalog.StaffLooks[look].Model)).OrderBy(look => Uniforms.IsWoman(catalog.StaffLooks[look].Model))];
        if (Wanted("sets")) Sheet("sets", Uniforms.All.Count, 2, (x, y) => (y, [.. StaffWardrobe.Preset(Uniforms.All[x], y == 1)]), back: false);
        if (Wanted("profiles")) Sheet("profiles", 2 * aprons.Length, 6, (x, y) => (y % 2, [tops[0], bottoms[x / 2 * 2 % bottoms.Length], aprons[x / 2]]), back: false, profile: true);
        foreach (var back in new[] { false, true })
        {
            var side = back ? "back" : "front";
            if (Wanted("hats")) Sheet($"hats-{side}", hats.Length, heads.Length, (x, y) => (heads[y], [hats[x], tops[x % tops.Length]]), back, head: true);
            if (Wanted("tops")) Sheet($"tops-{side}", tops.Length, bottoms.Length, (x, y) => (y % 2, [tops[x], bottoms[y], aprons[0]]), back, bare: true);
            if (Wanted("aprons")) Sheet($"aprons-{side}", tops.Length, aprons.Length, (x, y) => (y % 2, [tops[x], bottoms[(x + y) % bottoms.Length], aprons[y]]), back);
            if (Wanted("bottoms")) Sheet($"bottoms-{side}", aprons.Length, bottoms.Length, (x, y) => (1 - y % 2, [tops[0], bottoms[y], aprons[x], shoes[(x + y) % shoes.Length]]), back);
        }
        if (Wanted("dyes"))
            foreach (var slot in StaffWardrobe.Slots)
            {
                ClothItem[] all = [.. StaffWardrobe.Items.Where(item => item.Slot == slot)];
                Sheet($"dyes-{slot}", 12, (all.Length + 11) / 12, (x, y) => y * 12 + x < all.Length ? (1, [all[y * 12 + x]]) : null, back: false, bare: slot is ClothSlot.Top or ClothSlot.Bottom);
            }
        return 0;

        bool Wanted(string sheet) => only.Length == 0 || only.Contains(sheet);

        void Sheet(string name, int columns, int rows, Func<int, int, (int Look, ClothItem[] Clothes)?> who, bool back, bool head = false, bool bare = false, bool profile = false)
        {
            float tall = head ? 0.62f : 1.3f, wide = head ? 0.62f : Pitch * 0.8f;
            var scene = new Node(name) { Position = new(0, -Deep, 0) };
            for (var y = 0; y < rows; y++)
                for (var x = 0; x < columns; x++)
                {
                    if (who(x, y) is not { } one) continue;
                    var body = catalog.Look(one.Look)!.Model!.Copy(scene);
                    (body.LocalPosition, body.LocalRotation, body.Scale, body.Active) = (new((x - (columns - 1) / 2f) * wide, ((rows - 1) / 2f - y) * tall - (head ? 1.1f : 0.65f), 0), Maths.Euler(0, (back ? 0 : 180) + (profile ? x % 2 == 0 ? 82 : -60 : 24), 0), new(0.8f), true);
                    var woman = Uniforms.IsWoman(body);
                    var outfit = new OutfitSave();
                    foreach (var item in one.Clothes) outfit[item.Slot] = item.Id;
                    var look = StaffWardrobe.Look(outfit, woman, null);
                    if (bare) look = Uniforms.Look(look.Top, look.Bottom, look.Hat, ApronCut.None, default);
                    Uniforms.Dress(body, new("", "", default, look, look));
                    if (body.Get<Animator>() is { } animator) (animator.States, animator.Enabled) = (catalog.GrownClips, false);
                    body.Get<Animator>()?.Advance(0.4f);
                    if (profile) Shots.DrawAsFar(body, y / 2);
                }
            eye.HalfHeight = MathF.Max(rows * tall / 2, columns * wide / 2 * Height / Width) * 1.02f;
            eye.Node.Rotation = Maths.Euler(8, 0, 0);
            eye.Node.Position = new Vector3(0, -Deep, 0) - eye.Node.Forward * Away;
            host.Step(1 / 60.0);
            host.Step(1 / 60.0);
            host.Save(Path.Combine(folder, name + ".png"));
            Console.WriteLine($"{name}: {columns} × {rows}");
            scene.DestroyNow();
        }

        static string Worn(Node body, string slot)
        {
            var pieces = new List<SkinRenderer>();
            body.Gather(pieces);
            return pieces.Find(piece => piece.Node.Active && piece.Node.Name.StartsWith(slot, StringComparison.Ordinal))?.Node.Name ?? "";
        }
    }
}
