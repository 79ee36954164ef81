namespace Marrowick.Entities.Generator;

/// <summary>Table entry of a component with a change event.</summary>
internal sealed record EventEntry(string Component, string Context, bool HasListener, Place Place);
