namespace Marrowick.Engine;

/// <summary>What something wants along one axis.</summary>
/// <param name="Flexible">Its share of the room that is left when all have what they prefer.</param>
public readonly record struct LayoutSize(float Minimum, float Preferred, float Flexible = 0);
