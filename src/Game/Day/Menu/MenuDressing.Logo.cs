using static Pennyway.CardKit;

namespace Pennyway;

/// The game's sign on the title screen; below it the player's own shop.
partial class MenuDressing
{
    const float LogoScale = 0.56f, LogoTop = 12;
    const float LogoPop = 0.5f, LogoDelay = 0.15f;                        // seconds

    static readonly Color LogoBadge = new(0.373f, 0.722f, 0.612f);
    static readonly Color LogoOutline = Color.Hex("#4A3A44"), TaglineInk = new(0.06f, 0.25f, 0.2f), AvatarShade = new(0.24f, 0.16f, 0.22f, 0.3f);

    RectNode? logo;

    void PopLogo()
    {
        if (!logo.Alive) logo = Logo(Menu!.Node);
        ShowCoat(logo);
        logo.At("Badge/Tagline")!.Get<Label>()!.Text = naming?.Given ?? Tr.Get("mahallenin en tatlı marketi");
        logo.StopTweens();
        logo.Scale = Vector3.Zero;
        logo.ScaleTo(LogoScale, LogoPop).Ease(Ease.OutBack).Delay(LogoDelay).Real().With(logo);
    }

    /// The cat on the sign wears what the player chose.
    void ShowCoat(RectNode logo)
    {
        if ((CatCoats.Face(catalog.CatCoat) ?? Assets.Get<Sprite>("UI/logo_avatar")) is not { } cat) return;
        foreach (var name in (ReadOnlySpan<string>)["AvatarShadow", "Avatar"]) if (logo.Child(name)?.Get<Image>() is { } image) image.Sprite = cat;
    }

    static RectNode Logo(Node parent)
    {
        var sign = UIBuild.Anchor(UIBuild.Rect("MarketLogo", parent), new(0.5f, 1), new(0, -LogoTop), new(840, 236));
        UIBuild.Anchor(UIBuild.Panel("Shadow", sign, SheetShade, raycast: false).Rect, BottomMiddle, new(24, -10), new(812, 230));
        var badge = UIBuild.Panel("Badge", sign, LogoBadge, raycast: false);
        UIBuild.Anchor(badge.Rect, BottomMiddle, new(16, 0), new(812, 230));
        UIBuild.Stretch(UIBuild.Panel("Inner", badge.Node, Palette.Mint, raycast: false).Rect, 12, 12, 16, 12);
        var title = UIBuild.Text("Title", badge.Node, ShopNaming.DefaultName, 112, Palette.Cream);
        title.Bold = true;
        UIBuild.Stretch(title.Rect, 130, 50, 74, 4);
        UIKit.Outline(title, LogoOutline, 0.22f);
        var tagline = UIBuild.Text("Tagline", badge.Node, "", 54, TaglineInk);
        tagline.Bold = true;
        UIBuild.Anchor(tagline.Rect, BottomMiddle, new(40, 14), new(620, 60));
        if (Assets.Get<Sprite>("UI/logo_avatar") is not { } avatar) return sign;

        Avatar("AvatarShadow", AvatarShade, new(-349, 21));
        Avatar("Avatar", Color.White, new(-354, 28));
        return sign;

        void Avatar(string name, Color colour, Vector2 at) =>
            UIBuild.Anchor(UIBuild.Rect(name, sign).Add(new Image { Sprite = avatar, Color = colour, KeepAspect = true, TakesTouches = false }).Rect, BottomMiddle, at, new(190));
    }
}
