using static Pennyway.CardKit;
using static Pennyway.ListKit;

namespace Pennyway;

/// The shop's scrapbook: the album of products with their medals, the regulars, and the diary.
sealed class NotebookCard(Notebook notebook) : HudPart(notebook.Shop)
{
    public const int AlbumTab = 0, RegularsTab = 1, DiaryTab = 2;
    const int HeartsInRow = 5, LikesInRow = 3;

    static readonly string[] notebookTabs = ["Ürün albümü", "Müdavimler", "Günlük"];
    static readonly Color[] medalColours = [Palette.Mint, Color.Hex("D08A50"), Color.Hex("93A7C1"), Color.Hex("F0B532")];        // none yet, bronze, silver, gold
    static readonly Color barePlate = Color.Hex("F6ECDC"), unknownPlate = Color.Hex("F8EBD6"), paleHeart = new(0.4f, 0.34f, 0.38f, 0.22f);

    DiaryBook? diary;

    public void Show(int tab)
    {
        var face = Hud.OpenModal(new(1760, 960));
        var strip = Header(face, "book", "", Palette.Lilac);
        Hud.Close(face);
        for (int i = 0; i < notebookTabs.Length; i++)
        {
            int to = i;
            var button = Tab(face, "Tab" + Number(i), Tr.Get(notebookTabs[i]), () => { if (to != tab) Show(to); });
            UIKit.SetTab(button, i == tab);
            UIBuild.Anchor(button.Rect, TopLeft, new(166 + 314 * i, -28), new(302, 88));
            Fitted(button.Node.Find<Label>()!, 26).MaxSize = 40;
        }
        var summary = UIBuild.Text("Summary", face, Summary(tab), 32, Palette.Cream, Align.Right);
        UIBuild.Anchor(summary.Rect, Vector2.One, new(-130, -42), new(470, 56));
        (summary.AutoSize, summary.MinSize, summary.MaxSize) = (true, 26, 34);
        UIBuild.ToFront(strip.Child("Icon")!);

        if (tab == AlbumTab)
        {
            var products = Catalog.Products;
            LazyScrollGrid(face, new(268, 250), 6, 150, 30, (content, i) => AlbumCell(content, products[i])).Reset(products.Count);
        }
        else if (tab == RegularsTab)
        {
            var regulars = Shop.Regulars.All;
            LazyScrollGrid(face, new(548, 380), 3, 150, 30, (content, i) => RegularCell(content, regulars[i])).Reset(regulars.Count);
        }
        else
        {
            (diary ??= new(Shop)).Show(face, () => Show(DiaryTab));
        }
    }

    string Summary(int tab) => tab switch
    {
        AlbumTab => Tr.F("Keşfedilen <b>{0}/{1}</b> · Madalya <b>{2}</b>", Shop.Album.KnownCount, Catalog.Products.Count, Shop.Album.MedalCount),
        RegularsTab => Tr.F("Tanışılan <b>{0}/{1}</b>", Shop.Regulars.MetCount, Shop.Regulars.All.Count),
        _ => Tr.F("<b>{0}</b> sayfa", Shop.State.Data.diary?.Count ?? 0),
    };

