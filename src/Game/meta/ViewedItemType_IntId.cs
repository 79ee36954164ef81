namespace Marrowick.Game;

/// <summary>Types of things that can be marked as seen. The names are shared with the server.</summary>
public enum ViewedItemType_IntId
{
    MapCategory,
    NIPEventInstance_Intro,
    NIPEventInstance_ReintroCutscene,
    NIPEventInstance_OutroCutscene,
    NIPEventInstance_Outro,
    VIPEvent_Intro,

    /// <summary>Uses id 0, like all types with a single item.</summary>
    VIPLevel_Intro,
    LTQuests_Outro,
    VIPEvent_Expired,
    StationUnlock,
    SupplyUnlock,
    CookEventInstance_Intro,
    VVEEventInstance_Intro,
    VVEEventInstance_ReintroCutscene,
    VVEEventInstance_OutroCutscene,
    VVEEventInstance_Outro,
    VVEEventInstance_ComingSoon,
    SuperHelperChef_IAPModal,
    GGW_Intro,
    MiniGames_Intro,
    MiniGames_Comingsoon,
    VaultEvent_Intro,
    LTQuests_Intro,
}
