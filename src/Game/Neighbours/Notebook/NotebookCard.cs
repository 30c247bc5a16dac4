/*
 * Draws the notebook as one modal with three tabs: a grid of products, a grid of regulars and the
 * diary. Show builds the whole card for one tab, and pressing another tab calls it again with that
 * number. The cells read the state of album, progress and regulars as they are built and hold none
 * of their own, so a change appears when the card is shown anew. Letters are handed back to the
 * notebook, which decides what to open.
 */
using static Pennyway.CardKit;
using static Pennyway.ListKit;

namespace Pennyway;

/// <summary>The shop's scrapbook: the album of products with their medals, the regulars, and the diary.</summary>
sealed class NotebookCard(Notebook notebook) : HudPart(notebook.Shop)
{
    public const int AlbumTab = 0;
    public const int RegularsTab = 1;
    public const int DiaryTab = 2;
    const int HeartsInRow = 5;
    const int LikesInRow = 3;

    /// <summary>
    /// The order has to match the tab constants above, since the position in this array is the
    /// number passed to Show.
    /// </summary>
    static readonly string[] notebookTabs = ["Ürün albümü", "Müdavimler", "Günlük"];
    // None yet, bronze, silver, gold.
    static readonly Color[] medalColors = [Palette.Mint, Color.Hex("D08A50"), Color.Hex("93A7C1"), Color.Hex("F0B532")];

    static readonly Color barePlate = Color.Hex("F6ECDC");
    static readonly Color unknownPlate = Color.Hex("F8EBD6");
    static readonly Color paleHeart = new(0.4f, 0.34f, 0.38f, 0.22f);

    /// <summary>
    /// Made at the first visit to the diary tab and then reused for as long as this card object
    /// lives.
    /// </summary>
    DiaryBook? diary;

    public void Show(int tab)
    {
        // Done before the tabs are built, so the unread dot does not appear on the diary tab while
        // the diary is being opened.
        if (tab == DiaryTab) Shop.Diary.MarkRead();
        var face = Hud.OpenModal(new(1760, 960));
        var strip = Header(face, "book", "", Palette.Lilac);
        Hud.AddCross(face);
        var band = Lay(Row(face, 12), 166, 28, 1464, 88);
        for (int i = 0; i < notebookTabs.Length; i++)
        {
            // Each handler needs its own copy, because the loop variable is shared and would be 3
            // for all of them after the loop.
            int to = i;
            var button = Tab(band, "Tab" + Number(i), Tr.Get(notebookTabs[i]), () =>
            {
                if (to != tab) Show(to);
            });
            UIKit.SetTab(button, i == tab);
            Sized(button.Rect, 302, 88);
            FitLabel(button, 26, 33);
            if (i == DiaryTab && Shop.Diary.Unread) ((RectNode)UIBuild.Dot(button.Node).Node.Parent!).Active = true;
        }
        Filling(Line(band, Summary(tab), 34, Palette.Cream, Align.Right).Rect, 56);
        UIBuild.ToFront(strip.Child("Icon")!);

        if (tab == AlbumTab)
        {
            var products = Catalog.Products;
            // The index passed to the cell builder points into the same list whose count goes to
            // Reset, so the two must stay the same list.
            LazyScrollGrid(face, new(268, 250), 6, 150, 30, (content, i) => AlbumCell(content, products[i])).Reset(products.Count);
        }
        else if (tab == RegularsTab)
        {
            var regulars = Shop.Regulars.All;
            LazyScrollGrid(face, new(548, 380), 3, 150, 30, (content, i) => RegularCell(content, regulars[i])).Reset(regulars.Count);
        }
        else (diary ??= new(Shop)).Show(face, () => Show(DiaryTab));
    }

    string Summary(int tab) => tab switch
    {
        AlbumTab => Tr.F("Albümde <b>{0}/{1}</b> · Madalya <b>{2}</b>", Shop.Album.KnownCount, Catalog.Products.Count,
            Shop.Album.MedalCount),
        RegularsTab => Tr.F("Tanıştıkların <b>{0}/{1}</b>", Shop.Regulars.MetCount, Shop.Regulars.All.Count),
        _ => Tr.F("<b>{0}</b> sayfa", DiaryBook.PagesFor(Shop.Diary.Pages.Count)),
    };