    RectNode AlbumCell(RectNode parent, ProductDefinition product)
    {
        bool open = Shop.Progress.IsUnlocked(product);
        int sold = Shop.Album.Sold(product), tier = ProductAlbum.TierOf(sold), next = ProductAlbum.NextAt(sold);
        var cell = Cell(parent, "Album_" + product.Id, open ? null : Later).Rect;
        var plate = UIBuild.Panel("Plate", cell, tier == 0 ? barePlate : UIKit.Lighter(medalColours[tier], 0.66f), raycast: false);
        UIBuild.Anchor(plate.Rect, TopMiddle, new(0, -10), new(248, 148));
        Shown(cell, "Icon", product.Icon, TopMiddle, new(0, -14), new(140), sold > 0 ? Color.White : Silhouette);
        if (tier > 0) UIBuild.Stretch(UIBuild.Text("Star", Seal(cell, Color.White, medalColours[tier], 220, 44, 68), "★", 46, Color.White).Rect, top: -2);
        var name = Words(cell, "Name", "", 30, Palette.Ink, Align.Center, TopMiddle, new(0, -160), new(244, 38));
        TextFit.Set(name, sold > 0 ? product.DisplayName : open ? "???" : Shop.Progress.LockName(product), 30, 22, 30);
        if (sold == 0)
        {
            Words(cell, "Hint", Tr.Get(open ? "Henüz satılmadı" : "Kilitli"), 28, Palette.Ink.With(0.68f), Align.Center, BottomMiddle, new(0, 12), new(240, 36));
            return cell;
        }

        var bar = UIBuild.Anchor(UIKit.Bar(cell, UIKit.Lighter(medalColours[tier], 0.3f), out var fill), BottomMiddle, new(0, 12), new(236, 36));
        UIKit.SetBar(fill, next == 0 ? 1 : sold / (float)next);
        Words(bar, "Count", next == 0 ? Grouped(sold) : $"{Grouped(sold)}/{Grouped(next)}", 28, Palette.Ink, Align.Center, Middle, default, new(220, 34)).Bold = true;
        return cell;
    }

    RectNode RegularCell(RectNode parent, RegularDefinition regular)
    {
        var friends = Shop.Regulars;
        bool known = friends.Met(regular), locked = Shop.Progress.Level < regular.UnlockLevel;
        var cell = Cell(parent, "Regular_" + regular.Id, locked ? Later : null).Rect;
        var plate = UIBuild.Panel("Plate", cell, known ? Plate : unknownPlate, raycast: false).Rect;
        UIBuild.Anchor(plate, TopLeft, new(16, -16), new(200, 250));
        Portrait(plate, regular, known);
        var name = Words(cell, "Name", "", 38, Palette.Ink, Align.Left, TopLeft, new(232, -14), new(300, 48));
        TextFit.Set(name, known ? regular.Name : "???", 38, 26, 38);
        Words(cell, "Title", known ? friends.Title(regular) : locked ? Tr.F("Seviye {0} gerekir", regular.UnlockLevel) : Tr.Get("Henüz uğramadı"), 28, known ? Palette.Coral : Faded, Align.Left, TopLeft, new(232, -62), new(300, 36));
        for (int i = 0; i < HeartsInRow; i++) Shown(cell, "Heart" + Number(i), Catalog.Heart, TopLeft, new(232 + 28 * i, -108), new(28), known && i < friends.Level(regular) ? Color.White : paleHeart);
        var favourites = regular.Favourites.Take(LikesInRow).ToList();
        for (int i = 0; i < favourites.Count; i++)
        {
            var likes = Shown(cell, "Likes" + Number(i), favourites[i].Icon, default, new(20 + 66 * i, 22), new(60), known ? Color.White : Silhouette);
            if (known) Hud.Tip.On(likes, favourites[i]);
        }
        if (locked) Shown(cell, "Lock", Catalog.Icon("lock"), new(1, 0), new(-20, 20), new(76), Color.White.With(0.55f));
        if (!known) return cell;

        Fitted(Words(cell, "Visits", Tr.F("{0} ziyaret", friends.Visits(regular)), 26, Palette.Ink, Align.Right, Vector2.One, new(-16, -106), new(126, 32)), 16);
        var about = Words(cell, "About", "", 26, Palette.Ink.With(0.8f), Align.TopLeft, TopLeft, new(232, -150), new(300, 128));
        (about.Wrap, about.LineSpacing) = (Wrap.Normal, -20);
        TextFit.Set(about, regular.About, 28, 20, 28);
        if (friends.Letters(regular) < 1) return cell;
        bool unread = friends.UnreadOf(regular) > 0;
        var letter = UIBuild.Button("Letter", cell, unread ? Tr.Get("Yeni mektup!") : Tr.F("Mektup ({0})", friends.Letters(regular)), unread ? Palette.Coral : Palette.Cream, 30, () => notebook.ReadLetter(regular));
        UIBuild.Anchor(letter.Rect, new(1, 0), new(-18, 16), new(298, 72));
        return cell;
    }
}
