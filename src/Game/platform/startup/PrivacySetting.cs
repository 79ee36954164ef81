namespace Marrowick.Game;

public enum PrivacySetting
{
    /// <summary>Selects clips by the player's progress.</summary>
    internalTargetedAds,

    /// <summary>Records how the game is used.</summary>
    usageSharing,
}
