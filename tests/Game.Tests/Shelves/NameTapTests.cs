namespace Pennyway.Tests.InShelves;

/// <summary>A thumb beside a small sign still means the sign.</summary>
public sealed class NameTapTests : IDisposable
{
    readonly HeadlessHost host = new();

    public void Dispose() => host.Dispose();

    [Theory]
    [InlineData(0, 0, NameTap.On)]
    [InlineData(40, 0, NameTap.Near)]
    [InlineData(60, 0, NameTap.Off)]
    [InlineData(0, 60, NameTap.Near)]                                     // most of the thumb's room lies above
    [InlineData(0, -40, NameTap.Off)]
    public void A_board_of_20_by_10_pixels_is_as_large_as_a_thumb(float x, float y, NameTap touch)
    {
        var view = new TapView(default, Quaternion.Identity, 90, 16 / 9f, 1920, 1080);
        var board = new Node("Board") { Position = new(0, 0, 5.4f) };     // 100 pixels a metre
        Assert.Equal(touch, NameTaps.MeetFinger(view, new(960 + x, 540 + y), board, new(0.2f, 0.1f), 0.085f, 0.75f, 0.008f, out var distance));
        Assert.InRange(distance, 5.39f, 5.5f);
    }
}
