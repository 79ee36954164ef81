/*
 * Switches the loyalty card of the character library on or off for observers, and carries the
 * context for it.
 */
namespace Marrowick.Game;

public sealed class CharacterLibraryLoyaltyCardEnabledEvent(
    bool enabled, Character? config, CharacterData? cData, Venue? venue, AVenueStoreUpgradeCell? sourceCell)
    : GameEvent<CharacterLibraryLoyaltyCardEnabledEvent>
{
    public readonly bool Enabled = enabled;
    /// <summary>
    /// Config, Data, Venue and SourceCell can each be null, so observers must check them
    /// separately.
    /// </summary>
    public readonly Character? Config = config;
    public readonly CharacterData? Data = cData;
    public readonly Venue? Venue = venue;
    public readonly AVenueStoreUpgradeCell? SourceCell = sourceCell;

    public static void Post(
        bool enabled, Character? config, CharacterData? cData, Venue? venue, AVenueStoreUpgradeCell? sourceCell) =>
        new CharacterLibraryLoyaltyCardEnabledEvent(enabled, config, cData, venue, sourceCell).PostInternal(EVENT_ID);
}
