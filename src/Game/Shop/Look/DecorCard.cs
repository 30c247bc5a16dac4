using static Pennyway.CardKit;

namespace Pennyway;

/// The decorate card: what can stand in the shop, and the way to its walls and its name.
public sealed partial class DecorCard(Decorating decorating) : HudPart(decorating.Shop)
{
    const float PreviewWidth = 640, PreviewMargin = 48;
    const float Admired = 2.6f;                                           // seconds

    static readonly Color Owned = new(236 / 255f, 248 / 255f, 241 / 255f), DecorPlate = new(251 / 255f, 241 / 255f, 226 / 255f), AppealTint = new(223 / 255f, 242 / 255f, 231 / 255f);

    RectNode? decorPreview, hidden;

    public bool PreviewOpen => decorPreview.Alive && decorPreview == Hud.OpenCard;

    bool loud;                                                            // one button is

    static string Appeal(int pieces) => Tr.F("Müşteri <b>+%{0}</b>", Maths.Round(pieces * DecorCatalog.AppealEach * 100));

    public void Show()
    {
        var card = Hud.OpenModal(new(1500, 910));
        var header = Header(card, "flower", Tr.Get("Süsle"), Palette.Mint);
        var owned = Shop.State.Data.decor.Count;
        var appeal = UIBuild.Text("Appeal", card, owned < 1 ? Tr.F("Her süs <b>+%{0}</b> müşteri", Maths.Round(DecorCatalog.AppealEach * 100)) : Appeal(owned), 30, Faded);
        UIBuild.Anchor(appeal.Rect, new(0.5f, 0), new(0, 14), new(1200, 44));
        HeaderButton("Style", Tr.Get("Duvar ve zemin"), Palette.Cream, -300, 240, Shop.Finishes.Open);
        HeaderButton("Rename", Tr.Get("Ad"), Palette.Cream, -140, 140, () => Shop.Naming.Ask(firstMorning: false));
        Hud.Close(card);
        loud = false;
        for (var i = 0; i < DecorCatalog.All.Length; i++) Piece(card, DecorCatalog.All[i], new(45 + i % 3 * 480, -144 - i / 3 * 354), i);

        void HeaderButton(string name, string text, Color colour, float x, float width, Action tap)
        {
            var button = UIBuild.Button(name, header, text, colour, 30, tap);
            UIBuild.Anchor(button.Rect, new(1, 0.5f), new(x, 0), new(width, 80));
        }
    }

    void Piece(RectNode on, DecorItem item, Vector2 at, int index)
    {
        var (owned, locked) = (decorating.Owns(item), Shop.Progress.Level < item.Level);
        var card = Rounder(UIBuild.Panel("Decor_" + item.Id, on, CardLip), 34);
        UIBuild.Anchor(card.Rect, new(0, 1), at, new(450, 340));
        var face = Rounder(UIBuild.Panel("Face", card.Node, owned ? Owned : Color.White, raycast: false), 34);
        UIBuild.Stretch(face.Rect, bottom: 8);
        var plate = DecorPicture(face.Node, item, 420, 192, 184, 404, locked);
        var name = Centred(face.Node, "Name", item.Name, 34, Palette.Ink, -206, new(430, 42));
        name.Bold = true;

        if (owned)
        {
            Wrapped(Centred(face.Node, "Blurb", item.Blurb, 27, Faded, -252, new(414, 70), Align.Top), 20, 27, -22);
            Tick(face.Node, 410, 38, 66);
        }
        else
        {
            var tag = UIBuild.Panel("Price", plate, Palette.Ink, raycast: false);
            if (!locked) tag.Node.Add(new PurseWatch(Shop, () => tag.Color = Shop.Purse.CanAfford(item.Price) ? Palette.Mustard : Palette.Disabled));
            UIBuild.Anchor(tag.Rect, Vector2.One, new(6, 10), new(170, 54));
            tag.Rect.LocalRotation = Maths.Euler(0, 0, -6);
            UIBuild.Stretch(UIBuild.Text("Text", tag.Node, locked ? Tr.F("Seviye {0}", item.Level) : Money.Whole(item.Price), 32, locked ? Palette.Cream : Palette.Ink).Rect, 10, 10);
            bool first = !loud && !locked && Shop.Purse.CanAfford(item.Price);
            loud |= first;
            var look = UIBuild.Button("Try", face.Node, Tr.Get("Dükkânda gör"), first ? Palette.Coral : Palette.Cream, 34, () => Preview(item));
            UIBuild.Anchor(look.Rect, new(0.5f, 0), new(0, 6), new(300, 80));
            card.Node.Add(new Button { Target = card, Tinted = false, Clicked = () => Preview(item) });
        }
        card.Rect.Scale = default;
        card.Rect.ScaleTo(1, 0.3f).Ease(Ease.OutBack).Delay(0.15f + 0.06f * index).Real().With(card.Rect);
    }

