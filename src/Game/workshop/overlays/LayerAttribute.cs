namespace Marrowick.Game;

/// <summary>Marks a number that stands for an object layer.</summary>
[AttributeUsage(AttributeTargets.Field)]
public sealed class LayerAttribute : Attribute;
