namespace Marrowick.Engine;

/// <summary>Cuts everything below it at the edges of its rectangle. What is cut away takes no fingers either.</summary>
public sealed class ClipRectangle : CanvasComponent;
