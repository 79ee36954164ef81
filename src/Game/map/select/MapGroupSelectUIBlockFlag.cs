using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Blocks the selection of a design while its object is active.</summary>
public sealed class MapGroupSelectUIBlockFlag : Component;
