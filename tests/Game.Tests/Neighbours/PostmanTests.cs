/*
 * Plays the shop until the postman has brought a letter, and checks that he keeps out while the
 * till is busy, finding both him and the letter's card by node name.
 */
namespace Pennyway.Tests.InNeighbours;

public class PostmanTests
{
    [Fact]
    public void A_letter_by_day_is_read_once_the_postman_has_laid_it_down()
    {
        using var shop = new LiveShop(LiveShop.SaveOf(9, ""","cat":{"met":true}"""));
        shop.Play();
        var director = shop.Director;
        shop.Host.Tap("Close");
        shop.Until(() => director.Day.Trading, 10, "the opening");
        // Reaching the points of level 2 in one step is what earns the letter. It counts as unread
        // at once, though its card may not show until he has been in.
        director.Regulars.AddPoints(director.Catalog.Regulars[2], Regulars.LevelPoints[2]);
        shop.Wait(3);
        Assert.Equal(1, director.Regulars.Unread);
        Assert.NotNull(World.Find("Postman"));
        Assert.Null(World.Find("Signature"));                             // of a letter's card

        shop.Until(() => World.Find("Signature") != null, 60, "the letter");
        Assert.Contains("postman", director.State.Data.seen);
        shop.Until(() => World.Find("Postman") == null, 60, "his way home");
    }

    [Fact]
    public void The_postman_waits_outside_while_somebody_pays_but_not_for_ever()
    {
        using var shop = new TillShop();
        shop.Bring(1);
        var director = shop.Director;
        Assert.True(director.MainTill.Line.Waiting > 0);
        director.Mail.SendPostman();
        var postman = World.Find("Postman")!;
        shop.Wait(20);
        // The door is at Z 0 and the shop lies below it, so he must still be outside after 20
        // seconds yet get past -0.5 in the end.
        Assert.True(postman.Position.Z > 0, $"he stands at {postman.Position}");
        shop.Until(() => postman.Position.Z < -0.5f, "the postman in the shop");
    }
}
