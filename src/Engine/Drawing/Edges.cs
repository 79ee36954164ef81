namespace Marrowick.Engine;

/// <summary>One width for each side of a rectangle.</summary>
public record struct Edges(float Left, float Bottom, float Right, float Top);
