/*
 * Answers questions about unlocked levels, wins and stars by walking from the player's venue
 * records to chapters and levels. Levels without such a record may still be unlocked or won
 * through events, VIP levels, episodes or quick play, so several methods ask those sources next.
 * Stars earned come from the progress records, but spendable stars are currency lines in the
 * inventory. The last methods pass progress on, to the local save or to managers that keep their
 * own state; none of the methods here changes a progress record.
 */
namespace Marrowick.Game;

/// <summary>Player's progress. Anything that has a progress record is unlocked.</summary>
public sealed partial class PlayerDataController
{
    /// <summary>
    /// Null means that the venue has no progress record or that there is no player; callers can't
    /// tell these apart.
    /// </summary>
    public VenueProgress? GetVenueProgress(int venueId) => Player?.VenueProgressMap.GetValueOrDefault(venueId);

    /// <summary>Progress in the selected venue.</summary>
    public VenueProgress? GetCurrentVenueProgress() =>
        LevelSelectionController.Instance.SelectedVenue is { } venue ? GetVenueProgress(venue.id) : null;

    /// <summary>
    /// Any missing step, from player to level, gives null. A levelId of 0 or less does not name a
    /// level and is not looked up.
    /// </summary>
    public LevelProgress? GetLevelProgress(int venueId, int chapterId, int levelId) =>
        levelId > 0
            ? GetVenueProgress(venueId)?.chapters.GetValueOrDefault(chapterId)?.levels.GetValueOrDefault(levelId)
            : null;

    public LevelProgress? GetLevelProgress(LevelPath path) =>
        GetLevelProgress(path.venueId, path.chapterId, path.levelId);

    /// <summary>
    /// A record alone is not enough, since it only shows that the level is unlocked.
    /// </summary>
    public bool WasLevelAttempted(LevelPath path) => GetLevelProgress(path) is { } progress && progress.WasAttempted();

    /// <summary>Returns true for the undefined path.</summary>
    public bool WasLevelPassed(LevelPath path) =>
        path == LevelPath.Undefined || GetLevelProgress(path) is { } progress && progress.WasPassed();

    /// <summary>Returns true when chapter and level are both 0.</summary>
    public bool IsFiniteLevelUnlocked(int venueId, int chapterId, int levelId)
    {
        var path = new LevelPath(venueId, chapterId, levelId);
        // The second condition needs both numbers to be 0; chapter 2 with level 0 still goes
        // through the checks below.
        if (GetLevelProgress(path) is not null || chapterId == 0 && levelId == 0)
            return true;
        if (LTEventUtils.IsLevelUnlockedInAnyEvent(path))
            return true;
        // An active episode opens only its first level this way: chapter 1, level 1 passes, while
        // chapter 1, level 2 needs a progress record or one of the other checks.
        return VIPUtils.IsVIPLevel(Config.GetLevelById(path))
            || path is { chapterId: 1, levelId: 1 } && EpisodeLevelUtils.IsInActiveEpisode(path);
    }

    /// <summary>Returns true when any of its venues is unlocked.</summary>
    public bool IsNeighborhoodUnlocked(int neighborhoodId)
    {
        if (Config.GetNeighborhoodById(neighborhoodId) is not { } neighborhood)
            return false;
        // Check the first levels, as quick play may share a neighbourhood with the story.
        return Array.Exists(neighborhood.venueIds, venueId => IsFiniteLevelUnlocked(venueId, 1, 1))
            || neighborhoodId == InfiniteQuickPlayLevelSelector.GetNeighborhoodId()
            && InfiniteQuickPlayCache.Instance.IsUnlockedAndPopulated();
    }

    public int GetNumWinConditionsMet(int venueId, int chapterId, int levelId) =>
        GetNumWinConditionsMet(Config.GetLevelById(new LevelPath(venueId, chapterId, levelId)));

    /// <summary>Returns the number of stars won in the level.</summary>
    public int GetNumWinConditionsMet(Level? level)
    {
        if (level is null)
            return 0;
        // A VIP level counts as one star at most, whether it is won or its reward is already
        // claimed. Without a state it falls through to the checks below.
        if (VIPUtils.IsVIPLevel(level) && VIPUtils.GetLevelState(level.Selection) is { } state)
            return state.isWon || state.isRewardClaimed ? 1 : 0;
        // Infinite levels take their result from the quick play status, so the lookup of progress
        // by path is not used for them.
        if (level.type == Level.LevelType.infinite)
            return InfiniteQuickPlayCache.Instance.GetStatus().levelOverride.winState.numConditionsMet;
        // Events are asked only when there is no progress record. A record without any condition
        // met gives 0 and ends the search.
        return GetLevelProgress(level.Path)?.winConditionsMet.Length
            ?? LTEventUtils.GetWinConditionsMet(LTEventUtils.GetFirstActiveEventInstanceForLevel(level), level.Path);
    }

