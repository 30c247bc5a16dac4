namespace Pennyway;

// What happens when the shop gets longer, which is a feast, or shorter: nobody is left behind the new wall.
partial class Building
{
    const float FanfareEvery = 60;                                    // seconds of real time

    float nextFanfare;

    public IEnumerator Celebrate(float was, float end)
    {
        var (dice, foot) = (Dice.Free, ShopFloors.Base(Shop.ViewFloor));
        Hud.ToastNow(Tr.F("Dükkân büyüdü! {0} daha", Tr.F("{0} raf yeri", Maths.Round((end - was) / ShopGrid.WallCell))));
        for (int i = 0; i < 5; i++)
        {
            Shop.Fx?.Play("pop", new(was + 0.3f + dice.Range(-0.2f, 0.2f), foot + dice.Range(0.2f, 2.2f), -0.4f - 1.2f * i), scale: 1.4f);
            Sounds.Place(PlaceSound.Soft, i);
            yield return Wait.Seconds(0.1f);
        }
        yield return Wait.Seconds(0.35f);
        for (float x = was + 0.5f; x < end; x += 0.9f) Shop.Fx?.Play("sparkle", new(x, foot + 0.2f, -1.2f));

        if (Time.Real > nextFanfare)
        {
            nextFanfare = Time.Real + FanfareEvery;
            Sounds.Expansion();
        }
        Shop.Diary.Write("first_expand", Tr.Get("Dükkân büyüdü! Duvar gitti, toz kalktı, ben hapşırdım."), "hammer",
            at: new Vector3(end - 1, foot, -1.4f));
    }

    /// <summary>Brings people back into a shorter room:
    /// whoever stood beyond the new end stands before it now, and whoever was on the way there turns round.</summary>
    public static void StepInside(int floor, float oldEnd, float newEnd)
    {
        foreach (ref readonly var body in Crowd.Bodies)
        {
            if (!body.Node.Alive) continue;
            var at = body.Node.Position;
            if (ShopFloors.At(at.Y) != floor || at.Z is < -6.5f or > -0.02f || at.X > oldEnd + 0.6f) continue;
            if (at.X >= newEnd - 0.35f) body.Node.Position = at with { X = newEnd - 0.45f };
            if (body.Walker is not { Alive: true, Claim: { } claim } walker || claim.X < newEnd - 0.35f) continue;
            walker.PutElsewhere(body.Node.Position, walker.Node.Forward);
        }
    }
}
