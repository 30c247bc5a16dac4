using static Pennyway.CardKit;
using static Pennyway.PaperKit;

namespace Pennyway;

/// <summary>What a new level opened, pegged below its pennants over the shop, which goes on: the rank's title and
/// the three things that matter most; then up to five small ones, which leave people's faces free.</summary>
public sealed class LevelCard(ShopDirector shop) : HudPart(shop)
{
    const int MostUnlocked = 8;                                           // things that are shown
    const int MostLarge = 3;                                              // of them in front
    const int SmallInRow = 3;                                             // small ones
    const float TileWidth = 154;                                          // canvas units
    const float LargeScale = 1.32f;                                       // times that, in front
    const float TilesApart = 34;                                          // canvas units
    const float SeenScale = 0.78f;                                        // of their size, once they have been seen
    const float ShrinkSeconds = 0.45f;
    const float SmallWidth = 290;                                         // canvas units
    const float SmallHeight = 74;                                         // canvas units
    const float SmallPitch = 88;                                          // canvas units from one row to the next
    const float CardY = -352;                                             // canvas units from the top
    const float LeaveSeconds = 0.35f;
    const float TurnsAfter = 0.6f;                                        // seconds
    static readonly Color palePlate = Color.Hex("#D9C8B4");
    static readonly Color storeyTag = Color.Hex("#C9B6F0");

    RectNode? line;

    /// <summary>Shows what a level opened, until `TakeDown`, so many seconds later.</summary>
    public void Show(int level, IReadOnlyList<UnitKind> units, IReadOnlyList<Unlock> extras, float lasts)
    {
        line.IfAlive?.Destroy();
        var card = line = UIBuild.Anchor(UIBuild.Rect("LevelUp", Hud.Board), new(0.5f, 1), new(0, CardY), new(1400, 560));
        var nothing = units.Count + extras.Count == 0;
        var title = PatchAt(card, "Title", PolaroidWhite, 300, 0, 800, 62, 31);
        var words = UIBuild.Text("Line", title, nothing ? Tr.Get("Dükkânın büyüyor") : News(level), 36, Palette.Ink);
        UIBuild.Stretch(Fitted(words).Rect, 76, 24, 4, 4);               // right of the star
        Grow(title, 0.35f, 0.3f);
        Star(card, level);
        if (nothing) return;

        ShowUnlocked(card, lasts / 2,
        [
            .. extras.Where(extra => extra.Great).Select(extra => (extra.Icon, extra.Text, extra.Color, 0)),
            .. units.Select(unit => (unit.Icon.IfAlive ?? Catalog.Icon("shelf"), unit.DisplayName, Color.White, ShopFloors.Of(unit.Storage))),
            .. extras.Where(extra => !extra.Great).Select(extra => (extra.Icon, extra.Text, extra.Color, 0)),
        ]);
    }

    // The shop's title only when it is new.
    static string News(int level)
    {
        var rank = LevelUnlocks.Rank(level);
        return rank == LevelUnlocks.Rank(level - 1) ? Tr.Get("Bak neler geldi") : Tr.F("{0} · bak neler geldi", rank);
    }

    // It brings the old number along, and turns over to the new one.
    void Star(RectNode card, int level)
    {
        var star = Picture("Star", card, Catalog.Icon("star"), TopMiddle, new(-400, -30), 140).Rect;
        var number = UIBuild.Text("Number", star, Number(level - 1), 50, Palette.Ink);
        number.Bold = true;
        UIBuild.Stretch(Fitted(number, 20).Rect, 30, 30, 30, 34);
        Grow(star, 0.35f, 0.2f);
        Tween.After(TurnsAfter, () => star.ScaleTo(new Vector3(0, 1.15f, 1), 0.12f).Ease(Ease.InQuad).Real().With(star).OnDone(() =>
        {
            number.Text = Number(level);
            Voice?.Sparkle();
            PaperBurst(star, Palette.Mustard);
            star.ScaleTo(1, 0.3f).Ease(Ease.OutBack).Real().With(star);
        }), star).Real();
    }

    // Each hangs a little askew on its cord.
    static void Peg(RectNode tile, int number)
    {
        tile.LocalRotation = Maths.Euler(0, 0, number % 2 == 0 ? 1.8f : -1.4f);
        JoySlip.Peg(tile, 0.5f);
    }

    public void TakeDown()
    {
        if (line.IfAlive is not { } card) return;
        line = null;
        card.SlideTo(card.Anchored + new Vector2(0, 860), LeaveSeconds).Ease(Ease.InCubic).Real().With(card).OnDone(card.Destroy);
    }

    // `seen`: seconds until the large ones make way for the small ones, or at least for shoppers' faces.
    void ShowUnlocked(RectNode card, float seen, List<(Sprite? Icon, string Label, Color Tint, int Floor)> entries)
    {
        var large = Math.Min(MostLarge, entries.Count);
        var rest = entries.Count > large ? 0 : SeenScale;
        float pitch = LargeScale * TileWidth + TilesApart, left = -(large - 1) * pitch / 2;
        for (int i = 0; i < large; i++)
        {
            var (icon, label, tint, floor) = entries[i];
            var place = UIBuild.Anchor(UIBuild.Rect("Great" + Number(i), card), TopMiddle,
                new(left + i * pitch, -100), new(TileWidth, 210));
            place.Scale = new(LargeScale);
            AddUnlocked(place, icon, label, i, tint, floor < Shop.OpenFloors ? -1 : floor);
            place.ScaleTo(rest, ShrinkSeconds).Ease(Ease.InOutQuad).Delay(seen + 0.08f * i).Real().With(place);
        }

        bool more = entries.Count > MostUnlocked;
        int small = Math.Min(entries.Count, MostUnlocked) - large;
        for (int i = 0; i < small; i++)
        {
            bool last = more && i == small - 1;
            var (icon, label, tint, _) = entries[large + i];
            var (row, inRow) = (i / SmallInRow, Math.Min(SmallInRow, small - i / SmallInRow * SmallInRow));
            var at = new Vector2((i % SmallInRow - (inRow - 1) / 2f) * (SmallWidth + TilesApart), -100 - SmallPitch * row);
            var after = seen + ShrinkSeconds + 0.1f * i;
            if (last) AddSmallTag(card, null, Tr.F("+{0} daha", entries.Count - MostUnlocked + 1), tint, at, i, after);
            else AddSmallTag(card, icon, label, tint, at, i, after);
        }
    }

