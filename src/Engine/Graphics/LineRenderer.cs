/*
 * Builds a strip of quads facing the camera at each `Write`: every point gets two edge positions
 * in world space, joined to the pair kept from the point before, so n points give n - 1 quads.
 */
namespace Engine;

/// <summary>A ribbon through points of its node's space, always turned to the viewer.</summary>
public class LineRenderer : Renderer
{
    /// <summary>
    /// Only assigning the array tells the stage; writing into its elements does not.
    /// </summary>
    public Vector3[] Points { get; set { field = value; Stage.Replace(this); } } = [];
    /// <summary>The ribbon's width in metres, at a place from 0 to 1 along the line.</summary>
    public Func<float, float> Width { get; set; } = static _ => 0.02f;
    public Color From { get; set; } = Color.White;
    public Color To { get; set; } = Color.White;

    internal override bool Restless => true;

    internal override Bounds Extent
    {
        get
        {
            if (Points.Length == 0) return default;
            Vector3 min = Points[0], max = min;
            foreach (var at in Points) (min, max) = (Vector3.Min(min, at), Vector3.Max(max, at));
            // The added 0.1 gives even a straight line a box with thickness.
            return new((min + max) / 2, max - min + new Vector3(0.1f));
        }
    }

    internal override void Write(Quads quads, Camera camera)
    {
        if (Points.Length < 2) return;
        quads.Use(null, Materials);
        var place = Node.ToWorld;
        var eye = camera.Node.Position;
        Vector3 lastLeft = default, lastRight = default;
        Color32 lastColor = default;
        for (int i = 0; i < Points.Length; i++)
        {
            var at = Vector3.Transform(Points[i], place);
            // From the point before to the one after, so that neighbouring quads share an edge;
            // the ends use their only neighbour.
            var along = Vector3.TransformNormal(Points[Math.Min(i + 1, Points.Length - 1)] - Points[Math.Max(i - 1, 0)], place);
            float t = i / (Points.Length - 1f);
            var side = Vector3.Cross(along, at - eye);
            // The floor gives a line aimed straight at the eye no width instead of NaN.
            side *= Width(t) / 2 / MathF.Max(side.Length(), 1e-9f);
            var color = (Color32)Color.Lerp(From, To, t);
            if (i > 0) quads.Add(lastLeft, lastRight, at + side, at - side, lastColor, color);
            (lastLeft, lastRight, lastColor) = (at - side, at + side, color);
        }
    }
}
