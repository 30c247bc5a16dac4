/*
 * Lays out interface art and widgets for pictures. Each sheet method first calls Sheet, which
 * registers the contents and makes a canvas with a reference of 1920 by 1080 units, then puts its
 * items at fixed or counted places through Place, Picture or UIBuild.Anchor. Widgets hands parts
 * of its sheet to Settings, Pills and Rows. Buttons get null for their action, as they are only
 * looked at.
 */
namespace Pennyway.Pictures;

/// <summary>The interface's pictures on three sheets: every icon at two sizes, every kit piece alone, every widget at work.</summary>
static class KitGallery
{
    static readonly Color sand = Color.Hex("EDD8BB");

    static RectNode Sheet()
    {
        Contents.Register();
        // Catalog is an asset, so this can only follow Contents.Register; the value is static and
        // is set again for each sheet.
        UIBuild.Rounded = Catalog.Rounded;
        var root = new RectNode("Sheet");
        root.Add(new Canvas { Match = 1, Reference = new(1920, 1080) });
        UIBuild.Stretch(UIBuild.Rect("Ground", root)).Add(new Image { Color = sand });
        return root;
    }

    /// <summary>
    /// Looked up on each use, with no copy kept here; needs Sheet to have run.
    /// </summary>
    static ShopCatalog Catalog => Assets.Get<ShopCatalog>("MarketCatalog")!;

    internal static void Icons()
    {
        var root = Sheet();
        int i = 0;
        foreach (var name in Content.Pictures.IconNames)
        {
            var cell = UIBuild.Panel(name, root, Palette.Cream).Rect;
            // Eleven to a row: item 12 goes to column 1, row 1, at (186, -187). The last column
            // ends at 14 + 1720 + 166 = 1900, inside the 1920 units.
            UIBuild.Anchor(cell, new(0, 1), new(14 + i % 11 * 172, -10 - i / 11 * 177), new(166, 170));
            UIKit.Skin(cell.Get<Image>(), "slot");
            // White as a tint leaves a picture's own colours; only these two get coral.
            var tint = name is "ring" or "rays" ? Palette.Coral : Color.White;
            // The large picture ends at 6 + 96 = 102 and the small one starts at 108, so they stay
            // apart in a cell 166 wide.
            Picture(cell, name, new(6, -18), 96, tint);
            Picture(cell, name, new(108, -54), 48, tint);
            UIBuild.Anchor(UIBuild.Text("Name", cell, name, 19, Palette.Ink).Rect, new(0.5f, 0), new(0, 10), new(160, 26));
            i++;
        }
    }

    /// <summary>Decorations, cats and what else is shown now and then, with the turning coin below.</summary>
    internal static void Others()
    {
        var root = Sheet();
        string[] paths = ["UI/tutorial_hand", "UI/logo_avatar", "TarnIcons/delete", "tarn_small",
            .. DecorCatalog.All.Select(item => "decor_" + item.Id),
            .. "ginger grey brown black tuxedo calico siamese cream tortie blue spotted snow".Split(' ').Select(coat => "CatCoats/cat_face_" + coat)];
        for (int i = 0; i < paths.Length; i++)
        {
            var picture = UIBuild.Rect(paths[i], root);
            // Nine to a row, rows 250 apart. Three rows, or 27 pictures, end above the coins at
            // 820; a fourth would start at 770 and run into them.
            UIBuild.Anchor(picture, new(0, 1), new(20 + i % 9 * 210, -20 - i / 9 * 250), new(200));
            picture.Add(new Image { Sprite = Assets.Get<Sprite>(paths[i]) });
            UIBuild.Anchor(UIBuild.Text("Name", root, paths[i], 19, Palette.Ink).Rect, new(0, 1), new(20 + i % 9 * 210, -222 - i / 9 * 250),
                new(200, 26));
        }
        var sheet = Assets.Get<GameConfig>(GameConfig.ResourcePath)!.SoftCurrency!.SpinSheet!;
        for (int i = 0; i < sheet.FrameCount; i++)
        {
            var coin = UIBuild.Rect("Coin", root);
            // Frames are 128 wide and 130 apart, so 14 fit: the last ends at 20 + 1690 + 128 =
            // 1838.
            UIBuild.Anchor(coin, new(0, 1), new(20 + i * 130, -820), new(128));
            coin.Add(new RawImage { Texture = sheet.Texture, Uv = sheet.FrameRect(i) });
        }
    }

    internal static void People()
    {
        var root = Sheet();
        (string Name, Sprite? Portrait)[] people = [.. Catalog.Regulars.Select(regular => (regular.Name, regular.Portrait)),
            .. Catalog.StaffLooks.Select((look, i) => ($"{i}", look.Portrait(Uniforms.Default)))];
        for (int i = 0; i < people.Length; i++)
        {
            var frame = UIKit.IconFrame(root, people[i].Portrait, 165);
            // A frame ends at 15 + 165 = 180 and its name starts at 182; with rows 210 apart, the
            // name ends at 212, before the next frame at 225.
            Place(frame, 20 + i % 11 * 172, 15 + i / 11 * 210, 165, 165);
            Place(UIBuild.Text("Name", root, people[i].Name, 24, Palette.Ink), 20 + i % 11 * 172, 182 + i / 11 * 210, 165, 30);
        }
    }

