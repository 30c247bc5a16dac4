namespace Pennyway;

/// <summary>Small things that cards and layers are put together from.</summary>
static partial class CardKit
{
    const float TurnSeconds = 30;                                         // of the rays behind a prize
    /// <summary>For how many seconds a new card doesn't answer: the second tap of a double one is not meant for it.</summary>
    public const float DoubleTapSeconds = 0.4f;
    /// <summary>For how many seconds a question doesn't answer: as long as the slowest double click.</summary>
    public const float AnswerAfter = 0.6f;
    /// <summary>For how many seconds a card that opened by itself doesn't answer: the finger was on its way to something else.</summary>
    public const float UnaskedSeconds = 1;

    /// <summary>Makes a card deaf for a moment: the second tap of a quick finger was meant for what opened it, or for the shop if it opened
    /// by itself. Cards that pop up are deaf by themselves;
    /// code that builds one anew in place of another, or asks whether the player is sure, says so here.</summary>
    public static void Deaf(RectNode? card, float seconds = DoubleTapSeconds)
    {
        if (card.Alive) (card.Get<Deafness>() ?? card.Add(new Deafness())).For(seconds);
    }

    /// <summary>Makes a button ask first, for what can't be had back:
    /// a second press does it, and a quick double tap is no answer.</summary>
    public static Button AsksFirst(Button button, Action? asked = null)
    {
        var (sure, askedAt) = (button.Clicked, null as float?);
        button.Clicked = () =>
        {
            if (askedAt is not { } before) Ask();
            else if (Time.Real >= before + AnswerAfter) sure?.Invoke();
        };
        return button;

        void Ask()
        {
            askedAt = Time.Real;
            asked?.Invoke();
            UIBuild.SetLabel(button, Tr.Get("Emin misin?"));
            UIBuild.SetColor(button, Palette.Coral);
            ShopSounds.Shared?.Click();
        }
    }

    public static Image Square(string name, Node parent, Color color) =>
        UIBuild.Rect(name, parent).Add(new Image { Color = color, TakesTouches = false });

    /// <summary>A strip that holds small buttons at a side of the screen.</summary>
    public static RectNode SideStrip(string name, Node? parent)
    {
        var panel = UIBuild.Panel(name, parent, StripCream);
        if (UIKit.Skin(panel, "strip")) panel.Color = Color.White;
        return Rounder(panel, 34).Rect;                                   // a word stands at its foot
    }

    public static Image Picture(string name, Node parent, Sprite? sprite, Vector2 anchor, Vector2 at, float size)
    {
        var image = Drawn(name, parent, sprite);
        UIBuild.Anchor(image.Rect, anchor, at, new(size));
        image.Rect.Pivot = Middle;
        image.Rect.Anchored = at;
        return image;
    }

    // A picture keeps its shape and leaves touches to what lies under it.
    static Image Drawn(string name, Node parent, Sprite? sprite) =>
        UIBuild.Rect(name, parent).Add(new Image { Sprite = sprite, Color = Color.White, KeepAspect = true, TakesTouches = false });

    /// <summary>Draws a pencil beside a name that can be written anew.</summary>
    public static void Pencil(Node parent, Vector2 at, float size)
    {
        var pencil = UIBuild.Anchor(UIBuild.Rect("Pencil", parent), RightMiddle, at, new Vector2(54, 14) * size);
        pencil.Pivot = Middle;
        pencil.Anchored = at;
        pencil.LocalRotation = Maths.Euler(0, 0, 45);
        Part(Palette.Ink, 0, 4, 7, 6);
        Part(Halo, 5, 2, 8, 10);
        Part(Palette.Mustard, 13, 0, 30, 14);
        Part(Palette.Coral, 43, 0, 11, 14);

        void Part(Color color, float x, float y, float width, float height) =>
            Lay(Square("Part", pencil, color).Rect, x * size, y * size, width * size, height * size);
    }

    /// <summary>Lets a picture answer a finger: it hops, and a cat speaks up.</summary>
    public static void Answers(Image picture, bool cat = false)
    {
        picture.TakesTouches = true;
        picture.Node.Add(new TipTap { Tapped = () =>
        {
            Juice.Squash(picture.Node, 0.16f, 0.4f);
            if (cat) ShopSounds.Shared?.Animals.Meow();
            else ShopSounds.Shared?.Tap();
        } });
    }

