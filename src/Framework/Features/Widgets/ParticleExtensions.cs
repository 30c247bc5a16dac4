/*
 * Stops or restarts a particle system with all that Gather finds from its node; the list is built
 * anew on each call, so later changes to the tree count.
 */
namespace Tarn;

/// <summary>Particle systems together with those below them.</summary>
static class ParticleExtensions
{
    public static void Restart(this Particles system)
    {
        foreach (var each in Whole(system))
        {
            each.Stop();
            each.Play();
        }
    }

    public static void StopAll(this Particles system)
    {
        foreach (var each in Whole(system)) each.Stop();
    }

    static List<Particles> Whole(Particles system)
    {
        var all = new List<Particles>();
        system.Node.Gather(all);
        return all;
    }
}