    /// Wide pictures may be wider than the square.
    Node DecorPicture(Node face, DecorItem item, float width, float height, float square, float widest, bool locked)
    {
        var plate = Rounder(UIBuild.Panel("Plate", face, DecorPlate, raycast: false), 26);
        UIBuild.Anchor(plate.Rect, new(0.5f, 1), new(0, -12), new(width, height));
        var sprite = Shop.Decor.IfAlive?.Picture(item.Id);
        var picture = Picture("Picture", plate.Node, sprite, Middle, default, square);
        picture.Enabled = sprite.Alive;
        if (sprite.Alive && sprite.Size.X > sprite.Size.Y) picture.Rect.SizeDelta = new(Math.Min(widest, sprite.Size.X * square / sprite.Size.Y), square);
        if (locked) picture.Color = Color.White.With(0.45f);
        return plate.Node;
    }

    void DecorPreviewBack()
    {
        Show();
        decorating.EndDecorTrial();
    }

    /// Nothing may cover the piece: what shows besides is hidden until `dim` has gone.
    void LookFrom(RectNode dim, Action then)
    {
        decorPreview = dim;
        Fade(hidden, 1);
        Fade(hidden = Hud.Layer, 0);
        dim.Add(new WhenGone
        {
            Gone = () =>
            {
                if (PreviewOpen) return;
                Fade(hidden, 1);
                if (Shop.Alive) then();
            }
        });
    }

    static void Fade(RectNode? layer, float alpha)
    {
        if (layer.Alive) (layer.Get<CanvasGroup>() ?? layer.Add(new CanvasGroup())).Alpha = alpha;
    }

    /// Only the piece that has just come is to be seen, for a moment or until a tap.
    public void Admire(Action then)
    {
        var dim = Hud.OpenDim(Clear);
        LookFrom(dim, then);
        dim.Add(new Button { Target = dim.Get<Image>()!, Tinted = false, Clicked = Leave });
        Tween.After(Admired, Leave, dim).Real();

        void Leave()
        {
            if (Hud.OpenCard == dim) Hud.CloseModal(quiet: true);
        }
    }

    /// The piece stands in the shop beside its card.
    void Preview(DecorItem? item)
    {
        if (item == null || decorating.Owns(item)) return;
        var dim = Hud.OpenDim(LightDim);
        LookFrom(dim, decorating.EndDecorTrial);
        var inset = Hud.SideInsets.Right;
        var card = Hud.CardAt(dim, new(1, 0.5f), new(-PreviewMargin - inset, 0), new(PreviewWidth, 620));
        Hud.Close(card);
        var close = card.Find<Button>()!;
        close.Clicked = DecorPreviewBack;

        var locked = Shop.Progress.Level < item.Level;
        var plate = DecorPicture(card, item, 568, 168, 150, 540, locked: false);
        var tag = UIBuild.Panel("PreviewTag", plate, Palette.Mustard, raycast: false);
        UIBuild.Anchor(tag.Rect, new(0, 1), new(-14, 16), new(210, 50));
        tag.Rect.LocalRotation = Maths.Euler(0, 0, 6);
        UIBuild.Stretch(UIBuild.Text("Text", tag.Node, Tr.Get("Önizleme"), 28, Palette.Ink).Rect, 10, 10);
        Centred(card, "Name", item.Name, 46, Palette.Ink, -198, new(580, 60));
        UIBuild.ToFront(close.Rect);                                      // over the picture's plate
        Wrapped(Centred(card, "Blurb", item.Blurb, 30, Faded, -262, new(568, 80), Align.Top), 22, 30, -18);
        var appeal = UIBuild.Panel("Appeal", card, AppealTint, raycast: false);
        UIBuild.Anchor(appeal.Rect, new(0.5f, 1), new(0, -354), new(440, 56));
        UIBuild.Stretch(UIBuild.Text("Text", appeal.Node, Appeal(1), 30, Palette.Ink).Rect, 16, 16);

        var cancel = UIBuild.Button("Cancel", card, Tr.Get("Vazgeç"), Palette.Cream, 36, DecorPreviewBack);
        UIBuild.Anchor(cancel.Rect, default, new(24, 24), new(210, 104));
        var buy = UIBuild.Button("Buy", card, locked ? Tr.F("Seviye {0} gerekir", item.Level) : Tr.F("Al · {0}", Money.Whole(item.Price)), Palette.Disabled, 38, () => decorating.BuyDecor(item));
        UIBuild.Anchor(buy.Rect, new(1, 0), new(-24, 24), new(330, 104));
        FitLabel(buy, 24, 38);
        if (!locked) Priced(buy, item.Price);

        var width = Math.Max(1, Hud.Board.Area.Width);
        decorating.TryDecor(item, Math.Clamp(0.5f * (1 - (inset + PreviewWidth + PreviewMargin) / width), 0.25f, 0.5f));
    }
}
