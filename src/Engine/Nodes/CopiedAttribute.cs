namespace Engine;

public sealed class CopiedAttribute : Attribute
{
}
