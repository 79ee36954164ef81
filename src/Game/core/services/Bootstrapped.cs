using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>A mark that scenes carry.</summary>
public sealed class Bootstrapped : Component;
