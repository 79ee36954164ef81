/*
 * Announces the server's responses to cheats through static events, so listeners subscribe through
 * the class and need no instance. Each event hands over the response itself.
 */
namespace Marrowick.Game;

/// <summary>Sends cheats to the server and applies its responses to the player data.</summary>
public sealed partial class CheatsHttpController : ASingleton<CheatsHttpController>
{
    [PerGame]
    public static partial event Action<SaveResponse> OnPlayerSave;

    [PerGame]
    public static partial event Action<LoginResponse> OnPlayerRestore;

    [PerGame]
    public static partial event Action<SaveResponse> OnCheatProgressedToLevel;

    [PerGame]
    public static partial event Action<CheatsVenueUpgradesSetResponse> OnCheatVenueUpgradesSet;

    [PerGame]
    public static partial event Action<CheatsVenueUpgradeIncrementResponse> OnCheatVenueUpgradeIncrement;

    [PerGame]
    public static partial event Action<CharacterUpgradeResponse> OnCheatCharacterLoyaltySet;

    [PerGame]
    public static partial event Action<CheatsMementoProgressResponse> OnCheatMementoProgressChanged;

    /// <summary>
    /// Has the same response type as OnCheatCharacterLoyaltySet, so a handler fits both and only
    /// the subscription tells them apart. The same holds for OnPlayerSave and
    /// OnCheatProgressedToLevel.
    /// </summary>
    [PerGame]
    public static partial event Action<CharacterUpgradeResponse> OnCharacterDataChanged;
}
