namespace Marrowick.Game;

/// <summary>Stall designed for one package.</summary>
public sealed class PrioritySlot : GlobalStoreSlot;
