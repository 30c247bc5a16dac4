namespace Engine;

public record struct Tints(Color Normal, Color Over, Color Pressed, Color Selected, Color Disabled, float Multiplier = 1, float Fade = 0.1f);
