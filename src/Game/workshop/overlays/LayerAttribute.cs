namespace Marrowick.Game;

/// <summary>Marks an integer field that contains an object layer.</summary>
[AttributeUsage(AttributeTargets.Field)]
public sealed class LayerAttribute : Attribute;
