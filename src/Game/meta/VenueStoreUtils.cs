namespace Marrowick.Game;

/// <summary>What the store of a venue has to know.</summary>
[Unbuilt("upgrades")]
public static class VenueStoreUtils
{
    /// <summary>Where it is opened.</summary>
    public enum FromScene
    {
        kLevelSelect,
        kLevelIntro,
        kLevelOutro,
        kUnknown,
        kDeepLink,
        kLevelIntroVIP,
        kLevelIntroEpisode,
        kLevelIntroCooking,
    }
}
