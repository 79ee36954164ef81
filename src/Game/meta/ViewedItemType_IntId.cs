namespace Marrowick.Game;

/// <summary>What the player can have looked at. The server knows these names.</summary>
public enum ViewedItemType_IntId
{
    MapCategory,
    NIPEventInstance_Intro,
    NIPEventInstance_ReintroCutscene,
    NIPEventInstance_OutroCutscene,
    NIPEventInstance_Outro,
    VIPEvent_Intro,

    /// <summary>Of the id 0, like all that there is only once.</summary>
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
}
