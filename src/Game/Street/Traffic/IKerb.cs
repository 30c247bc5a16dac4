namespace Pennyway;

/// Who else needs the road before the shop: its traffic gives way.
public interface IKerb
{
    /// The wholesaler's van stands in the near lane, or is about to.
    bool VanAround { get; }
    /// A delivery rider comes or goes along the near kerb.
    bool RiderAround { get; }
}
