namespace Pennyway;

/// The player's hands in cotton gloves; before a shelf they hold the carton from both sides.
partial class HeldBox
{
    const float Below = 0.7f;                                             // metres under their place, where they come from

    static readonly Color Cotton = Color.Hex("FFF3DF"), Stitch = Color.Hex("E8D3B4"), Cuff = Color.Hex("F2806B"), Sleeve = Color.Hex("3E9C8F");

    Node? hands;

    /// They reach for a carton, and go down when there is none.
    void Reach()
    {
        var wanted = large && box.Alive;
        if (!hands.Alive)
        {
            if (!wanted) return;
            hands = new Node("Hands", Node) { LocalPosition = new(0, -Below, 0), Active = false };
            foreach (var side in (ReadOnlySpan<int>)[-1, 1]) Shape($"HeldBoxHand{side}", hands, geo => Hand(geo, side));
        }
        hands.StopTweens();
        if (wanted) hands.Active = true;
        if (!hands.Active) return;
        var move = hands.MoveTo(new(0, wanted ? 0 : -Below, 0), wanted ? 0.36f : 0.24f).Ease(wanted ? Ease.OutBack : Ease.InCubic);
        if (!wanted) move.OnDone(() => hands.Active = false);
    }

    /// Flat on the carton's side with the thumb over the edge; the arm comes from the player.
    static void Hand(Geo geo, int side)
    {
        geo.Smoothed = true;
        var turn = shelfTilt;
        Vector3 Place(float x, float y, float z) => Scale * Vector3.Transform(new(side * (Size.X / 2 + x), y, z), turn);

        Vector3 palm = Place(0.022f, -0.035f, -0.05f), wrist = Place(0.035f, -0.1f, -0.15f);
        geo.Color(Cotton).Ball(palm, new Vector3(0.026f, 0.046f, 0.056f), 2, 0, turn);
        for (var finger = 0; finger < 3; finger++)
            geo.Tube(Place(0.016f, -0.062f + 0.03f * finger, -0.02f), Place(0.012f, -0.056f + 0.034f * finger, 0.062f), 0.0145f, 8);
        geo.Tube(Place(0.022f, -0.01f, -0.08f), Place(0.006f, 0.045f, -0.085f), 0.0155f, 8);

        var along = Vector3.Normalize(new Vector3(0.12f, -0.75f, -0.45f));
        geo.Tube(palm, wrist, 0.034f, 10);
        geo.Color(Cuff).Tube(wrist - along * 0.012f, wrist + along * 0.03f, 0.043f, 12);
        geo.Color(Sleeve).Tube(wrist + along * 0.026f, wrist + along * 0.5f, 0.046f, 12, 0.07f);
    }
}
