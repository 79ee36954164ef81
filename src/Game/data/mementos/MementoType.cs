/*
 * Lists the kinds of achievement that a memento can stand for. MementoTypeUtils builds its lookup
 * from these names, so renaming a member changes the text it accepts.
 */
namespace Marrowick.Game;

public enum MementoType
{
    /// <summary>
    /// Must stay first: as value 0 it is the result for an absent or unknown type.
    /// </summary>
    Undefined,
    BeatAllVipLevelsNDaysInARow,
    BeatAllVipLevelsNTimes,
    ColorMatchCustomer,
    CompleteAvatarSet,
    CompleteDailyGoals,
    CompleteQuest,
    EarnCharacterLevels,
    EarnFastServiceBonus,
    EarnStarsInVenueX,
    LevelCharacter,
    OwnAvatarItemsFromEpisode,
    OwnCharacterSkinsFromEpisode,
    OwnItemsFromMapItemSet,
    OwnNumberOfAvatarItems,
    OwnNumberOfCharacterSkins,
    OwnSpecificCharacterSkin,
    PlaceInEventTemplate1,
    PlaceInEventTemplate2,
    PurchaseDailyDeal,
    ServeCharacter,
    ServeSupply,
    TriggerBriskoMode,
    UseBoost,
}
