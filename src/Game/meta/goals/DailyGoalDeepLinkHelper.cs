/*
 * Takes the player from a daily goal to the place where it can be worked on, and picks the text
 * for the button that does so. DoTargetDeepLink first tries the goal's suggested level and,
 * failing that, switches on the goal type to open a map feature, an event, the store or a level.
 * GetButtonText has its own switch over the same types, so a changed destination may need a
 * changed label there too. Steps that need the map run in a callback, which learns whether the
 * player got there.
 */
namespace Marrowick.Game;

/// <summary>Opens the place where the player can make progress with a daily goal.</summary>
public static partial class DailyGoalDeepLinkHelper
{
    private static StaticConfigController Config => StaticConfigController.Instance;

    public static void DoTargetDeepLink(DailyGoal? goal)
    {
        if (goal is null || goal.IsComplete())
            return;
        var (venue, chapter, level) = goal.suggestedLevel;
        // A suggested level that can be reached wins over the destinations below. BuyUpgrades is
        // kept out because its own case hands the level to DoBuyUpgradesDeepLink instead.
        if (goal.type != DailyGoalType.BuyUpgrades && goal.suggestedLevel.IsDefined
            && DeepLinkHelper.CanNavigateToFiniteLevel(venue, chapter, level))
        {
            DeepLinkHelper.NavigateFromMapToVenue(new LevelSelection(goal.suggestedLevel, Level.LevelType.story));
            return;
        }
        switch (goal.type)
        {
            case DailyGoalType.ChangeMapItem:
                DoChangeMapItemDeepLink();
                break;
            case DailyGoalType.SpendPercentOfStars:
                DoSpendStarsDeepLink();
                break;
            case DailyGoalType.UsePercentOfBoost or DailyGoalType.UsePercentOfPreGameBoost
                or DailyGoalType.UsePercentOfMicroBoost:
                GotoBestLevelToEarnStarsInForBoost(goal.refId);
                break;
            case DailyGoalType.BuyUpgrades:
                DoBuyUpgradesDeepLink(goal.suggestedLevel);
                break;
            case DailyGoalType.LevelCharacter:
                DoLevelCharacterDeepLink();
                break;
            // The order of the two EarnCoinsInVenue cases matters: available quick play wins even
            // if refId names a venue. Without quick play, refId 5 opens a level in venue 5, while
            // refId 0 matches neither case and ends in the default branch.
            case DailyGoalType.EarnCoinsInVenue when InfiniteQuickPlayCache.Instance.IsUnlockedAndPopulated():
                InfiniteQuickPlayLevelSelector.Instance.NavigateToMapThenIntro();
                break;
            case DailyGoalType.EarnCoinsInVenue when goal.refId > 0:
                GotoBestLevelToEarnStarsInSpecificVenue(goal.refId);
                break;
            case DailyGoalType.PlayEventLevel:
                GotoEvent();
                break;
            case DailyGoalType.PurchaseDailyDeal:
                GotoGlobalStore();
                break;
            default:
                GotoBestLevelToEarnStarsIn();
                break;
        }
    }

    /// <summary>Returns the id of the text for a button that calls <see cref="DoTargetDeepLink"/>.</summary>
    public static string GetButtonText(DailyGoal goal) => goal.type switch
    {
        DailyGoalType.ChangeMapItem when FindNewLook() is null => "DailyGoalsSlot:EarnCoins",
        DailyGoalType.ChangeMapItem or DailyGoalType.SpendPercentOfStars or DailyGoalType.BuyUpgrades
            or DailyGoalType.PlayEventLevel or DailyGoalType.PurchaseDailyDeal => "DailyGoalsSlot:Go",
        DailyGoalType.LevelCharacter when CharacterDataUtils.GetNumCharactersCanLevelUp() > 0 => "DailyGoalsSlot:Go",
        _ => "QuestModal:Slot:PlayActionButton",
    };

    public static void GotoMap() => DeepLinkHelper.NavigateToMapAndRemovePopups();

    public static void GotoGlobalStore() => DeepLinkHelper.NavigateToMapAndRemovePopups(static isOnMap =>
    {
        // Opening the store waits for this callback, and is skipped when the player did not end up
        // on the map.
        if (isOnMap)
            GlobalStoreManager.Instance.OpenGlobalStore("");
    });

    /// <summary>
    /// Opens an event whose shifts count. The list of events, which has others too, only opens if there is none.
    /// </summary>
    public static void GotoEvent()
    {
        // Both searches below use this list, so an event whose unlock level the player has not
        // reached is passed over, even if it is active.
        var open = LTEventManager.Instance.GetActiveEvents().FindAll(static instance => instance.IsUnlockLevelReached());
        // The van leads straight to a shift, but has only a few each day.
        if (open.Find(static instance =>
                instance.ltEvent?.type == LTEventType.cooking && instance.GetNumPlaysRemaining() != 0) is { } van)
            DeepLinkHelper.NavigateToMapAndRemovePopups(isOnMap =>
            {
                // The event was picked before the navigation began and is captured here; it is not
                // searched for again on arrival.
                if (isOnMap)
                    CookingUtils.LoadLevelIntro(van);
            });
        else if (open.Find(static instance => instance.ltEvent?.type is LTEventType.nip or LTEventType.vve) is { } other)
            DeepLinkHelper.NavigateToLTEventHomeAndRemovePopups(other);
        else
            DeepLinkHelper.NavigateFromMapToProgressModal(ProgressModal.Tab.Events);
    }

    public static void GotoCharacterLibrary() => DeepLinkHelper.NavigateFromMapToCharacterLibraryUI();

    public static void DoLevelCharacterDeepLink()
    {
        // GetButtonText tests the same count, so that "Go" leads to the library and the play label
        // to a level. Change both together.
        if (CharacterDataUtils.GetNumCharactersCanLevelUp() > 0)
            GotoCharacterLibrary();
        else
            GotoBestLevelToEarnStarsIn();
    }
}
