/*
 * Tells observers to show or hide the loyalty tips, together with a condition.
 */
namespace Marrowick.Game;

public sealed class CharacterLibraryLoyaltyTipsDisplayEvent(bool enabled, string condition)
    : GameEvent<CharacterLibraryLoyaltyTipsDisplayEvent>
{
    public readonly bool Enabled = enabled;

    /// <summary>What opens the card.</summary>
    public readonly string Condition = condition;

    /// <summary>
    /// Callers may leave out the condition; observers then receive an empty string.
    /// </summary>
    public static void Post(bool enabled, string condition = "") =>
        new CharacterLibraryLoyaltyTipsDisplayEvent(enabled, condition).PostInternal(EVENT_ID);
}
