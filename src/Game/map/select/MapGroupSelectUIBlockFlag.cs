using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>As long as its place shows, the player cannot choose a look for it.</summary>
public sealed class MapGroupSelectUIBlockFlag : Component;
