using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>A store screen that lays out the server's catalogue.</summary>
public abstract class AGlobalStore : Component;