    /// <summary>
    /// Read from the progress record, so paying with star currency from the inventory does not
    /// lower it.
    /// </summary>
    public int GetStarEarnedCount(int venueId) => GetVenueProgress(venueId)?.totalStarsEarned ?? 0;

    /// <summary>Returns the number of unspent stars.</summary>
    public int GetStarBalanceForNeighborhoodId(int neighborhoodId) =>
        Config.GetNeighborhoodById(neighborhoodId) is { } neighborhood
            ? GetCurrencyBalance(neighborhood.starCurrencyId)
            : 0;

    /// <summary>
    /// Adds up the star lines of the inventory, so balances of 5 and 3 give 8, and a line that is
    /// negative for the moment lowers the total.
    /// </summary>
    public int GetTotalStarBalanceInAllNeighborhoods() =>
        Inventory.Where(line => line.HasNeighborhoodStarCurrency()).Sum(line => line.quantity);

    public int GetTotalStarsEarned() => Player?.VenueProgressMap.Values.Sum(venue => venue.totalStarsEarned) ?? 0;

    public CharacterData? GetCharacterData(int characterId) => Player?.Characters.GetValueOrDefault(characterId);

    /// <summary>Stores the furthest level of the story as the last one played.</summary>
    public void SaveHighestLevel()
    {
        var path = VenueProgressUtils.GetHighestStoryLevelUnlocked(1, 1, 1).Path;
        var saves = LocalSaveManager.Instance;
        // The three values together name one level, so they must be set from the same path. After
        // a level this runs only when a new chapter was reached.
        saves.SelectedVenue = path.venueId;
        saves.SelectedChapter = path.chapterId;
        saves.SelectedLevel = path.levelId;
    }

    /// <summary>Updates dependent managers after progress without playing, such as by cheats.</summary>
    public void RefreshProgressManagers()
    {
        // Covers fewer managers than ReloadManagers and does not end the quest cooldown first.
        TutorialManager.Instance.RefreshTutorials();
        QuestManager.Instance.RefreshQuests();
        LTEventUtils.RefreshEventInstances(true);
        VIPManager.Instance.RefreshVIPLevels(!VIPUtils.WasInVIPLevel(), null, true);
        DailyGoalsManager.Instance.RefreshDailyGoals();
    }

    /// <summary>Loads again what managers have cached about the player, even if it is recent.</summary>
    public void ReloadManagers()
    {
        // Must come before the refresh of the quests, which a running cooldown could otherwise
        // hold back.
        QuestManager.Instance.QuestRefreshCooldownTimer.End();
        QuestManager.Instance.RefreshQuests(canFailSilently: true);
        DailyGoalsManager.Instance.ReloadDailyGoals();
        LTEventUtils.RefreshEventInstances(force: true);
        // The clean flag is off when the player was in a VIP level.
        VIPManager.Instance.RefreshVIPLevels(clean: !VIPUtils.WasInVIPLevel(), forceRefresh: true);
        VaultEventManager.Instance.RefreshEvents(forceRefresh: true);
        MiniGamesManager.Instance.ReloadMinigames();
        GGWManager.Instance.ReloadGGWs();
        CollectionUtils.SilentlySyncCollectionsData(abideCooldownPeriod: false);
        GlobalStoreManager.Instance.RefreshGlobalStoreAllowingSilentFailures();
        VenueStoreManager.Instance.ReloadVenueStore();
        DashboardManager.Instance.GetDashboardData(null, force: true);
        // This manager and the two below may not exist, in which case they are skipped.
        BriskoDelightManager.InstanceOrNull?.GetBriskoDelightMilestoneState(null, forceUpdate: true);
        WeeklyDeliveryManager.InstanceOrNull?.ReloadDelivery();
        // Asks only when a referral state is already held. The callback ignores the result, as the
        // call serves just to update what the manager holds.
        if (InviterManager.InstanceOrNull is { } inviter && inviter.GetHasReferralState())
            inviter.GetReferralState(static _ => { }, forceUpdate: true);
    }
}
