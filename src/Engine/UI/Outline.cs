namespace Engine;

public class Outline : Shadow
{
}