    RectNode AlbumCell(RectNode parent, ProductDefinition product)
    {
        bool open = Shop.Progress.IsUnlocked(product);
        // The medal follows from the number sold alone. NextAt gives the count needed for the next
        // medal, and 0 is read below as none left to win.
        int sold = Shop.Album.Sold(product), tier = ProductAlbum.TierOf(sold), next = ProductAlbum.NextAt(sold);
        var cell = Cell(parent, "Album_" + product.Id, open ? null : Later).Rect;
        var column = UIBuild.Stretch(Column(cell, 3), 4, 4, 12, 10);
        var plate = Patch(column, "Plate", tier == 0 ? barePlate : UIKit.Lighter(medalColors[tier], 0.66f), 248, 126, 26);
        // A product not yet sold shows only as a silhouette. Its name stays hidden too: question
        // marks if it is unlocked, the lock's name if not.
        PictureAt(plate, product.Icon, 124, 63, 122).Color = sold > 0 ? Color.White : Silhouette;
        if (tier > 0)
        {
            var medal = Seal(plate, Color.White, medalColors[tier], 210, 34, 68);
            UIBuild.Stretch(UIBuild.Text("Star", medal, "★", 46, Color.White).Rect, top: -2);
        }
        var secret = open ? "???" : Shop.Progress.LockName(product);
        var name = Line(column, sold > 0 ? product.DisplayName : secret, 32, null, Align.Center);
        (name.LineSpacing, name.Margin) = (-28, new(6, 0, 6, 0));
        Filling(name.Rect);
        // An unsold product ends here with a line saying why, and gets no gauge.
        if (sold == 0)
        {
            Line(column, Tr.Get(open ? "Henüz satılmadı" : "Kilitli"), SmallText, SoftInk, Align.Center);
            return cell;
        }
        // If 30 are sold and the next medal is at 50, the gauge fills to 0.6 and reads 30/50. The
        // cast matters, as whole-number division would give 0. With no medal left it is full and
        // shows only the number sold.
        var (fill, count) = next == 0 ? (1, Grouped(sold)) : (sold / (float)next, $"{Grouped(sold)}/{Grouped(next)}");
        Gauge(column, UIKit.Lighter(medalColors[tier], 0.3f), fill, count, 248, 40);
        return cell;
    }

    RectNode RegularCell(RectNode parent, RegularDefinition regular)
    {
        var friends = Shop.Regulars;
        // Having met a regular and being high enough in level are separate: one can be unlocked
        // but not yet met, and then the card says that they have not come by.
        bool known = friends.Met(regular), locked = Shop.Progress.Level < regular.UnlockLevel;
        var cell = Cell(parent, "Regular_" + regular.Id, locked ? Later : null).Rect;
        var card = UIBuild.Stretch(Column(cell, 10), 16, 16, 18, 14);
        var person = Filling(Row(card, 14));
        var photo = Column(person, 6);
        Portrait(Patch(photo, "Plate", known ? Plate : unknownPlate, 196, 210, 26), regular, known);
        var hearts = Row(photo, 2);
        // Hearts fill from the left: at level 3 the first three are bright and two stay pale. An
        // unmet regular has all five pale.
        for (int i = 0; i < HeartsInRow; i++)
            Picture(hearts, Catalog.Heart, 37).Color = known && i < friends.Level(regular) ? Color.White : paleHeart;

        var told = Filling(Column(person, 2, Align.TopLeft));
        OneLine(told, known ? regular.Name : "???", 42).Bold = true;
        var since = Filling(Row(told, 8), 36);
        var coming = locked ? Tr.F("Ustalık {0} ister", regular.UnlockLevel) : Tr.Get("Henüz uğramadı");
        Filling(Line(since, known ? friends.Title(regular) : coming, 30, known ? Palette.Coral : Faded).Rect, 36);
        if (known)
        {
            Picture(since, Catalog.Icon("basket"), 36);
            Line(since, Number(friends.Visits(regular)), 30).Bold = true;
            Line(told, regular.About, 30, SoftInk);
        }

        var foot = Filling(Row(card, 6), 76);
        // At most three favourites are drawn. Before the regular is met they are silhouettes
        // without a product label, so they give no names away.
        foreach (var good in regular.Favourites.Take(LikesInRow))
        {
            var likes = Picture(foot, good.Icon, 66);
            likes.Color = known ? Color.White : Silhouette;
            if (known) Hud.ProductLabel.AddTo(likes, good);
        }
        Space(foot, 0, 76);
        if (locked) Picture(foot, Catalog.Icon("lock"), 76).Alpha = 0.55f;
        // Without a letter the cell is finished here and has no letter button.
        if (friends.Letters(regular) < 1) return cell;
        bool unread = friends.UnreadOf(regular) > 0;
        // The number counts all letters from this regular; it appears only when none is unread, so
        // it is also the number already read.
        var text = unread ? Tr.Get("Yeni mektup!") : Tr.F("Mektup ({0})", friends.Letters(regular));
        // The regular is passed without a letter's index, as ReadLetter works out at the press
        // whether a new letter or the kept ones should open.
        Act(foot, "Letter", text, unread ? Palette.Coral : Palette.Cream, 296, 76, () => notebook.ReadLetter(regular), 32);
        return cell;
    }
}