    // Adds a small tag with one of the lesser things that the level brings.
    void AddSmallTag(RectNode card, Sprite? icon, string text, Color tint, Vector2 at, int number, float after)
    {
        var tag = Rounder(UIBuild.Panel("Small", card, PolaroidWhite, raycast: false), 26).Rect;
        UIBuild.Anchor(tag, TopMiddle, at, new(SmallWidth, SmallHeight));
        JoySlip.Peg(tag, 0.14f);
        float from = 20;
        if (icon.Alive)
        {
            UIBuild.Anchor(PlateFor(icon, tint, tag, 18), LeftMiddle, new(8, 0), new(62));
            Picture("Icon", tag, icon, LeftMiddle, new(39, 0), 54).Color = tint;
            from = 80;
        }
        var name = UIBuild.Text("Name", tag, Introduced(text), SmallText, Palette.Ink, icon.Alive ? Align.Left : Align.Center);
        Lines(name, 18);
        UIBuild.Stretch(name.Rect, from, 14, 6, 6);
        tag.LocalRotation = Maths.Euler(0, 0, number % 2 == 0 ? -0.9f : 0.8f);
        Grow(tag, 0.3f, after);
    }

    RectNode PlateFor(Sprite? icon, Color tint, RectNode on, float corner)
    {
        var color = icon == Catalog.Disc && Pale(tint) ? palePlate : TileCream;
        return Rounder(UIBuild.Panel("Plate", on, color, raycast: false), corner).Rect;
    }

    static void Lines(Label name, float least)
    {
        WrapText(name, least, name.Size, -24);
        name.Overflow = Overflow.Truncate;
    }

    // What belongs to a storey that isn't open yet names the storey.
    void AddUnlocked(RectNode place, Sprite? icon, string text, int index, Color tint, int closedFloor)
    {
        var card = UIBuild.Stretch(Rounder(UIBuild.Panel("Unlocked", place, CardLip, raycast: false), 28).Rect);
        var face = UIBuild.Stretch(Rounder(UIBuild.Panel("Face", card, Color.White, raycast: false), 28).Rect, bottom: 8);
        UIBuild.Anchor(PlateFor(icon, tint, face, 20), new(0.5f, 1), new(0, -10), new(132, 120));
        Picture("Icon", face, icon, new(0.5f, 1), new(0, -70), 112).Color = tint;
        if (icon == Catalog.Disc) Picture("Brush", face, Catalog.Icon("paint"), new(0.5f, 1), new(22, -86), 78);
        var name = UIBuild.Text("Name", face, Introduced(text), 27, Palette.Ink);
        Lines(name, 13);
        UIBuild.Anchor(name.Rect, new(0.5f, 0), new(0, 8), new(TileWidth - 16, 62));
        Peg(card, index);
        NewTag(card, closedFloor);                                        // over the peg: some languages need the room

        float after = 0.5f + 0.12f * index;
        Grow(card, 0.35f, after);
        Tween.After(after, () => Voice?.Coin(index + 2), card).Real();
    }

    // A colour that would not show on the usual plate.
    static bool Pale(Color color) => MathF.Min(color.R, MathF.Min(color.G, color.B)) > 0.86f;

    static void NewTag(RectNode card, int closedFloor)
    {
        bool open = closedFloor < 0;
        var tag = UIBuild.Panel("New", card, open ? Palette.Mustard : storeyTag, raycast: false);
        Tag(tag);
        var says = open ? Tr.Get("YENİ") : Tr.F("{0}. KAT", ShopFloors.Number(closedFloor));
        var text = UIBuild.Text("Text", tag.Node, says, 26, Palette.Ink);
        text.Bold = true;
        float width = Math.Clamp(text.Preferred(text.Text, 300).X + 16, 84, 150);
        UIBuild.Anchor(tag.Rect, new(0, 1), open ? new(-12, 14) : new(-2, 14), new(width, 38));
        tag.Rect.LocalRotation = Maths.Euler(0, 0, 10);
        UIBuild.Stretch(text.Rect, 6, 6, 4, 2);
    }

    // A neighbour's face and name alone could be taken for somebody to hire.
    string Introduced(string text) =>
        Catalog.Regulars.Exists(regular => regular.Name == text)
            ? Tr.Get("<size=80%>Yeni komşu</size>\n") + text
            : LicenseInTwoLines(text);

    // "Licence: Dairy" becomes a small word over the name, in languages that put the name last.
    static string LicenseInTwoLines(string text)
    {
        const string place = "{0}";
        var pattern = Tr.Get("Ruhsat: {0}");
        if (pattern.Length <= place.Length || !pattern.EndsWith(place, StringComparison.Ordinal)) return text;
        var before = pattern[..^place.Length];
        return text.StartsWith(before, StringComparison.Ordinal) ? Tr.Get("<size=80%>Ruhsat</size>\n") + text[before.Length..] : text;
    }
}
