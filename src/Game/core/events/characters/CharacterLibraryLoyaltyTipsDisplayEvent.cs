namespace Marrowick.Game;

public sealed class CharacterLibraryLoyaltyTipsDisplayEvent(bool enabled)
    : GameEvent<CharacterLibraryLoyaltyTipsDisplayEvent>
{
    public readonly bool Enabled = enabled;

    public static void Post(bool enabled) =>
        new CharacterLibraryLoyaltyTipsDisplayEvent(enabled).PostInternal(EVENT_ID);
}
