using static Pennyway.CardKit;

namespace Pennyway;

/// The card of a new level: its number on a turning star, and what the level opened.
public sealed class LevelCard(MarketDirector shop) : HudPart(shop)
{
    const int MostUnlocked = 8, FewUnlocked = 5;
    const float TileWide = 154, LargestTile = 1.32f;
    static readonly Color PalePlate = Color.Hex("#D9C8B4"), StoreyTag = Color.Hex("#C9B6F0"), LevelOutline = Color.Hex("#B46E1C");
    static readonly Color PrizeRays = new(1, 0.93f, 0.7f, 0.6f);

    public void Show(int level, IReadOnlyList<ProductDefinition> products, IReadOnlyList<FixtureDefinition> units, IReadOnlyList<(Sprite? Icon, string Text, Color Color)> extras, Action? closed)
    {
        var card = Hud.OpenModal(new(1400, 780));
        Rays(Hud.OpenCard!, new(0, 370), 1500, PrizeRays);
        Rays(card, new(0, 270), 1100, new(1, 0.84f, 0.42f, 0.32f));
        LevelStar(card, level);

        var title = UIBuild.Text("Title", card, Tr.Get("Seviye atladın!"), 84, Color.White);
        title.Bold = true;
        UIKit.Outline(title, UIKit.Deep(Palette.Coral), 0.3f);
        Grow(UIBuild.Anchor(title.Rect, new(0.5f, 1), new(0, -88), new(1200, 110)), 0.45f, 0.3f);
        bool nothing = products.Count + units.Count + extras.Count == 0;
        var line = nothing ? Tr.Get("Dükkânın büyüyor") : Tr.F("{0} · yeni şeyler açıldı", MarketUnlocks.Rank(level));
        UIBuild.Anchor(UIBuild.Text("Line", card, line, 40, Palette.Ink).Rect, new(0.5f, 1), new(0, -200), new(1100, 56));

        UnlockRow(card,
        [
            .. units.Select(unit => (unit.Icon.IfAlive ?? Catalog.Icon("shelf"), unit.DisplayName, Color.White, ShopFloors.Of(unit.Storage))),
            .. extras.Select(extra => (extra.Icon, extra.Text, extra.Color, 0)),
            .. products.Select(product => (product.Icon, product.DisplayName, Color.White, ShopFloors.Of(product)))
        ]);
        var ok = UIBuild.Button("Ok", card, Tr.Get("Harika!"), Palette.Coral, 52, () =>
        {
            Hud.CloseModal();
            closed?.Invoke();
        });
        UIBuild.Anchor(ok.Rect, new(0.5f, 0), new(0, 36), new(360, 120));
    }

    void LevelStar(RectNode card, int level)
    {
        var star = Picture("Star", card, Catalog.Icon("star"), new(0.5f, 1), new(0, 46), 250).Rect;
        var number = UIBuild.Text("Number", star, Number(level), 96, Color.White);
        (number.Bold, number.AutoSize, number.MinSize, number.MaxSize) = (true, true, 60, 96);
        UIBuild.Stretch(number.Rect, bottom: 6, top: 24);
        UIKit.Outline(number, LevelOutline, 0.3f);

        Grow(star, 0.55f, 0.1f);
        star.TurnBy(new(0, 0, 360), 0.6f).Ease(Ease.OutCubic).Delay(0.1f).Real().With(star);
        Tween.After(0.7f, () => star.ScaleTo(1.06f, 0.9f).Ease(Ease.InOutSine).Loop(-1, yoyo: true).Real().With(star), star).Real();
    }

    void UnlockRow(RectNode card, List<(Sprite? Icon, string Label, Color Tint, int Floor)> entries)
    {
        var row = UIBuild.Anchor(UIBuild.Rect("Row", card), new(0.5f, 1), new(0, -284), new(1320, 226));
        float gap = entries.Count > FewUnlocked ? 12 : 38;
        row.Add(new StackLayout { Spacing = new(gap), Align = Align.Center });
        bool more = entries.Count > MostUnlocked;
        int shown = more ? MostUnlocked - 1 : entries.Count;
        row.Scale = new(Math.Clamp(row.SizeDelta.X / ((TileWide + gap) * Math.Max(1, shown + (more ? 1 : 0))), 1, LargestTile));
        for (int i = 0; i < shown; i++)
        {
            var (icon, label, tint, floor) = entries[i];
            Unlocked(row, icon, label, i, tint, floor < Shop.OpenFloors ? -1 : floor);
        }
        if (more) Unlocked(row, null, Tr.F("+{0} daha", entries.Count - shown), shown, Color.White, -1);
    }

