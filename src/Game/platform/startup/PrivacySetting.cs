namespace Marrowick.Game;

/// <summary>What the player can allow the modules.</summary>
public enum PrivacySetting
{
    /// <summary>Clips are chosen by how far he is in the game.</summary>
    internalTargetedAds,

    /// <summary>It is written down how the game is used.</summary>
    usageSharing,
}
