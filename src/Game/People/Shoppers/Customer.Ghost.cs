/*
 * Fades a shopper to see-through, and hides it for single frames. Ghost moves a fade value towards
 * its target in real time; when the fade begins it gathers the toon parts and swaps in the sheer
 * twins, and when it ends it puts the kept materials back. toonParts and solid run side by side,
 * one material array per renderer, and hold good from one gathering to the next. SetVisible works
 * apart from the fade, through Veil, and PoolReset undoes both before the body is used again.
 */
namespace Pennyway;

/// Fading a shopper who stands between the player and what the player must see.
partial class Customer
{
    /// <summary>
    /// Speed is per second of real time: a whole fade from 0 to 1 takes 0.4 s, also while the
    /// game's clock stands still.
    /// </summary>
    const float GhostSpeed = 2.5f, GhostFade = 0.75f;

    readonly List<Renderer> toonParts = [];
    readonly List<Material[]> solid = [];
    float ghost, shownAlpha = -1;
    bool ghosted;

    /// 0 solid, 1 hardly there; `twin` gives a material's see-through twin.
    public void Ghost(float target, Func<Material, Material?> twin)
    {
        ghost = Maths.Towards(ghost, target, GhostSpeed * Time.RealDelta);
        var on = ghost > 0.01f;
        if (!on && !ghosted) return;

        if (on != ghosted)
        {
            ghosted = on;
            // No alpha equals -1, so the first tint after a change of materials is written in any
            // case.
            shownAlpha = -1;
            if (!on)
            {
                TurnSolid();
                return;
            }
            GatherParts();
            TurnSheer(twin);
        }
        // At ghost 1 the alpha is 1 - 0.75 = 0.25, so the shopper keeps a quarter of its strength.
        var alpha = 1 - GhostFade * Maths.Smooth(Math.Clamp(ghost, 0, 1));
        if (alpha == shownAlpha) return;
        shownAlpha = alpha;
        for (var i = 0; i < toonParts.Count; i++)
            for (var slot = 0; slot < solid[i].Length; slot++)
                if (toonParts[i].Alive && solid[i][slot].Look == Look.Toon) toonParts[i].TintAt(slot, solid[i][slot].Tint.With(alpha));
    }

    void TurnSheer(Func<Material, Material?> twin)
    {
        // ConvertAll builds new arrays, which leaves those in solid untouched for the way back. A
        // toon material without a twin stays as it is.
        for (var i = 0; i < toonParts.Count; i++)
            toonParts[i].Materials = Array.ConvertAll(solid[i], material => material.Look == Look.Toon ? twin(material) ?? material : material);
    }

    void GatherParts()
    {
        toonParts.Clear();
        solid.Clear();
        List<SkinRenderer> skins = [];
        Outfit.Drawn(Node, skins);
        Outfit.Drawn(Companion, skins);
        toonParts.AddRange(skins);
        if (basketShell.Alive) toonParts.Add(basketShell);
        foreach (var part in toonParts) solid.Add(part.Materials);
    }

    void TurnSolid()
    {
        for (var i = 0; i < toonParts.Count; i++)
        {
            // A part may have been destroyed during the fade; its index is skipped so that both
            // lists stay in step.
            if (!toonParts[i].Alive) continue;
            toonParts[i].Materials = solid[i];
            for (var slot = 0; slot < solid[i].Length; slot++) toonParts[i].TintAt(slot, null);
        }
    }

    // Out of sight for single frames ----------------------------------------------------------------------------

    public override void HideThisFrame() => SetVisible(false);

    public void SetVisible(bool show)
    {
        if (show)
        {
            if (Veil.Hidden) Veil.Show();
            return;
        }
        Veil.Hide(Node);
        Veil.Hide(Companion);
        // A basket set down elsewhere does not hang under the body, so it has to be hidden by
        // itself; the same goes for carried goods below.
        if (basket.Alive && basket.Parent != Node) Veil.Hide(basket);
        foreach (var (_, item) in carried) if (item.Alive && !Under(item, Node)) Veil.Hide(item);
        Veil.Release(withUs ??= WithUs);
    }

    Predicate<Node>? withUs;

    bool WithUs(Node part)
    {
        if (Under(part, Node) || Under(part, Companion) || Under(part, basket)) return true;
        foreach (var (_, item) in carried) if (Under(part, item)) return true;
        return false;
    }

    static bool Under(Node part, Node? top)
    {
        // A missing or destroyed top has nothing under it. Otherwise the climb starts at the part
        // itself, so a node counts as under itself.
        if (!top.Alive) return false;
        for (var node = part; node is not null; node = node.Parent) if (node == top) return true;
        return false;
    }

    /// Before the body goes back to the pool.
    public void PoolReset()
    {
        Veil.Show();
        LetGo();
        DropHolds();
        if (brolly != Brolly.None) DropUmbrella();
        if (ghosted) TurnSolid();
        (ghosted, ghost) = (false, 0);
        ShowPatience(-1);
        EndPayment();
        Discard.Drop(admired);
        // A basket that hangs elsewhere would stay behind in the shop when the body goes.
        if (basket.Alive && basket.Parent != Node) basket.Destroy();
    }
}
