/*
 * Pairs an action with its string data for a CustomActionHandler.
 */
namespace Marrowick.Game;

public readonly record struct CustomAction(string? Action, IReadOnlyDictionary<string, string>? Data);
