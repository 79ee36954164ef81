namespace Marrowick.Entities.Generator;

/// <param name="Target">Source code of the <c>ListenerTarget</c>.</param>
/// <param name="OwnSystem">True for a hand-written event system.</param>
internal sealed record ChangeEvent(string Target, bool OwnSystem);
