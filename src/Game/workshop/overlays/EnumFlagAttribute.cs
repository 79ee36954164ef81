namespace Marrowick.Game;

/// <summary>Marks a choice of which several may hold at once.</summary>
[AttributeUsage(AttributeTargets.Field)]
public sealed class EnumFlagAttribute : Attribute;
