namespace Pennyway;

/// Something that draws many small goods as one mesh, to be rebuilt when the goods change.
public interface IRebake
{
    /// Inside the six camera planes and on that storey; -1 means any.
    bool InView(Plane[] planes, int floor);

    void Rebake();
}