    /// <summary>Lets a finger anywhere on the piece press its button.</summary>
    public static void Answers(RectNode piece, Button button)
    {
        if (piece.Get<Image>() is { } face) face.TakesTouches = true;
        else piece.Add(new Image { Color = Clear });
        piece.Add(new TipTap { Tapped = () => button.Click() });
    }

    public static Image Icon(Node parent, string name, Vector2 anchor, Vector2 position, float size)
    {
        var image = Drawn("Icon_" + name, parent, Pictures.Icon(name));
        UIBuild.Anchor(image.Rect, anchor, position, new(size));
        return image;
    }

    public static Label Caption(Node parent, string text, float size, Vector2 at, Vector2 box, Color? color = null)
    {
        var label = UIBuild.Text("Label", parent, text, size, color ?? Palette.Ink, Align.Left);
        label.Wrap = Wrap.Normal;
        UIBuild.Anchor(label.Rect, new(0, 1), at, box);
        return label;
    }

    public static void Rays(Node parent, Vector2 at, float size, Color color)
    {
        if (Pictures.Icon("rays") is not { } sprite) return;
        var rays = Picture("Rays", parent, sprite, Middle, at, size);
        rays.Color = color;
        rays.Node.Index = 0;
        rays.Node.Add(new SlowTurn { Seconds = TurnSeconds });
    }

    /// <summary>Makes a button write a name into the line beside it, or none; grey while it stands there.</summary>
    public static void Writes(Button button, TextField field, string name)
    {
        button.Clicked += () =>
        {
            Follow(field.Text = name);
            field.Select();
            Juice.Squash(field.Node, 0.06f, 0.22f);
        };
        field.Changed = Follow;
        Follow(field.Text);

        void Follow(string text) => button.Interactable = text != name;
    }

    /// <summary>Puts a red "!" over a corner: here is something to do now.</summary>
    public static void Bang(Node on, Vector2 corner, Vector2 at, float size)
    {
        var mark = UIBuild.Badge(on, Palette.Coral, Palette.Cream);
        var badge = (RectNode)mark.Node.Parent!;
        UIBuild.Anchor(badge, corner, at, new(size));
        badge.Active = true;
        (mark.Text, mark.Size) = ("!", 0.68f * size);
    }

    public static void Chip(Image back, float rim, float drop)
    {
        if (UIKit.Skin(back, "chip")) back.Color = Color.White.With(back.Color.A);
        else UIKit.Lift(back, UIKit.CreamRim, rim, drop);
    }

    /// <summary>Shapes a picture into a tag in its own colour.</summary>
    public static void Tag(Image image)
    {
        if (!UIKit.Skin(image, "bar_fill")) UIKit.Lift(image, UIKit.DeepShade(image.Color), 3, 5);
    }

    /// <summary>Makes the second line of a button's label smaller.</summary>
    public static void TwoLines(Button button, int percent)
    {
        if (button.Node.Find<Label>() is not { } label) return;
        label.Text = SubLine(label.Text, percent);
        label.LineSpacing = -18;
    }

    /// <summary>Puts another number into the text's first size tag.</summary>
    public static string SubLine(string text, int percent)
    {
        const string open = "<size=", close = "%>";
        if (string.IsNullOrEmpty(text)) return text;
        int from = text.IndexOf(open, StringComparison.Ordinal);
        int to = from < 0 ? -1 : text.IndexOf(close, from, StringComparison.Ordinal);
        return to < 0 ? text : $"{text[..(from + open.Length)]}{percent}{text[to..]}";
    }

    public static Color OnBand(Color band) => UIBuild.OnBand(band);

    /// <summary>Lets a piece spring into its size, though it stands on the card from its first moment.</summary>
    public static void Settle(Node piece, float seconds, float after) => Grow(piece, seconds, after, 0.7f);

    /// <summary>Lets a piece grow to its size, whatever the shop's clock does.</summary>
    public static void Grow(Node piece, float seconds, float after, float from = 0)
    {
        piece.Scale = new(from);
        piece.ScaleTo(1, seconds).Ease(Ease.OutBack).Delay(after).Real().With(piece);
    }

    /// <summary>Makes a whole panel answer taps.</summary>
    public static void Tappable(Image panel, Action tapped)
    {
        panel.Node.Add(new Button { Target = panel, Tinted = false, Clicked = tapped });
        panel.Node.Add(new PressBounce());
    }
}
