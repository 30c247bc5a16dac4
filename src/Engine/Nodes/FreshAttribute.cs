namespace Engine;

/// `Node.Copy` leaves this member as the constructor made it.
[AttributeUsage(AttributeTargets.Field | AttributeTargets.Property)]
public sealed class FreshAttribute : Attribute;
