/*
 * Animates coin sprites by formulas over a share that runs from 0 to 1. Pop plays a single coin,
 * Fountain throws several in a fan, and Shower picks the place and size for a Fountain or does
 * nothing. Each coin has its own sequence of steps, which runs on after the method has returned.
 */
using static System.MathF;
using static Pennyway.FxSprites;
using static Pennyway.WorldFx;

namespace Pennyway;

/// <summary>Coins in the shop's air.</summary>
public static class CoinFx
{
    /// <summary>One coin that hops up, spins, lands and vanishes.</summary>
    public static void Pop(Vector3 at, float scale = 1, bool unscaled = false)
    {
        var coin = Drawn?.Coin;
        float unit = Unit(coin) * 0.09f * scale, rest = 0.03f * scale, height = 0.2f * scale;
        if (Spawn(coin, Color.White, at, Facing(), 0, 7) is not { } one) return;
        var node = one.Node;
        var steps = Steps(one, unscaled);
        steps.Append(Drive(0.85f, share =>
        {
            float y = rest;
            // A hop to the full height, halfway at share 0.3, then a bounce a quarter as high:
            // with scale 1, 0.2 m and 0.05 m. Both end at rest, so the path has no jump.
            if (share < 0.6f) y = share / 0.6f * rest + (1 - share / 0.6f) * (share / 0.6f) * 4 * height;
            else if (share < 0.85f) y = rest + (1 - (share - 0.6f) * 4) * (share - 0.6f) * 4 * height;
            // The spin is faked by narrowing the sprite: two full turns that end face on at share
            // 0.85. The floor of 0.12 keeps the coin from vanishing edge on.
            float face = share < 0.85f ? Max(Abs(Cos(share / 0.85f * 4 * PI)), 0.12f) : 1;
            float grown = unit * Min(0.85f * share / 0.1f, 1);
            node.LocalPosition = at + Up * y;
            node.Scale = new(face * grown, grown, unit);
        }));
        // The top of the hop: share 0.3 of 0.85 seconds.
        steps.CallAt(0.255f, () => Twinkle(at + Up * (height + 0.04f * scale), Gold, 1, scale * 0.7f, unscaled));
        steps.Append(node.ScaleTo(0, 0.15f).Ease(Ease.InBack));
    }

    /// <summary>Coins where they can be seen: at their place, or before the eye;
    /// a close-up is left in peace when its own place isn't meant.</summary>
    public static void Shower(Camera? view, Vector3? near, int count, float size, bool closeUp)
    {
        const float leastSize = 1.2f;
        // The given size counts only here; before the eye, InView supplies the scale.
        if (near is { } place && InSight(view, place)) Fountain(place, count, closeUp ? size : MathF.Max(size, leastSize));
        else if (!closeUp && InView(view, 0.5f, 0.4f, 2.6f, 1.8f, out var at, out var scale)) Fountain(at, count, scale);
    }

    public static void Fountain(Vector3 at, int count = 6, float scale = 1, bool unscaled = false)
    {
        var coin = Drawn?.Coin;
        if (!coin.Alive) return;
        var facing = Facing();
        Axes(facing, out var right, out var depth);
        // A count of 0 or less still asks for one coin.
        count = FewerOnSlow(Math.Clamp(count, 1, 12));
        for (int i = 0; i < count; i++)
        {
            float unit = Unit(coin) * Between(0.07f, 0.095f) * scale;
            // Spreads the coins evenly from -1 to 1: five get -1, -0.5, 0, 0.5 and 1. A lone coin
            // would divide zero by zero.
            float fan = count == 1 ? 0 : (i / (count - 1f) - 0.5f) * 2;
            float height = Between(0.22f, 0.36f) * scale;
            float life = Between(0.62f, 0.8f);
            float turns = Between(2.5f, 4);
            float wait = i % 6 * 0.035f;
            var aside = right * (fan + Between(-0.25f, 0.25f)) * 0.2f;
            var away = depth * Between(-0.06f, 0.06f);
            var land = at + (aside + away + Up * Between(0.02f, 0.08f)) * scale;
            // Without a sprite to be had the loop ends, but coins already thrown fly on and the
            // twinkle still comes.
            if (Spawn(coin, Color.White, at, facing, 0, 7) is not { } one) break;
            var node = one.Node;
            var steps = Steps(one, unscaled).Wait(wait);
            steps.Append(Drive(life, share =>
            {
                float grown = unit * Min(life * share / 0.08f, 1);
                node.LocalPosition = Vector3.Lerp(at, land, Math.Clamp(share, 0, 1)) + Up * 4 * height * share * (1 - share);
                node.Scale = new(grown * Max(Abs(Cos(turns * share * PI)), 0.12f), grown, unit);
            }));
            // Fades over the last 0.3 of the flight: with wait 0.07 and life 0.7, from 0.56 to
            // 0.77 seconds, just as it lands.
            steps.Insert(wait + 0.7f * life, one.FadeTo(0, 0.3f * life));
        }
        Twinkle(at + Up * 0.14f * scale, Gold, 2, scale, unscaled);
    }
}
