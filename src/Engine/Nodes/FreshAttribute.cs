namespace Engine;

public sealed class FreshAttribute : Attribute
{
}
