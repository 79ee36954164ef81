namespace Marrowick.Game;

/// <summary>Marks an enum field whose values can be combined.</summary>
[AttributeUsage(AttributeTargets.Field)]
public sealed class EnumFlagAttribute : Attribute;
