/*
 * Plays a clearing on screen with copies of the goods, so nothing here changes the stock. Clear
 * picks ShowToRow when the player is at the cleared shelf and its row of boxes is there, otherwise
 * ShowToBoxes. Both build copies with ClearedItem and send them off with HopAway, while separate
 * tweens bring the sounds and nudges; their delays must match the flights. ShowToBoxes also makes
 * boxes of its own with PopUp, and SinkBox destroys each one after its last item has landed.
 */
namespace Pennyway;

// Shows cleared goods hop off their boards: into the row of boxes, or into boxes that pop up before the unit.
partial class Clearing
{
    const int MostHopsEach = 3;                                           // goods that hop out of one compartment
    const int MostHops = 30;                                              // goods that hop in all
    const int MostHeard = 10;                                             // goods that are heard
    const int MostBoxes = 5;
    const float BoxScale = 0.72f;
    static readonly Color countGreen = new(0.32f, 0.66f, 0.52f);

    void ShowToRow(List<(Section Section, ProductDefinition Product, int Count)> moved)
    {
        var (total, delay) = (0, 0f);
        foreach (var (section, product, count) in moved)
            for (var i = 0; i < Math.Min(count, MostHopsEach) && total < MostHops; i++, total++)
            {
                var item = ClearedItem(section, product, i, Math.Min(count, MostHopsEach));
                HopAway(item, Shop.ShelfView.Row!.SlotWorld(product), 0.24f, 0.3f, delay);
                // Settled now, because the callback runs later, when total has already counted on.
                var heard = total < MostHeard;
                // The 0.3 is the flight time handed to HopAway, so nudge and sound come as the
                // item lands; change both together. The row may be gone by then, hence the check.
                Tween.After(delay + 0.3f, () =>
                {
                    if (Shop.ShelfView.Row.Alive) Shop.ShelfView.Row.Nudge(product);
                    if (heard) Sounds.TakeBack();
                }, Shop).Real();
                delay += 0.045f;
            }
        // The last item sets off at delay - 0.045 and flies for 0.3, so this sound follows its
        // landing by about 0.145 seconds.
        Tween.After(delay + 0.4f, () => Sounds.Place(PlaceSound.Box, 0), Shop).Real();
    }

    sealed class PopUpBox
    {
        public Node Node = null!;
        public Vector3 At;
        public int GoodsCount;
        /// <summary>Seconds until the last item has landed.</summary>
        public float LandedAfter;
    }

    void ShowToBoxes(Unit unit, List<(Section Section, ProductDefinition Product, int Count)> moved)
    {
        var boxes = new List<PopUpBox>();
        var boxOf = new Dictionary<ProductDefinition, PopUpBox>();
        foreach (var (_, product, count) in moved)
        {
            // A product gets one box however many compartments held it; from the sixth product on,
            // goods go to the nearest of the five boxes.
            if (!boxOf.TryGetValue(product, out var into))
            {
                var at = BeforeGoods(moved, product);
                into = boxes.Count < MostBoxes ? PopUp(product, at, boxes) : Nearest(at);
                boxOf[product] = into;
            }
            // Counts the whole stock and not just the few goods that hop, so the number that
            // floats up at the end is the full one.
            into.GoodsCount += count;
        }

        // The first item lands at 0.25 + 0.32 = 0.57 seconds; by then even the fifth box, which
        // starts at 0.24 and grows for 0.26, has its full size.
        var (total, delay) = (0, 0.25f);
        foreach (var (section, product, count) in moved)
        {
            var into = boxOf[product];
            for (var i = 0; i < Math.Min(count, MostHopsEach) && total < MostHops; i++, total++)
            {
                var cleared = ClearedItem(section, product, i, Math.Min(count, MostHopsEach));
                HopAway(cleared, into.At + new Vector3(0, 0.08f, 0), 0.22f, 0.32f, delay);
                var heard = total < MostHeard;
                Tween.After(delay + 0.32f, () =>
                {
                    if (into.Node.Alive)
                    {
                        // Goods can land 0.04 seconds apart while a punch lasts 0.15; without this
                        // reset the next punch would start from a box still swollen by the last.
                        into.Node.StopTweens();
                        into.Node.Scale = new(BoxScale);
                        into.Node.PunchScale(new(0.1f), 0.15f, 6, 0.5f);
                    }
                    if (heard) Sounds.TakeBack();
                }, Shop).Real();
                into.LandedAfter = Math.Max(into.LandedAfter, delay + 0.32f);
                delay += 0.04f;
            }
        }
        for (var i = 0; i < boxes.Count; i++)
        {
            var (full, heard) = (boxes[i], i < 3);
            Tween.After(full.LandedAfter + 0.2f, () => SinkBox(full, unit.FootY, heard), Shop).Real();
        }

        // Asked only once MostBoxes boxes stand, so there is one to find.
        PopUpBox Nearest(Vector3 at) => boxes.MinBy(other => Vector3.DistanceSquared(other.At, at))!;
    }

