namespace Marrowick.Entities.Generator;

/// <summary>A table's entry for a component with a change event.</summary>
internal sealed record EventEntry(string Component, string Context, bool HasListener, Place Place);
