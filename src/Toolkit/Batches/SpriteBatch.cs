/*
 * Keeps a fixed number of quads in one mesh, four vertices for each copy. Build lays out the
 * texture coordinates and triangles once; after that only positions and colours change. SetSprite
 * and Hide work on the arrays alone, and Apply announces the changes, sets the bounds and switches
 * the renderer on or off. The renderer starts disabled, so nothing is seen before the first Apply.
 */
namespace Pennyway;

/// <summary>Many copies of one small sprite in a single draw: dust motes, stars, the mist over the greens.
/// Place or hide copies by number, then `Apply`.</summary>
public sealed class SpriteBatch : Component
{
    const int Corners = 4;

    Vector3[] vertices = [];
    Color[] colors = [];
    bool[] shown = [];
    Vector2 low, high;
    Mesh mesh = null!;
    Material material = null!;
    MeshRenderer view = null!;

    /// <summary>A batch for so many copies of a sprite; none without a sprite: callers then draw nothing.</summary>
    public static SpriteBatch? Create(string name, Node parent, Sprite? sprite, int count, int sortingOrder)
    {
        if (!sprite.Alive)
        {
            Device.Log("[SpriteBatch] " + name + ": no sprite, nothing drawn.");
            return null;
        }
        var node = new Node(name, parent);
        var batch = new SpriteBatch();
        batch.Build(name, sprite, count);
        batch.view = node.Add(new MeshRenderer { Mesh = batch.mesh, Materials = [batch.material], Order = sortingOrder, Enabled = false });
        return node.Add(batch);
    }

    /// <summary>Shows a copy; `right` and `up` carry its size, turn and facing.</summary>
    public void SetSprite(int i, Vector3 center, Vector3 right, Vector3 up, Color color)
    {
        // Copy i owns vertices 4i to 4i + 3, so i must lie from 0 to count - 1. The corners go
        // lower left, upper left, upper right, lower right, the order in which Build gave out the
        // texture coordinates.
        int first = i * Corners;
        vertices[first] = center + right * low.X + up * low.Y;
        vertices[first + 1] = center + right * low.X + up * high.Y;
        vertices[first + 2] = center + right * high.X + up * high.Y;
        vertices[first + 3] = center + right * high.X + up * low.Y;
        for (int k = 0; k < Corners; k++) colors[first + k] = color;
        shown[i] = true;
    }

    public void Hide(int i)
    {
        if (!shown[i]) return;
        shown[i] = false;
        // Drawing the three other corners onto the first leaves a quad without area, so the
        // triangle list needn't change.
        for (int k = 1; k < Corners; k++) vertices[i * Corners + k] = vertices[i * Corners];
    }

    public void Apply()
    {
        Vector3 min = new(float.PositiveInfinity), max = new(float.NegativeInfinity);
        bool any = false;
        for (int i = 0; i < shown.Length; i++)
        {
            // Hidden copies still have a point somewhere, which must not stretch the bounds.
            if (!shown[i]) continue;
            any = true;
            for (int k = 0; k < Corners; k++)
            {
                var corner = vertices[i * Corners + k];
                (min, max) = (Vector3.Min(min, corner), Vector3.Max(max, corner));
            }
        }
        view.Enabled = any;
        // With nothing shown the bounds would be infinite. What was hidden is announced by the
        // next Apply that has a copy to show.
        if (!any) return;
        mesh.Changed();
        mesh.Bounds = Bounds.Between(min, max);
    }

    protected override void OnDestroyed()
    {
        if (mesh.Alive) mesh.Destroy();
        // The mesh and the material were made in Build and end with the batch; the texture belongs
        // to the sprite.
        if (material.Alive) material.Destroy();
    }

    void Build(string name, Sprite sprite, int count)
    {
        // Corners relative to the pivot: size 0.2 with pivot 0.5 runs from -0.1 to 0.1, so
        // SetSprite's centre is really the pivot's place.
        low = -sprite.Size * sprite.Pivot;
        high = low + sprite.Size;
        vertices = new Vector3[count * Corners];
        colors = new Color[count * Corners];
        shown = new bool[count];
        var uvs = new Vector2[count * Corners];
        var triangles = new int[count * 6];
        float width = sprite.Texture.Width, height = sprite.Texture.Height;
        // The sprite's pixel rectangle as shares of its texture: pixel 64 of 256 becomes 0.25.
        float left = sprite.Pixels.X / width;
        float bottom = sprite.Pixels.Y / height;
        float right = left + sprite.Pixels.Width / width;
        float top = bottom + sprite.Pixels.Height / height;
        for (int i = 0; i < count; i++)
        {
            int first = i * Corners;
            uvs[first] = new(left, bottom);
            uvs[first + 1] = new(left, top);
            uvs[first + 2] = new(right, top);
            uvs[first + 3] = new(right, bottom);
            // Two triangles for each quad; copy 1 gets 4, 5, 6 and 4, 6, 7.
            ReadOnlySpan<int> quad = [first, first + 1, first + 2, first, first + 2, first + 3];
            quad.CopyTo(triangles.AsSpan(i * 6));
        }
        mesh = new Mesh(name) { Written = true, Positions = vertices, Colors = colors, Uvs = uvs, Triangles = [triangles] };
        material = new Material(name, Look.Sprite) { Map = sprite.Texture, TwoSided = true };
    }
}
