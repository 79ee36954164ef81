namespace Marrowick.Engine;

/// <summary>Size that an item asks for along one axis.</summary>
/// <param name="Flexible">Share of the space that is left when everything has its preferred size.</param>
public readonly record struct LayoutSize(float Minimum, float Preferred, float Flexible = 0);
