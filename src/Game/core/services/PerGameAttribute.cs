namespace Marrowick.Game;

/// <summary>
/// Generates the accessors of a static partial event, whose listeners belong to the running engine instead of the
/// process (see <see cref="GameState"/>). To raise an event <c>OnOpened</c>, invoke <c>OnOpenedListeners</c>.
/// </summary>
[AttributeUsage(AttributeTargets.Event)]
public sealed class PerGameAttribute : Attribute;
