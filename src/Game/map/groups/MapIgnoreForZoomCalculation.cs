using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>What is on its object does not count for the size of its place in town.</summary>
public sealed class MapIgnoreForZoomCalculation : Component;
