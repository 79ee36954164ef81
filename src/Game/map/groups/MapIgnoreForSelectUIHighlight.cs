using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Excludes its object from the highlight while the player is choosing a design for its place.</summary>
public sealed class MapIgnoreForSelectUIHighlight : Component;
