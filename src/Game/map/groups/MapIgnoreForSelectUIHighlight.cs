using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>What is on its object stays dark and still while the player chooses a look for its place.</summary>
public sealed class MapIgnoreForSelectUIHighlight : Component;
