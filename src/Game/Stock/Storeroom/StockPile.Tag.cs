/*
 * Shows a small sign above the pile with the storeroom's used and total room. Init builds it
 * hidden; from then on LateStep decides in each frame whether it is seen, and only while it is
 * does it place the sign and refresh its contents. The numbers are the whole storeroom's, not this
 * storey's. What was last shown and last seen is kept in fields, so that text, colour and effects
 * react to changes only.
 */
namespace Pennyway;

// The tag over the pile: how many boxes the storeroom holds of those it can hold, and whether more room is for sale.
partial class StockPile
{
    const float TagAbove = 0.14f;                                         // metres
    const float TagInFront = 0.04f;                                       // metres
    const float TagSpeed = 1.5f;                                          // metres a second
    const float EyeSlope = 0.3f;                                          // of the view from the shop's middle
    const float FullBobEvery = 3.2f;                                      // seconds
    const float NewsSeconds = 7;                                          // seconds that the number shows after a delivery
    const float TellsFrom = 0.95f;                                        // of the capacity: from here on it stays

    static readonly Vector2 tagSize = new(0.56f, 0.17f);

    Node? tag;
    SpriteRenderer tagBack = null!;
    WorldText tagText = null!;
    Node? tagPlus;
    BoxCollider tagTap = null!;
    (int Used, int Capacity, bool Grow) tagShows = (-1, -1, false);
    (int Used, int Capacity) lastRoom = (-1, -1);
    /// <summary>
    /// A negative tagY means that no height is set yet, so the tag jumps to its place instead of
    /// gliding there.
    /// </summary>
    float tagY = -1, nextTagBob, newsUntil;

    public bool TagHit(Ray ray) => tag is { Active: true } && tagTap.Hit(ray, TapReach, out _);

    void BuildTag()
    {
        tag = new("RoomTag", Node) { Active = false };
        tagBack = WorldPill.AddBack(tag, catalog.Rounded, Palette.Cream, tagSize, tagSize.Y / 2, 5);
        if (catalog.Icon("box") is { } icon)
        {
            var picture = new Node("Icon", tag) { LocalPosition = new(-0.195f, 0.004f, -0.003f), Scale = new(icon.Fit(0.15f)) };
            picture.Add(new SpriteRenderer { Sprite = icon, Order = 6 });
        }
        // The text shrinks to stay within 0.32 m, which keeps long counts clear of the icon on its
        // left.
        tagText = Text("Used", tag, new(0.055f, 0, -0.003f), 1.25f, Palette.Ink, new(0.32f, tagSize.Y), 7);
        (tagText.AutoSize, tagText.MinSize, tagText.MaxSize) = (true, 0.6f, 1.25f);
        if (catalog.Disc is { Alive: true } disc)
        {
            tagPlus = new("Grow", tag) { Active = false, LocalPosition = new(0.3f, 0.0544f, -0.004f) };
            var plate = new Node("Disc", tagPlus) { Scale = new(disc.Fit(0.11f)) };
            plate.Add(new SpriteRenderer { Sprite = disc, Color = Palette.Mint, Order = 6 });
            Text("Text", tagPlus, new(0, 0.004f, -0.001f), 1.1f, Color.White, new(0.2f, 0.2f), 8).Text = "+";
        }
        // Larger than the 0.56 × 0.17 pill, to be easier to tap, and wide enough to take in the
        // plus, which reaches to about 0.355 m.
        tagTap = tag.Add(new BoxCollider { Size = new(0.8f, 0.37f, 0.12f), Trigger = true });
        tag.Add(new RoomBoard { HalfSize = tagSize / 2 });
        tag.Add(new StreetSide { Indoors = true });
    }

    protected override void LateStep()
    {
        if (!tag.Alive) return;
        // Matters runs only when the tag may be seen. Boxes that come in while it may not are thus
        // still news once it may, as lastRoom has kept the old count.
        var show = store.TagShown(Floor) && Matters((store.Used, store.Capacity));
        if (show != tag.Active)
        {
            tag.Active = show;
            tagY = -1;
            if (show) Juice.PopIn(tag, 0.25f);
        }
        if (!show) return;
        HangTag();
        CountRoom();
    }

    // Whether the tag says anything new: else it only hides people behind it.
    bool Matters((int Used, int Capacity) room)
    {
        // Fewer boxes are no news. Used includes boxes on order, so the time starts when an order
        // is paid for, not when the van unloads. The first call counts as news too, because
        // lastRoom starts at −1.
        if (room.Used > lastRoom.Used || room.Capacity != lastRoom.Capacity) newsUntil = Time.Now + NewsSeconds;
        lastRoom = room;
        // With a capacity of 40 the tag stays from 38 boxes on. The Max keeps an empty storeroom
        // without capacity from counting as full here.
        return Time.Now < newsUntil || room.Used >= TellsFrom * Math.Max(1, room.Capacity);
    }

    // It rises and sinks with the stack, and clears the top box for an eye that looks down at it.
    void HangTag()
    {
        // Top is null while the stage changes or when no box stands; the height of a single box
        // then serves as the least.
        var top = Top is { } highest ? highest - Node.Position : default;
        // How far the top box's front lies behind the pile's front edge. Each metre of it lifts
        // the tag by 0.3 m, so 0.4 m gives 0.12 m.
        var behind = MathF.Max(0, top.Z - size.Z / 2 - FrontEdge);
        var y = MathF.Min(TagCeiling, MathF.Max(top.Y, size.Y + PalletTop) + TagAbove + EyeSlope * behind);
        // Top gives nothing during a change, so without this the tag would sink and climb again.
        if (Staging && tagY >= 0) y = tagY;
        tagY = tagY < 0 ? y : Maths.Towards(tagY, y, TagSpeed * Time.Delta);
        tag!.LocalPosition = new(0, tagY, FrontEdge - TagInFront);
        tag.Rotation = Quaternion.Identity;
    }

    float FrontEdge
    {
        get
        {
            var z = float.MaxValue;
            // The lean differs from slot to slot, so the foremost box has to be searched for.
            // Smaller z is nearer the front.
            for (var i = 0; i < PilePlan.PerLayer; i++) z = MathF.Min(z, Slot(i).Z);
            return z - size.Z / 2;
        }
    }

    void CountRoom()
    {
        var (used, capacity) = (store.Used, store.Capacity);
        var grow = store.MayGrow;
        var full = used >= capacity;
        if (tagShows != (used, capacity, grow))
        {
            // White, because Storeroom.Color turns the pill coral at this same limit.
            tagText.Text = full ? $"<color=#FFFFFF>{used}/{capacity}</color>" : $"{used}/{capacity}";
            tagBack.Color = Storeroom.Color(used, capacity, Palette.Cream);
            if (tagPlus.Alive) tagPlus.Active = grow;
            // The old capacity is −1 before the first count, so the tag's first showing is not
            // taken for an enlargement.
            if (capacity > tagShows.Capacity && tagShows.Capacity >= 0)
            {
                Juice.Squash(tag, 0.18f, 0.35f);
                if (sounds.Alive) sounds.Place(PlaceSound.Box, 0);
            }
            tagShows = (used, capacity, grow);
        }
        // nextTagBob is not reset when room comes free, so filling up again within 3.2 s brings no
        // extra bob.
        if (!full || Time.Now < nextTagBob) return;
        nextTagBob = Time.Now + FullBobEvery;
        Juice.Squash(tag, 0.1f, 0.3f);
    }
}
