using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>A store screen that lays out the server's catalogue.</summary>
[Unbuilt("upgrades")]
public abstract class AGlobalStore : Component;
