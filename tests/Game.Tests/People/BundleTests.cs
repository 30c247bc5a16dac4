/*
 * Gives a walker a loaf or a balloon and then asks for folded arms, which the loaf allows and the
 * balloon must prevent.
 */
namespace Pennyway.Tests;

/// What neighbours have with them who don't come to shop.
public class BundleTests : InEmptyScene
{
    /// <summary>
    /// Lends a bare Walker the pooled body's animator, so its arms can be posed without a shopper's
    /// behaviour.
    /// </summary>
    sealed class Neighbour : Walker
    {
        public Neighbour(PoolBody body) => animator = body.Animator;
    }

    [Theory]
    [InlineData(0, true)]                                                 // a loaf
    [InlineData(2, false)]                                                // a balloon
    public void Both_hands_hold_a_loaf_but_no_string_before_the_own_face(int which, bool folds)
    {
        BodyPool pool = new(new Node("Street"), Catalog, 0.8f);
        var body = pool.Take()!;
        pool.Activate(body);
        var who = new Neighbour(body);
        body.Node.Add(who);
        var hands = new BothHands(who);
        Bundle.Give(who, hands, Catalog, which);
        // The bundle gets a moment to be taken in hand before folding is tried.
        host.Wait(0.1f);
        hands.Fold();
        Assert.Equal(folds, who.Arms.Folded);
    }
}
