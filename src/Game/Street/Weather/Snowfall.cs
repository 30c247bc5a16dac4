namespace Pennyway;

/// <summary>Thick snow before whatever window the player looks out of: small flakes far away, large ones before the panes.
/// They hang in one still batch that drifts and sinks as a whole.</summary>
public sealed class Snowfall : Component
{
    const int FlakesPerTile = 170;                                        // in a tile
    const int TilesAcross = 3;                                            // tiles side by side
    const int TilesUp = 2;                                                // tiles one over the other
    const float Tile = 6;                                                 // metres wide
    const float TileHeight = 3.6f;                                        // metres
    const float FallSpeed = 0.72f;                                        // metres a second
    const float Wind = 0.35f;                                             // metres sideways for each metre down
    const float NearestFlake = RollerShutter.HidesFromZ;                  // metres from the window to the first flake
    const float FlakeDepth = 5.5f;                                        // metres from the first to the last
    const float FarFlakeSize = 0.045f;                                    // metres, a flake far away
    const float NearFlakeMore = 0.075f;                                   // metres more for the nearest
    const float ClearBeforeEye = 4;                                       // metres before whoever looks at the shop from the street

    Node flakes = null!;

    public static Snowfall? Create(Node parent, ShopCatalog catalog)
    {
        var flake = catalog.Disc ?? FxSprites.BubbleShape;
        var node = new Node("Snowfall", parent);
        if (SpriteBatch.Create("Flakes", node, flake, TilesAcross * TilesUp * FlakesPerTile, 2) is not { } batch) return null;
        var unit = 1 / MathF.Max(flake.Size.X, 0.001f);
        for (var i = 0; i < FlakesPerTile; i++)
        {
            var near = Geo.Hash(i, 13) * Geo.Hash(i, 16);                 // few are
            Vector3 at = new(Tile * Geo.Hash(i, 11), TileHeight * Geo.Hash(i, 12), NearestFlake + FlakeDepth * (1 - near));
            var size = unit * (FarFlakeSize + NearFlakeMore * near + 0.03f * Geo.Hash(i, 14));
            var color = new Color(1, 1, 1, 0.75f + 0.25f * Geo.Hash(i, 15));
            for (var copy = 0; copy < TilesAcross * TilesUp; copy++)
            {
                Vector3 tile = new(copy % TilesAcross * Tile, copy / TilesAcross * TileHeight, 0);
                batch.SetSprite(i + copy * FlakesPerTile, at + tile, new(size, 0, 0), new(0, size, 0), color);
            }
        }
        batch.Apply();
        return node.Add(new Snowfall { flakes = batch.Node });
    }

    protected override void LateStep()
    {
        if (Camera.Main is not { } eye) return;
        var (storey, off) = BeforeWindow(eye);
        float blown = -Wind * FallSpeed * Time.Now;
        float left = eye.Node.Position.X - (TilesAcross - 1) * Tile;
        flakes.LocalPosition = new(blown - Tile * MathF.Floor((blown - left) / Tile), storey - FallSpeed * Time.Now % TileHeight, off);
        bool fromStreet = eye.Node.Forward.Z < 0;
        float depth = fromStreet ? Math.Clamp((eye.Node.Position.Z - ClearBeforeEye) / (NearestFlake + FlakeDepth), 0.2f, 1) : 1;
        flakes.Scale = Vector3.One with { Z = depth };
    }

    /// <summary>Where snow and rain fall before the eye's window:
    /// before each storey, and off whoever leans out. Metres up, and away from the wall.</summary>
    internal static (float Up, float Off) BeforeWindow(Camera eye)
    {
        const float leansOutZ = -1, keepsOff = 1.9f;
        var at = eye.Node.Position;
        return (ShopFloors.Base(ShopFloors.At(at.Y - 0.4f)), at is { Z: > leansOutZ, Y: > WindowGlimpse.UpstairsFrom } ? keepsOff : 0);
    }
}
