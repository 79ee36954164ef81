namespace Marrowick.Game;

/// <summary>Sends cheats to the server and applies its responses to the player data.</summary>
public sealed partial class CheatsHttpController : ASingleton<CheatsHttpController>
{
    public static event Action<SaveResponse> OnPlayerSave
    {
        add => GameState.Of<Listeners>().PlayerSave += value;
        remove => GameState.Of<Listeners>().PlayerSave -= value;
    }

    public static event Action<LoginResponse> OnPlayerRestore
    {
        add => GameState.Of<Listeners>().PlayerRestore += value;
        remove => GameState.Of<Listeners>().PlayerRestore -= value;
    }

    public static event Action<SaveResponse> OnCheatProgressedToLevel
    {
        add => GameState.Of<Listeners>().CheatProgressedToLevel += value;
        remove => GameState.Of<Listeners>().CheatProgressedToLevel -= value;
    }

    public static event Action<CheatsVenueUpgradesSetResponse> OnCheatVenueUpgradesSet
    {
        add => GameState.Of<Listeners>().CheatVenueUpgradesSet += value;
        remove => GameState.Of<Listeners>().CheatVenueUpgradesSet -= value;
    }

    public static event Action<CheatsVenueUpgradeIncrementResponse> OnCheatVenueUpgradeIncrement
    {
        add => GameState.Of<Listeners>().CheatVenueUpgradeIncrement += value;
        remove => GameState.Of<Listeners>().CheatVenueUpgradeIncrement -= value;
    }

    public static event Action<CharacterUpgradeResponse> OnCheatCharacterLoyaltySet
    {
        add => GameState.Of<Listeners>().CheatCharacterLoyaltySet += value;
        remove => GameState.Of<Listeners>().CheatCharacterLoyaltySet -= value;
    }

    public static event Action<CheatsMementoProgressResponse> OnCheatMementoProgressChanged
    {
        add => GameState.Of<Listeners>().CheatMementoProgressChanged += value;
        remove => GameState.Of<Listeners>().CheatMementoProgressChanged -= value;
    }

    public static event Action<CharacterUpgradeResponse> OnCharacterDataChanged
    {
        add => GameState.Of<Listeners>().CharacterDataChanged += value;
        remove => GameState.Of<Listeners>().CharacterDataChanged -= value;
    }

    private sealed class Listeners
    {
        public Action<SaveResponse>? PlayerSave;
        public Action<LoginResponse>? PlayerRestore;
        public Action<SaveResponse>? CheatProgressedToLevel;
        public Action<CheatsVenueUpgradesSetResponse>? CheatVenueUpgradesSet;
        public Action<CheatsVenueUpgradeIncrementResponse>? CheatVenueUpgradeIncrement;
        public Action<CharacterUpgradeResponse>? CheatCharacterLoyaltySet;
        public Action<CheatsMementoProgressResponse>? CheatMementoProgressChanged;
        public Action<CharacterUpgradeResponse>? CharacterDataChanged;
    }
}
