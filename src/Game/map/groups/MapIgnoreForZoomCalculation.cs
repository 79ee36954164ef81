using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Excludes its object from the bounds of its place.</summary>
public sealed class MapIgnoreForZoomCalculation : Component;
