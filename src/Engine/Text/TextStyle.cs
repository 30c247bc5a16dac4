namespace Engine;

public record TextStyle(Color Outline, float Width, bool Shadow);