    /// <summary>
    /// A texture without pixels gives null in spite of the return type.
    /// </summary>
    internal static Color32[] Pixels(Sprite photograph) => photograph.Texture.Pixels!;

    internal static void Pieces()
    {
        var root = Sheet();
        float x = 40, y = 30;
        foreach (var piece in KitSprites.Shared!.Entries)
        {
            var sprite = piece.Sprite!;
            // A sprite with a border can be stretched, so it gets a fixed size; one without takes
            // its size from its own pixels: 280 by 180 gives (200, 100) / 2, or 100 by 50.
            var size = sprite.Border != default
                ? new Vector2(piece.Name == "ribbon_tint" ? 300 : 130, piece.Name == "ribbon_tint" ? 96 : 88)
                : new Vector2(sprite.Pixels.Width - 80, sprite.Pixels.Height - 80) / 2;
            // Tested before placing, so the piece that would stick out is the one that moves: at x
            // = 1910 a width of 130 would end at 2040, so it starts the next row.
            if (x + size.X > 1900) (x, y) = (40, y + 160);
            var image = UIBuild.Panel(piece.Name, root, piece.Name switch
            {
                "btn_base" => UIKit.Lip(Palette.Coral),
                "btn_face" or "ribbon_tint" or "badge_dot" or "bar_fill" => Palette.Coral,
                "well" or "slot" => UIKit.WellTint,
                _ => Color.White,
            });
            UIKit.Skin(image, piece.Name);
            UIBuild.Anchor(image.Rect, new(0, 1), new(x, -y), size);
            if (piece.Name == "ribbon_tint") UIKit.FitHeight(image, size.Y);
            // Twenty units wider on each side, which uses up the gap of 40, so neighbouring names
            // meet but do not overlap.
            UIBuild.Anchor(UIBuild.Text("Name", root, piece.Name, 17, Palette.Ink).Rect, new(0, 1), new(x - 20, -y - size.Y - 10),
                new(size.X + 40, 24));
            x += size.X + 40;
        }
    }

    internal static void Widgets()
    {
        var root = Sheet();
        Settings(root);
        (string Text, Color Color)[] buttons = [("Kasa", Palette.Coral), ("Toptancı", Palette.Mustard), ("Düzenle", Palette.Mint), ("Defter", Palette.Lilac),
            ("Personel", Palette.Sky), ("Geri", Palette.Ink), ("Boşalt", Palette.Disabled), ("Tamam", Palette.Cream)];
        for (int i = 0; i < buttons.Length; i++)
            Place(UIBuild.Button(buttons[i].Text, root, buttons[i].Text, buttons[i].Color, 34, null), 900 + i % 4 * 208,
                60 + i / 4 * 96, 192, 80);

        (string Icon, string Text, Color Color)[] large =
        [
            ("till", "Kasa", Palette.Coral), ("truck", "Toptancı", Palette.Mustard),
            ("hammer", "Düzenle", Palette.Mint), ("book", "Defter", Palette.Lilac), ("staff", "Personel", Palette.Sky),
        ];
        for (int i = 0; i < large.Length; i++)
        {
            var button = UIBuild.IconButton(large[i].Text, root, Catalog.Icon(large[i].Icon), large[i].Text, large[i].Color, null);
            Place(button, 60 + i * 180, 850, 160, 160);
            if (i > 1) continue;
            var count = UIBuild.Badge(button.Node, i == 0 ? Palette.Coral : Palette.Mint, i == 0 ? Palette.Cream : Palette.Ink);
            count.Text = i == 0 ? "3" : "12";
            // Badge returns the label, so its parent is switched on here to make the count show.
            count.Node.Parent!.Active = true;
        }
        (string Icon, Color Color)[] round = [("plan", Palette.Sky), ("paint", Palette.Orange), ("hand", Palette.Cream)];
        for (int i = 0; i < round.Length; i++)
            Place(UIKit.RoundButton("Round", root, round[i].Color, Catalog.Icon(round[i].Icon), null), 980 + i * 130, 780, 112, 112);
        Pills(root);
        Rows(root);
    }

