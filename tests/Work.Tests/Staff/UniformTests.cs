namespace Pennyway.Tests.InStaff;

/// <summary>What staff wear: dyes move paint on the palette, aprons are cut to the body, and everything comes off again.</summary>
public class UniformTests : InEmptyScene
{
    readonly Node body;

    public UniformTests()
    {
        body = Catalog.StaffLooks[1].Model!.Copy(World.Scene);
        body.Active = true;
    }

    [Theory]
    [InlineData(23, 10, false, 3)]
    [InlineData(24, 10, false, 4)]
    [InlineData(24, 50, false, 1004)]
    [InlineData(10, 90, false, 2033)]
    [InlineData(10, 90, true, 2017)]
    public void Every_color_of_the_palette_has_its_number(int column, int row, bool cells, int stripe) =>
        Assert.Equal(stripe, Uniforms.Stripe((column + 0.5f) / 128, (row + 0.5f) / 128, cells));

    [Fact]
    public void A_uniform_is_changed_and_taken_off()
    {
        var tee = Outfit.Piece(body, "Top_7")!;
        Uniforms.Dress(body, Uniforms.Find("grocer"));
        Outfit.Split(body);
        Assert.True(Uniforms.IsWoman(body));
        Assert.Equal(Stripe(Swatch.Ivory), Main(tee.Mesh));
        Assert.True(Outfit.Piece(body, "Bottom_45")!.Node.Active);

        Uniforms.Dress(body, Uniforms.Find("cherry"));
        Outfit.Split(body);
        Assert.Same(Garment.Of("Top_7")!.Mesh, tee.Mesh);
        Assert.Equal(Stripe(Swatch.Red), Main(Outfit.Piece(body, "Top_37")!.Mesh));
        Assert.False(Outfit.Piece(body, "Headgear_3")!.Node.Active);
        Assert.Equal("cherry", body.Get<Uniformed>()!.SetId);

        body.DestroyNow();
        Assert.True(Uniforms.TrimCaches() > 0);
        Assert.Equal(0, Uniforms.TrimCaches());

        static int Main(Mesh? mesh) => mesh!.Uvs.CountBy(uv => Uniforms.Stripe(uv.X, uv.Y, cells: false)).MaxBy(stripe => stripe.Value).Key;
        static int Stripe(Swatch swatch) => Uniforms.Stripe(swatch.At(0.5f).X, swatch.At(0.5f).Y, cells: false);
    }

    /// <summary>It lies before the clothes everywhere, and another colour is the same cloth.</summary>
    [Fact]
    public void An_apron_fits_what_is_worn_below()
    {
        var skin = Outfit.Piece(body, "Body_2")!;
        Mesh top = Garment.Of("Top_7")!.Mesh, bottom = Garment.Of("Bottom_31")!.Mesh;
        var green = Uniforms.Apron(ApronCut.Full, Swatch.Green, skin, top, bottom)!;
        var navy = Uniforms.Apron(ApronCut.Full, Swatch.Navy, skin, top, bottom)!;
        const int front = 490;                                            // what follows ties it behind
        Assert.Same(green.Positions, navy.Positions);
        foreach (var at in top.Positions)
            foreach (var cloth in green.Positions[..front])
                if (MathF.Abs(at.X - cloth.X) < 0.004f && MathF.Abs(at.Y - cloth.Y) < 0.004f) Assert.True(cloth.Z > at.Z);
    }

    /// <summary>Over trousers it goes all the way with the knees, or they come through; over a skirt it hangs as the skirt does.</summary>
    [Fact]
    public void An_apron_goes_with_what_is_below()
    {
        var skin = Outfit.Piece(body, "Body_2")!;
        var top = Garment.Of("Top_44")!.Mesh;
        Assert.Equal(1, Thighs(Apron("Bottom_31", overSkirt: false)), 0.01f);
        Assert.InRange(Thighs(Apron("Bottom_45", overSkirt: true)), 0, 0.3f);

        Mesh Apron(string bottom, bool overSkirt) =>
            Uniforms.Apron(ApronCut.Long, Swatch.Red, skin, top, Garment.Of(bottom)!.Mesh, overSkirt)!;

        // the share of the lowest corner that they hold
        static float Thighs(Mesh apron)
        {
            int lowest = Array.IndexOf(apron.Positions, apron.Positions.MinBy(at => at.Y));
            int from = apron.BoneCounts[..lowest].Sum(count => count);
            var holds = apron.Weights[from..(from + apron.BoneCounts[lowest])];
            return holds.Where(weight => weight.Item1 is (int)Bone.UpperLegL or (int)Bone.UpperLegR).Sum(weight => weight.Item2);
        }
    }

    /// <summary>A step brings a thigh forward: the cloth round it needs room behind the apron's hem.</summary>
    [Fact]
    public void Baggy_trousers_lie_flat_under_an_apron()
    {
        Assert.InRange(Thigh(ApronCut.None) - Thigh(ApronCut.Full), 0.02f, 0.05f);

        // how far the trousers come out in front, where a full apron ends
        float Thigh(ApronCut cut)
        {
            var look = Uniforms.Look(Uniforms.P("Top_7"), Uniforms.P("Bottom_34"), default, cut, Swatch.Red);
            Uniforms.Dress(body, new("", "", default, look, look));
            List<SkinRenderer> drawn = [];
            Outfit.Drawn(body, drawn);
            var mesh = drawn[0].Mesh!.Read();
            var most = 0f;
            for (var i = 0; i < mesh.Positions.Length; i++)
                if (mesh.Positions[i] is { Y: > 0.32f and < 0.36f } at && mesh.Colors[i] is var paint && paint.R < 2 * paint.B)
                    most = MathF.Max(most, at.Z);
            return most;
        }
    }
}
