/// <summary>
/// Checks how pictures are written, read, painted and packed. Pixels are listed with the lowest row
/// first, so most tests use pictures whose top and bottom differ and look at the first and last
/// pixel to notice a flip. Painting and packing happen later than the call that asks for them, the
/// one when the pixels are first read, the other while the host steps.
/// </summary>
public class PictureTests
{
    static readonly Color32 red = new(255, 0, 0, 255), half = new(0, 0, 255, 128);

    [Fact]
    public void A_picture_file_comes_back_the_right_way_up()
    {
        Color32[] pixels = [red, red, half, half, new(0, 255, 0, 255), half];     // lowest row first
        var back = Texture.Decode(ImageCodec.Png(pixels, 2, 3));
        Assert.NotNull(back);
        Assert.Equal((2, 3), (back.Width, back.Height));
        Assert.Equal(pixels, back.Pixels);
    }

    [Fact]
    public async Task A_photo_keeps_its_colors_and_top()
    {
        // The first 128 of 256 pixels are the lower half, in red; the upper half is white. JPEG
        // changes colors slightly, so green is compared with limits instead of exact values.
        var photo = new Texture(16, 16, [.. Enumerable.Repeat(red, 128), .. Enumerable.Repeat(new Color32(255, 255, 255, 255), 128)]);
        var back = Texture.Decode((await photo.Jpeg(90))!);
        Assert.True(back!.Pixels![0].G < 20 && back.Pixels[^1].G > 235);
        // A texture made without pixels has nothing to write, so the result is null.
        Assert.Null(await new Texture(4, 4).Jpeg(90));
    }

    [Theory]
    [InlineData(new byte[0])]
    [InlineData(new byte[] { 0x89, 0x50, 0x4E, 0x47, 0x0D, 0x0A, 0x1A, 0x0A, 0, 0 })]
    [InlineData(new byte[] { 1, 2, 3 })]
    public void A_broken_file_is_no_picture(byte[] file) => Assert.Null(Texture.Decode(file));

    [Fact]
    public void Shapes_are_painted_from_the_top_down_when_first_drawn()
    {
        var painted = false;
        // The drawing is 5 high and the picture 10, so the strip of height 1 at its top fills the
        // upper two rows. The last pixel lies there, and the first, at the bottom, stays clear.
        var picture = Texture.Painted(20, 10, new Drawing(10, 5).Fill("M0 0H10V1H0Z", new(1, 0, 0)).Brush(_ => painted = true));
        Assert.False(painted);
        // Reading Pixels is what runs the brush; before that nothing was painted.
        Assert.Equal(red, picture.Pixels![^1]);
        Assert.Equal(0, picture.Pixels[0].A);
    }

    [Fact]
    public void A_packed_picture_looks_as_before_also_in_small()
    {
        using var host = new HeadlessHost();
        // Pixels with an even number are solid and the others clear, yet the clear ones have a
        // color too.
        var pixels = Enumerable.Range(0, 5 * 3)
            .Select(i => new Color32((byte)(i * 17), (byte)(255 - i), 9, (byte)(i % 2 == 0 ? 255 : 0))).ToArray();
        var picture = new Texture(5, 3, pixels);
        _ = picture.Pack(() => pixels);
        Assert.True(SpinWait.SpinUntil(() => { host.Step(0.02); return picture.Packed; }, 5000));
        // A clear pixel comes back with its color dropped, while solid ones must match exactly.
        for (int i = 0; i < pixels.Length; i++) Assert.Equal(pixels[i].A == 0 ? default : pixels[i], picture.Pixels![i]);

        using var made = picture.Make()!;
        // Each level halves the sides and rounds down, but not below 1: 5 by 3 becomes 2 by 1, and
        // the last level is 1 by 1.
        Assert.Equal((2, 1), made.Size(1));
        Assert.Equal((1, 1), made.Size(made.Levels - 1));
    }
}
