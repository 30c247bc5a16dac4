namespace Pennyway;

/// How the shop's keeper looks: a yellow kerchief and a plait, in a red apron before the shop and in a red blouse at home.
static class Keeper
{
    static readonly List<string> look = ["Body_2", "Face_B2", "Hair_63", "Top_44", "Bottom_43", "Shoes_4"];
    static readonly UniformSet atWork = Clothes(Swatch.Ivory, ApronCut.Full), atHome = Clothes(Swatch.Red, ApronCut.None);

    /// Null as long as there are no bodies.
    public static PoolBody? Dressed(BodyPool? bodies, bool working)
    {
        if (bodies is not { Ready: true } || bodies.Lend() is not { } body) return null;
        bodies.Dress(body, look);
        Uniforms.Dress(body.Node, working ? atWork : atHome);
        return body;
    }

    static UniformSet Clothes(Swatch blouse, ApronCut apron)
    {
        var clothes = Uniforms.Look(Uniforms.P("Top_44", blouse), Uniforms.P("Bottom_43"), Uniforms.P("Headgear_52"), apron, Swatch.Red);
        return new("keeper", "", Palette.Coral, clothes, clothes);
    }
}
