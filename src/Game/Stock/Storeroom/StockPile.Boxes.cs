/*
 * Shows the boxes that `plan` lays out, with view i bound to slot i. `Refresh` is the way in: it
 * lays the slots anew, lets `MakeBoxes` add views that are lacking, then has `Dress` write each
 * slot's box onto its view and `PutBox` or `Leave` move only those whose standing changed. Views
 * are hidden and used again, so `boxes` only grows. Slots hold indexes into `state.Pile`, so a
 * change to that list calls for another `Refresh`.
 */
namespace Pennyway;

// The pile's boxes: made once, dressed anew when the storeroom changes. New ones land one after the other.
partial class StockPile
{
    const float DropHeight = 0.6f;                                        // metres
    const float DropSeconds = 0.22f;
    const float DropEvery = 0.08f;                                        // seconds from one to the next
    const float IconSize = 0.17f;                                         // metres
    const float SleeveHeight = 0.13f;                                     // metres: paper round the box, in its department's colour
    const float SleeveMiddle = -0.025f;                                   // metres from the box's middle

    static readonly Color sticker = new(0.97f, 0.89f, 0.74f);

    sealed record BoxView(
        Node Root, MeshRenderer Sleeve, SpriteRenderer Badge, WorldText Count, Node Many, WorldText ManyText, BoxCollider Tap)
    {
        /// <summary>The product that the box shows now.</summary>
        public string Product = "";
        /// <summary>Whether the box stands there; false also while it shrinks away.</summary>
        public bool Stands;
        /// <summary>
        /// Starts at 0, which no laid slot has, so the first `Dress` writes the ×-tag.
        /// </summary>
        public int StandsFor;                                             // boxes
    }

    readonly List<BoxView> boxes = [];
    int stoodBefore;                                                      // after the last change

    public void Refresh(bool animate)
    {
        if (Showcasing) LayStage();
        else plan.Lay(state.Pile, standsHere);
        MakeBoxes(ShownCount);
        animate &= !Staging;
        for (var i = 0; i < boxes.Count; i++)
        {
            // The count is tested first, so that no slot past the end is read; a negative box
            // number leaves its place empty.
            var (box, used) = (boxes[i], i < ShownCount && plan.Slots[i].Box >= 0);
            if (used) Dress(box, plan.Slots[i], animate);
            else box.Product = "";
            // Runs after `Dress`, which still needs the old `Stands` to tell a newcomer from a box
            // that stood already.
            if (box.Stands == used) continue;
            box.Stands = used;
            // A box may come back while it shrinks; the old tween must not run on and hide it.
            box.Root.StopTweens();
            if (used) PutBox(box.Root, i, animate);
            else Leave(box.Root, animate);
        }
        // Set last, because `PutBox` counts its delays from the old number.
        stoodBefore = ShownCount;
    }

    void Dress(BoxView view, (int Number, int Stands) slot, bool animate)
    {
        var box = state.Pile[slot.Number];
        // Written before the early return below, since units change while the product stays.
        view.Count.Text = $"{box.units}";
        if (slot.Stands != view.StandsFor)
        {
            view.StandsFor = slot.Stands;
            // Only a folded slot wears the tag: 30 boxes of one product on 24 places give 23
            // single boxes and a last one with ×7.
            view.Many.Active = slot.Stands > 1;
            view.ManyText.Text = $"×{slot.Stands}";
        }

        var id = box.product ?? "";
        if (id == view.Product) return;
        var product = catalog.Product(id);
        view.Badge.Sprite = product?.Icon;
        view.Sleeve.Tint = CellarStore.ColorOf(product).Towards(Color.White, 0.2f);
        if (view.Badge.Sprite is { Alive: true } picture) view.Badge.Node.Scale = new(picture.Fit(IconSize));
        // Only a standing box that changes its product is squashed; a newcomer has its own
        // entrance.
        if (animate && view.Stands && view.Product.Length > 0) Juice.Squash(view.Root, 0.1f, 0.22f);
        view.Product = id;
    }

