using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Place where numbers rise when loot is collected, if it is not where the loot was. They take on its size.</summary>
public sealed class LootNotesPlace : Component;
