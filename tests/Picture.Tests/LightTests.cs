namespace Pennyway.Pictures;

/// <summary>Paint under the light of the day, on a point half way between two ceiling lamps.</summary>
public class LightTests
{
    static readonly Vector3[] faces = [Vector3.UnitY, -Vector3.UnitZ, -Vector3.UnitX, Vector3.UnitX, -Vector3.UnitY, -Vector3.UnitZ];

    // Top, front, left, right, underside, and the front of a thing that stands in the street,
    // in the evening by the light of the shop's windows.
    [Theory]
    [InlineData("#F7EBDB", 9, "F3DEC4 EFD6BB E1C8B1 A28A87 7D6A68 EFD4B8")]
    [InlineData("#F7EBDB", 12.5, "F7EED6 F5E5CC EBD6C0 A8928F 847170 F5E8D2")]
    [InlineData("#F7EBDB", 16.5, "F4DCC0 F2D6B9 E4C8AF AA8F89 826C68 F0CDA9")]
    [InlineData("#F7EBDB", 20.75, "CBA986 CEAA85 A98C73 A58168 745A4C F2CCBE")]
    [InlineData("#ED806E", 12.5, "F77B5F F47358 EA6951 A73F37 832F29 F4765D")]
    [InlineData("#ED806E", 20.75, "C85535 CB5333 A7422B A33620 722416 F06556")]
    public async Task Paint_has_its_color_at_every_hour(string paint, float hour, string wanted)
    {
        using var host = new PictureHost(64, 64);
        Hours.Set(hour);
        Lighting.Fog = false;
        var target = new RenderTexture(4, 4);
        var camera = new Node("Eye") { Position = new(2.1f, 1.2f, -5) }.Add(new Camera { HalfHeight = 0.01f, Near = 0.1f, Far = 20, Target = target });
        var colors = wanted.Split(' ');
        var drawn = new string[colors.Length];
        for (int i = 0; i < faces.Length; i++)
        {
            var patch = new Node("Patch") { Position = new(2.1f, 1.2f, i == 5 ? 1 : 0), Scale = new(0.04f) };
            patch.Add(new MeshRenderer { Mesh = Forms.Patch(Color.Hex(paint), faces[i]), Materials = [Forms.Paint] });
            camera.Render();
            patch.DestroyNow();
            var pixel = (await target.Read())![5];
            drawn[i] = $"{pixel.R:X2}{pixel.G:X2}{pixel.B:X2}";
        }
        for (int i = 0; i < colors.Length; i++)
            Assert.True(Apart(colors[i], drawn[i]) <= 3, $"wanted {wanted}, drew {string.Join(' ', drawn)}");
    }

    static int Apart(string a, string b)
    {
        int most = 0;
        for (int i = 0; i < 6; i += 2)
            most = Math.Max(most, Math.Abs(Convert.ToInt32(a.Substring(i, 2), 16) - Convert.ToInt32(b.Substring(i, 2), 16)));
        return most;
    }
}