    /// What belongs to a storey that isn't open yet names the storey.
    void Unlocked(RectNode row, Sprite? icon, string text, int index, Color tint, int closedFloor)
    {
        var card = Rounder(UIBuild.Panel("Unlocked", row, CardLip, raycast: false), 28).Rect;
        card.SizeDelta = new(TileWide, 210);
        var face = UIBuild.Stretch(Rounder(UIBuild.Panel("Face", card, Color.White, raycast: false), 28).Rect, bottom: 8);
        UIBuild.Anchor(Rounder(UIBuild.Panel("Plate", face, icon == Catalog.Disc && Pale(tint) ? PalePlate : TileCream, raycast: false), 20).Rect, new(0.5f, 1), new(0, -10), new(132, 120));
        if (icon.Alive)
        {
            Picture("Icon", face, icon, new(0.5f, 1), new(0, -70), 112).Color = tint;
            if (icon == Catalog.Disc) Picture("Brush", face, Catalog.Icon("paint"), new(0.5f, 1), new(22, -86), 78);
        }
        else
        {
            var dots = UIBuild.Text("More", face, "…", 80, Palette.Ink);
            UIBuild.Anchor(dots.Rect, new(0.5f, 1), default, new(140, 112)).Pivot = Middle;
            dots.Rect.Anchored = new(0, -70);
        }
        var name = UIBuild.Text("Name", face, Introduced(text), 27, Palette.Ink);
        (name.Wrap, name.Overflow, name.AutoSize, name.MinSize, name.MaxSize, name.LineSpacing) = (Wrap.Normal, Overflow.Truncate, true, 16, 27, -24);
        UIBuild.Anchor(name.Rect, new(0.5f, 0), new(0, 8), new(148, 62));
        NewTag(card, closedFloor);

        float after = 0.5f + 0.12f * index;
        Grow(card, 0.35f, after);
        Tween.After(after, () => Voice?.Coin(index + 2), card).Real();
    }

    /// A colour that would not show on the usual plate.
    static bool Pale(Color colour) => MathF.Min(colour.R, MathF.Min(colour.G, colour.B)) > 0.86f;

    static void NewTag(RectNode card, int closedFloor)
    {
        bool open = closedFloor < 0;
        var tag = UIBuild.Panel("New", card, open ? Palette.Mustard : StoreyTag, raycast: false);
        Tag(tag);
        var text = UIBuild.Text("Text", tag.Node, open ? Tr.Get("YENİ") : Tr.F("{0}. KAT", ShopFloors.Number(closedFloor)), 26, Palette.Ink);
        text.Bold = true;
        float wide = Math.Clamp(text.Preferred(text.Text, 300).X + 16, 84, 150);
        UIBuild.Anchor(tag.Rect, new(0, 1), open ? new(-12, 14) : new(-2, 14), new(wide, 38));
        tag.Rect.LocalRotation = Maths.Euler(0, 0, 10);
        UIBuild.Stretch(text.Rect, 6, 6, 4, 2);
    }

    /// A neighbour's face and name alone could be taken for somebody to hire.
    string Introduced(string text) =>
        Catalog.Regulars.Exists(regular => regular.Name == text) ? Tr.Get("<size=80%>Yeni komşu</size>\n") + text : LicenceInTwoLines(text);

    /// "Licence: Dairy" becomes a small word over the name, in languages that put the name last.
    static string LicenceInTwoLines(string text)
    {
        const string place = "{0}";
        var pattern = Tr.Get("Lisans: {0}");
        if (pattern.Length <= place.Length || !pattern.EndsWith(place, StringComparison.Ordinal)) return text;
        var before = pattern[..^place.Length];
        return text.StartsWith(before, StringComparison.Ordinal) ? Tr.Get("<size=80%>Lisans</size>\n") + text[before.Length..] : text;
    }
}
