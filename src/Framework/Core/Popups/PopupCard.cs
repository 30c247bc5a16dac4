namespace Tarn;

/// <summary>The body of every stock popup: a dim that closes it and a card that fits any screen.</summary>
sealed class PopupCard
{
    readonly RectNode root;
    readonly Button dim;
    Button? close;

    public RectNode Panel { get; }
    public Label Title { get; }

    PopupCard(string name, Node parent, float width, string? titleKey, Vector4 padding, float spacing)
    {
        root = ScreenKit.Box(name, parent).Fill();
        root.Add(new CanvasGroup());
        dim = ScreenKit.Curtain(root);

        var fit = ScreenKit.Box("Fit", root).Fill();
        Panel = ScreenKit.Panel("Panel", fit, Palette.Cream, touches: true).Pin(new(0.5f), default, new(width, 400)).Rect;
        ScreenKit.Stack(Panel, vertical: true, padding, spacing);
        Panel.Add(new SizeFitter { Height = true });
        fit.Add(new FitInside { Content = Panel });

        Title = ScreenKit.Text("Title", Panel, 58, Palette.Ink).Tall(76);
        Title.Bold = true;
        if (titleKey != null) Title.Says(titleKey);
    }

    /// <summary>Begins a card under a popup. Padding: left, bottom, right, top.</summary>
    public static PopupCard Create(string name, Node parent, float width, string? titleKey, Vector4? padding = null, float spacing = 22) =>
        new(name, parent, width, titleKey, padding ?? new(48, 48, 44, 40), spacing);

    /// <summary>Puts the cross into the corner, drawn last.</summary>
    public PopupCard WithClose()
    {
        close = ScreenKit.Disc("CloseButton", Panel, ScreenKit.Coral, ScreenIcons.Close, 84);
        close.Rect.Pin(new(1, 1), new(26, 26), new(84));
        close.Node.Add(new LayoutElement { Ignore = true });
        return this;
    }

    public T Finish<T>(T popup) where T : UIPopup
    {
        popup.Content = Panel;
        popup.ShowTransition = popup.HideTransition = UITransition.Pop;
        popup.Background = dim;
        popup.CloseButton = close;
        return root.Add(popup);
    }
}
