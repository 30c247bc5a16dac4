namespace Pennyway;

/// <summary>How the shop's keeper looks: a yellow kerchief and a plait, in a red apron before the shop and in a red blouse at home.
/// In the snow she wears a padded jacket and a bobble hat.</summary>
static class Keeper
{
    public const string Face = "Face_B2";
    public const string Plait = Haircuts.SidePlait;

    static readonly List<string> look = [Clothes.Skin, Face, Plait, Clothes.Shirt, Clothes.NavySkirt, Clothes.BlueSneakers];
    static readonly UniformSet atWork = Blouse(Swatch.Ivory, ApronCut.Full);
    static readonly UniformSet atHome = Blouse(Swatch.Red, ApronCut.None);
    static readonly UniformSet inSnow = Set(new()
    {
        Top = Uniforms.P(Clothes.DownJacket, Swatch.Red),
        Bottom = Uniforms.P(Clothes.Jeans),
        Hat = Uniforms.P(Clothes.BobbleHat, Swatch.Gold),
        Shoes = Uniforms.P(Clothes.TanBoots),
        Apron = ApronCut.None,
    });

    /// <summary>Dresses a body as the keeper; null as long as there are none.</summary>
    public static PoolBody? Dressed(BodyPool? bodies, bool working)
    {
        if (bodies is not { Ready: true } || bodies.Lend() is not { } body) return null;
        bodies.Dress(body, look);
        Uniforms.Dress(body.Node, working ? atWork : atHome);
        return body;
    }

    /// <summary>Changes her clothes at home, to go out into the snow and back.</summary>
    public static void Change(Node body, bool snow) => Uniforms.Dress(body, snow ? inSnow : atHome);

    static UniformSet Blouse(Swatch dye, ApronCut apron) =>
        Set(Uniforms.Look(Uniforms.P(Clothes.Shirt, dye), Uniforms.P(Clothes.NavySkirt), Uniforms.P(Clothes.Bandana), apron, Swatch.Red));

    static UniformSet Set(UniformLook clothes) => new("keeper", "", Palette.Coral, clothes, clothes);
}
