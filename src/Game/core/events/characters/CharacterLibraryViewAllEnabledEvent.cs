/*
 * Tells observers that the view-all mode of a library tab is switched on or off.
 */
namespace Marrowick.Game;

/// <summary><c>tabName</c> is "CollectionsTab" for the other tab.</summary>
public sealed class CharacterLibraryViewAllEnabledEvent(bool enabled, string tabName)
    : GameEvent<CharacterLibraryViewAllEnabledEvent>
{
    public readonly bool Enabled = enabled;
    public readonly string TabName = tabName;

    /// <summary>
    /// Callers that leave out the tab name mean the characters tab.
    /// </summary>
    public static void Post(bool enabled, string tabName = "CharactersTab") =>
        new CharacterLibraryViewAllEnabledEvent(enabled, tabName).PostInternal(EVENT_ID);
}
