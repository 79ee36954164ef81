namespace Marrowick.Entities.Generator;

/// <param name="Target">Whose changes listeners hear, as the code says it.</param>
/// <param name="OwnSystem">Whether the event system is left to be written by hand.</param>
internal sealed record ChangeEvent(string Target, bool OwnSystem);