    static void Settings(RectNode root)
    {
        var card = UIKit.Piece("Card", root, "panel", Color.White).Rect;
        UIBuild.Anchor(card, new(0, 1), new(60, -90), new(780, 660));
        UIKit.Ribbon(card, "Ayarlar", Palette.Sky, 468).Rect.Anchored = new(0, 40);
        UIBuild.Anchor(UIKit.CloseButton(card, null).Rect, Vector2.One, new(26), new(88));
        var well = UIKit.Well(card).Rect;
        // The insets leave 692 by 386 of the 780 by 660 card. The four rows need 18 + 270 + 68 =
        // 356, so a fifth would not fit.
        UIBuild.Stretch(well, 44, 44, 190, 84);
        (string Icon, string Text, string Disc, bool On)[] rows =
        [
            ("hand", "Titreşim", "circle_blue", true), ("star", "Yere dökülenler", "circle_green", true),
            ("sign", "Sabah ve akşam işleri", "circle_orange", false), ("moon", "Gece ışıkları", "circle_purple", false),
        ];
        for (int i = 0; i < rows.Length; i++)
        {
            var disc = UIKit.Piece("Disc", well, rows[i].Disc, Color.White).Rect;
            Place(disc, 22, 18 + i * 90, 68, 68);
            Picture(disc, rows[i].Icon, new(11, -9), 46, Color.White);
            Place(UIBuild.Text("Text", well, rows[i].Text, 38, Palette.Ink, Align.Left), 110, 18 + i * 90, 440, 68);
            var track = UIBuild.Panel("Track", well, Palette.Mint);
            Place(track, 562, 23 + i * 90, 112, 58);
            var knob = UIKit.Piece("Knob", track.Node, "toggle_knob", Color.White).Rect;
            UIBuild.Anchor(knob, new(0.5f), default, new(64));
            var toggle = track.Node.Add(new SwitchToggle { Track = track, Handle = knob, HandleTravel = 27 });
            // Without animation the knob is in its end place at once, so a picture does not catch
            // it on the way.
            toggle.SetIsOn(rows[i].On, animate: false);
            track.Node.Add(new KitSwitch()).Init(toggle, track);
        }
        UIBuild.Anchor(UIBuild.Button("Menu", card, "Ana menü", Palette.Orange, 44, null).Rect, default, new(44, 46), new(330, 108));
        UIBuild.Anchor(UIBuild.Button("Go", card, "Devam", Palette.Mint, 44, null).Rect, new(1, 0), new(-44, 46), new(330, 108));
    }

    static void Pills(RectNode root)
    {
        At(UIKit.HintPill(root, "Geri al açık"), 1330, 270);
        var tip = UIKit.HintPill(root, "Bir raf dolunca komşular daha çabuk karar verir, sen de kasada daha az beklersin; akşam olunca rafları doldurmayı unutma");
        tip.Node.Get<PillFit>()!.SetMaxWidth(780);
        At(tip, 980, 930);
        Place(UIKit.Bubble(root, "Ekmek nerede acaba?").Rect.Parent!, 900, 370, 400, 130);

        // HintPill hands back the label inside the pill, so the parent is what has to be moved; no
        // size is chosen here.
        static void At(Label label, float x, float y) => Place(label.Node.Parent!, x, y, 0, 0);
    }

    static void Rows(RectNode root)
    {
        (float Share, Color Color)[] bars = [(0.62f, Palette.Mint), (0.02f, Palette.Coral), (1, Palette.Mustard)];
        // Ordinary, nearly empty and full: the last two show the fill at its extremes.
        for (int i = 0; i < bars.Length; i++)
        {
            Place(UIKit.Bar(root, bars[i].Color, out var fill), 1330, 500 + i * 50, 386, 36);
            UIKit.SetBar(fill, bars[i].Share);
        }
        Place(UIKit.Tab(root, "Tümü", on: true, null), 900, 560, 130, 70);
        Place(UIKit.Tab(root, "Atıştırmalık", on: false, null), 1040, 560, 240, 70);
        Place(UIKit.IconFrame(root, Catalog.Icon("box")), 900, 650, 110, 110);
        string[] plates = ["Slot", "Strip", "Chip", "Dock"];
        // Same order as plates, since one index picks both the piece and its name.
        Image[] made = [UIKit.Slot(root), UIKit.Strip(root), UIKit.Chip(root), UIKit.Dock(root)];
        for (int i = 0; i < made.Length; i++)
        {
            Place(made[i], 1040 + i * 170, 670, 150, 70);
            UIBuild.Stretch(UIBuild.Text("Text", made[i].Node, plates[i], 30, Palette.Ink).Rect);
        }
    }

    static void Place(Component widget, float x, float y, float width, float height) => Place(widget.Node, x, y, width, height);

    /// <summary>
    /// Here y counts downward and is negated for the anchor: 850 becomes -850. A node that is not a
    /// RectNode fails the cast.
    /// </summary>
    static void Place(Node widget, float x, float y, float width, float height) =>
        UIBuild.Anchor((RectNode)widget, new(0, 1), new(x, -y), new(width, height));

    /// <summary>
    /// Unlike in Place, the offset goes through unchanged, so downward must be negative, as in (6,
    /// -18).
    /// </summary>
    static void Picture(RectNode parent, string name, Vector2 at, float size, Color tint)
    {
        var picture = UIBuild.Rect("Picture", parent);
        UIBuild.Anchor(picture, new(0, 1), at, new(size));
        picture.Add(new Image { Sprite = Catalog.Icon(name), Color = tint });
    }
}
