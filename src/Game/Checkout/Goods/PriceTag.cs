/*
 * Shows a price as a small pop-up at the counter's bag: Show builds the tag when none is alive,
 * writes the amount, fits the backing to it and restarts one animation on the same node.
 */
namespace Pennyway;

/// <summary>What the last item brings, on a little tag at the paper bag: one tag serves the whole day.</summary>
public sealed class PriceTag(Checkout till)
{
    const float TagScale = 1.5f;                                          // scale
    const float ShowSeconds = 0.75f;
    const float TagHeight = 0.05f;                                        // metres

    static readonly Vector3 placeOnBag = new(0, TillProps.EmblemHeight + 0.008f, -0.11f); // it lies over the emblem, whole
    static readonly Color paper = new(1, 0.985f, 0.95f), ink = new(0.16f, 0.5f, 0.31f);

    Node? tag;
    WorldText? text;
    SpriteRenderer? back;

    public void Show(int cents)
    {
        if (till.Counter.Bag is not { Alive: true } bag || Checkout.Catalog is not { } catalog) return;
        // Build also sets `text` and, if it can, `back`, so both belong to the living tag from
        // here on.
        if (!tag.Alive) tag = Build(bag, catalog);
        text!.Text = "+" + Money.Format(cents);
        if (back.Alive) back.Size = WorldPill.Fit(new(text.Preferred(text.Text).X + 0.04f, TagHeight), TagHeight / 2);
        // A price shown within the 1.1 seconds of the last one (0.2 + 0.75 + 0.15) starts over;
        // older tweens would otherwise keep scaling the same node.
        tag.StopTweens();
        (tag.Active, tag.Scale) = (true, new(0.5f * TagScale));
        var steps = new Sequence();
        steps.With(tag);
        steps.Append(tag.ScaleTo(TagScale, 0.2f).Ease(Ease.OutBack, 2));
        steps.Wait(ShowSeconds);
        steps.Append(tag.ScaleTo(0, 0.15f).Ease(Ease.InBack));
        steps.OnDone(() => tag.Active = false);
    }

    Node Build(Node bag, ShopCatalog catalog)
    {
        var board = new Node("PriceTag", bag) { LocalPosition = placeOnBag, Active = false };
        board.Add(new Billboard { View = till.View });
        text = new Node("Text", board).Add(new WorldText
        {
            Font = catalog.Font, Size = 0.34f, Bold = true, Color = ink,
            Align = Align.Center, Wrap = Wrap.None, Box = new(0.3f, TagHeight), Order = 7,
        });
        // Without the rounded sprite the tag is bare text, which is why Show checks `back` before
        // sizing it.
        if (!catalog.Rounded.Alive) return board;
        back = WorldPill.AddBack(board, catalog.Rounded, paper, new(0.1f, TagHeight), TagHeight / 2, 6);
        // Set 2 mm off the text's plane, with order 6 against the text's 7.
        back.Node.LocalPosition = new(0, 0, 0.002f);
        return board;
    }
}