    /// <summary>
    /// X and Y are the mean of the product's compartments; Z lies 0.3 metres before the foremost
    /// one, smaller Z being nearer the front. The product must occur in the list, or the sum would
    /// be divided by zero.
    /// </summary>
    static Vector3 BeforeGoods(List<(Section Section, ProductDefinition Product, int Count)> moved, ProductDefinition product)
    {
        var (sum, count, front) = (Vector3.Zero, 0, float.MaxValue);
        foreach (var (section, other, _) in moved)
        {
            if (other != product) continue;
            var at = section.Node.Position;
            sum += at + new Vector3(0, Math.Min(section.InnerSize.Y / 2, 0.15f), 0);
            front = Math.Min(front, at.Z - section.InnerSize.Z / 2);
            count++;
        }
        return (sum / count) with { Z = front - 0.3f };
    }

    PopUpBox PopUp(ProductDefinition product, Vector3 at, List<PopUpBox> others)
    {
        // Keeps boxes from standing in each other: with one at X 1.0, a new one meant for 1.1 at
        // about the same height moves to 1.32. The moved place is also stored in At, where the
        // goods aim.
        foreach (var other in others)
            if (Math.Abs(other.At.X - at.X) < 0.3f && Math.Abs(other.At.Y - at.Y) < 0.25f) at.X = other.At.X + 0.32f;
        var node = new Node("ShelfClearBox", Shop.Node) { Position = at, Rotation = Maths.Euler(-14, 0, 0), Scale = default };
        GoodsBox.Stand("Mesh", node, Catalog);
        GoodsBox.Label(node, product, new(0, 0.01f, -GoodsBox.Size.Z / 2 - 0.004f), 0.17f, 2);
        var delay = others.Count * 0.06f;
        node.ScaleTo(BoxScale, 0.26f).Ease(Ease.OutBack).Delay(delay);
        // The starting value covers the box's own growth, so one that gets no hopping item,
        // because MostHops is used up, still doesn't sink before it has appeared.
        var made = new PopUpBox { Node = node, At = at, LandedAfter = delay + 0.3f };
        others.Add(made);
        return made;
    }

    // Full: it sinks to the floor and is gone.
    void SinkBox(PopUpBox box, float floor, bool heard)
    {
        if (!box.Node.Alive) return;
        var (node, foot) = (box.Node, box.At with { Y = floor + 0.05f });
        node.StopTweens();
        node.Scale = new(BoxScale);
        var steps = new Sequence();
        steps.With(node);
        steps.Append(node.ScaleTo(new Vector3(0.8f, 0.6f, 0.8f), 0.08f));
        steps.Append(node.ScaleTo(BoxScale, 0.16f).Ease(Ease.OutBack));
        steps.Wait(0.12f);
        steps.Call(() => WorldFx.Float($"+{box.GoodsCount}", box.At + new Vector3(0, 0.25f, 0), countGreen, Catalog.Font, 0.8f));
        steps.Append(node.MoveToWorld(foot, 0.4f).Ease(Ease.InBack));
        steps.Join(node.ScaleTo(0, 0.4f).Ease(Ease.InCubic));
        steps.OnDone(() =>
        {
            Shop.Fx?.Play("pop", foot + new Vector3(0, 0.05f, 0), scale: 0.5f);
            if (heard) Sounds.Place(PlaceSound.Box, 0);
            node.Destroy();
        });
    }

    // A copy of one of the goods that stood on a compartment.
    Node ClearedItem(Section section, ProductDefinition product, int index, int of)
    {
        // Spreads the copies over the middle 60% of the width: three in a compartment 1 metre wide
        // stand at -0.3, 0 and 0.3. A single one stands in the middle, which also avoids dividing
        // by zero.
        var aside = of < 2 ? 0 : (index / (of - 1f) - 0.5f) * section.InnerSize.X * 0.6f;
        var item = product.Spawn(Shop.Node) ?? new Node(product.Id, Shop.Node);
        var place = new Vector3(aside, product.Size.Y / 2, -0.2f * section.InnerSize.Z) - product.Center;
        item.Position = Vector3.Transform(place, section.Node.ToWorld);
        item.Rotation = section.Node.Rotation * Maths.Euler(0, product.Yaw, 0);
        return item;
    }

    void HopAway(Node item, Vector3 to, float height, float seconds, float delay)
    {
        var steps = new Sequence();
        steps.With(item);
        steps.Wait(delay);
        // The target comes in world space, but the item hangs under the shop's node, so it is
        // turned into that node's space first.
        steps.Append(item.JumpTo(Vector3.Transform(to, Shop.Node.ToLocal), height, 1, seconds));
        steps.Join(item.ScaleTo(0, seconds).Ease(Ease.InCubic));
        steps.OnDone(item.Destroy);
    }
}
