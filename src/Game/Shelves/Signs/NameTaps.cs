namespace Pennyway;

/// <summary>Where a finger is: off a small board, so near that a thumb would have covered it, or on it. The higher one wins.</summary>
public enum NameTap { Off, Near, On }

/// <summary>Whether a finger means a small board.</summary>
public static class NameTaps
{
    /// <summary>How a finger meets a board. `thumb` and `pad` are shares of the view's height;
    /// `upward` is how much of the thumb's room lies above the board.</summary>
    public static NameTap MeetFinger(in TapView view, Vector2 screen, Node? face, Vector2 size,
        float thumb, float upward, float pad, out float distance)
    {
        distance = float.MaxValue;
        if (!face.Alive || size.X <= 0 || size.Y <= 0) return NameTap.Off;

        var ray = view.Ray(screen);
        float toward = Vector3.Dot(ray.Along, face.Forward), reach = Vector3.Dot(face.Position - ray.From, face.Forward) / toward;
        if (Maths.Near(toward, 0) || reach <= 0) distance = Vector3.Distance(ray.From, face.Position);
        else
        {
            distance = reach;
            var at = Vector3.Transform(ray.From + reach * ray.Along, face.ToLocal);
            if (Math.Abs(at.X) <= size.X / 2 && Math.Abs(at.Y) <= size.Y / 2) return NameTap.On;
        }
        if (!Outline(view, face, size, out var low, out var high)) return NameTap.Off;

        float thumbSize = view.Height * thumb, around = view.Height * pad, up = Math.Clamp(upward, 0, 1);
        float wider = Math.Max(0, thumbSize - (high.X - low.X)) / 2, higher = Math.Max(0, thumbSize - (high.Y - low.Y));
        low -= new Vector2(wider + around, (1 - up) * higher + around);
        high += new Vector2(wider + around, up * higher + around);
        return screen.X >= low.X && screen.X <= high.X && screen.Y >= low.Y && screen.Y <= high.Y ? NameTap.Near : NameTap.Off;
    }

    static bool Outline(in TapView view, Node face, Vector2 size, out Vector2 low, out Vector2 high)
    {
        (low, high) = (new(float.MaxValue), new(float.MinValue));
        for (var i = 0; i < 4; i++)
        {
            var corner = new Vector3(size.X * (i % 2 - 0.5f), size.Y * (i / 2 - 0.5f), 0);
            if (!view.ToScreen(Vector3.Transform(corner, face.ToWorld), out var at)) return false;
            (low, high) = (Vector2.Min(low, at), Vector2.Max(high, at));
        }
        return true;
    }
}
