using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Marks scenes that can be opened without the rest of the game. Nothing reads it.</summary>
public sealed class Bootstrapped : Component;
