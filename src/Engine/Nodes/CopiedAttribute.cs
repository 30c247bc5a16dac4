namespace Engine;

/// `Node.Copy` takes this member over although it isn't a public field.
[AttributeUsage(AttributeTargets.Field | AttributeTargets.Property)]
public sealed class CopiedAttribute : Attribute;
