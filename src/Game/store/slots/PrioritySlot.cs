namespace Marrowick.Game;

/// <summary>Made for one package.</summary>
public sealed class PrioritySlot : GlobalStoreSlot;