    void PutBox(Node box, int i, bool animate)
    {
        var slot = Slot(i);
        // A shrink that was cut short leaves a smaller scale behind.
        box.Scale = Vector3.One;
        box.LocalPosition = animate ? slot + new Vector3(0, DropHeight, 0) : slot;
        box.Active = true;
        if (animate && Showcasing)
        {
            box.LocalPosition = slot;
            Juice.PopIn(box, 0.22f);
        }
        else if (animate)
        {
            // With 5 boxes before, slot 7 waits 0.16 s; a slot below the old count drops at once.
            var later = DropEvery * Math.Max(0, i - stoodBefore);
            box.MoveTo(slot, DropSeconds).Ease(Ease.InQuad).Delay(later).OnDone(() => Thud(box));
        }
    }

    void Thud(Node box)
    {
        if (sounds.Alive) sounds.Place(PlaceSound.Box, 0);
        box.PunchScale(new(0.12f, -0.15f, 0.12f), 0.25f, 6, 0.6f);
    }

    static void Leave(Node box, bool animate)
    {
        if (animate) box.ScaleTo(0, 0.2f).Ease(Ease.InBack).OnDone(Gone);
        else Gone();

        void Gone()
        {
            box.Active = false;
            box.Scale = Vector3.One;
        }
    }

    void MakeBoxes(int wanted)
    {
        // Starts after the views already made, so repeated calls add only what is lacking.
        for (var i = boxes.Count; i < Math.Min(wanted, PilePlan.MostPlaces); i++)
        {
            // The face that carries the labels; they sit 6.5 to 10 mm before it, clear of the
            // sleeve, which stands out 2.5 mm.
            var front = -size.Z / 2;
            var root = GoodsBox.Stand($"Box{i}", stage, catalog);
            (root.Active, root.LocalPosition, root.LocalRotation) = (false, Slot(i), Maths.Euler(0, 10 * Jitter(i), 0));
            var sleeve = Geo.Shared("BoxSleeve", root, default, new(catalog.Paint(Color.White)), Sleeve);
            var badge = new Node("Label", root) { LocalPosition = new(0.07f, 0.01f, front - 0.007f) };
            var tag = WorldPill.AddBack(root, catalog.Rounded, sticker, new(0.13f, 0.088f), 0.02f, 1);
            (tag.Node.LocalPosition, tag.Lit) = (new(-0.1f, SleeveMiddle, front - 0.0065f), true);      // its number can be read after dark
            var count = Text("Count", root, new(-0.1f, SleeveMiddle, front - 0.007f), 0.9f, GoodsBox.Ink, new(0.14f, 0.1f), 2);

            var many = new Node("Many", root) { Active = false, LocalPosition = new(0.36f * size.X, 0.36f * size.Y, front - 0.01f) };
            WorldPill.AddBack(many, catalog.Rounded, sticker, new(0.15f, 0.095f), 0.0475f, 3).Lit = true;
            var manyText = Text("Count", many, new(0, 0, -0.002f), 0.7f, GoodsBox.Ink, new(0.15f, 0.095f), 4);
            var picture = badge.Add(new SpriteRenderer { Order = 2, Lit = true });
            boxes.Add(new(root, sleeve.Get<MeshRenderer>()!, picture, count, many, manyText, root.Add(new BoxCollider { Size = size })));
        }
    }

    /// <summary>
    /// White, so that the tint set in `Dress` alone gives the colour.
    /// </summary>
    static void Sleeve(Geo geo) =>
        geo.Color(Color.White).Box(new(0, SleeveMiddle, 0), new(size.X + 0.005f, SleeveHeight, size.Z + 0.005f));

    WorldText Text(string name, Node parent, Vector3 at, float em, Color color, Vector2 box, int order)
    {
        var text = new WorldText { Size = em, Color = color, Box = box, Order = order };
        (text.Bold, text.Align, text.Wrap) = (true, Align.Center, Wrap.None);
        if (catalog.Font.Alive) text.Font = catalog.Font;
        return new Node(name, parent) { LocalPosition = at }.Add(text);
    }
}
