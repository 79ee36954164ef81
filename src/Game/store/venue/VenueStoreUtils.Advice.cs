/*
 * Chooses the level that the store's recommendations aim at, the number of stars to aim for and
 * the host's words when there is no offer. GetRecommendationDetails sets fallback results first,
 * then branches on the screen the store was opened from: FindNextTarget looks for what to play
 * after a level, FindTargetInChapter for what to play in an open chapter. The texts come from
 * GetLocalizedHeroSlotString, which prefers an event's points or the level's goal to a general
 * phrase, and a venue's own wording if there is one. The methods keep no state.
 */
namespace Marrowick.Game;

public static partial class VenueStoreUtils
{
    private const string HeroSlot = "VenueStore:HeroSlot:";

    /// <summary>Screen from which the store is opened.</summary>
    public enum FromScene
    {
        kLevelSelect = 0,
        kLevelIntro = 1,
        kLevelOutro = 2,
        kUnknown = 3,
        kDeepLink = 4,
        kLevelIntroVIP = 5,
        kLevelIntroEpisode = 6,
        kLevelIntroCooking = 7,
    }

    /// <summary>Topic of the store's host when there is no offer.</summary>
    public enum HeroSlotSpeechBubbleContext
    {
        kVIP = 0,
        kEarnStarsNextLevel = 1,
        kEarnStarsCurrentLevel = 2,
        kEarnedMaxStarsCurrentLevel = 3,
        kNoRecommendations = 4,
    }

    /// <summary>Determines the level that the recommendations are for, and the host's comment.</summary>
    /// <param name="newStarEarned">Whether the player has just earned a new star.</param>
    public static void GetRecommendationDetails(
        FromScene fromScene, bool newStarEarned, out LevelInfo targetLevelInfo, out int targetStarCount,
        out string localizedHeroSlotNoOfferString)
    {
        var selection = LevelSelectionController.Instance;
        // In a list of levels none is selected yet.
        (targetLevelInfo, targetStarCount, localizedHeroSlotNoOfferString) = (
            selection.SelectedChapter is { } open ? new LevelInfo(open.venueId, open.id, 1) : new LevelInfo(1, 1, 1),
            0, "");
        // Without a complete selection the fallback stands: level 1 of the open chapter, or of
        // chapter 1 in venue 1, with 0 stars and no text.
        if (selection is not { SelectedVenue: { } venue, SelectedChapter: { } chapter, SelectedLevel: { } level })
            return;
        (targetLevelInfo, targetStarCount) =
            (new LevelInfo(venue.id, chapter.id, level.id, selection.SelectedLevelType), 1);
        var (met, all) = (MetIn(level), level.winConditions.Length);
        switch (fromScene)
        {
            case FromScene.kLevelIntro:
            case FromScene.kLevelIntroEpisode:
                // The next star, capped at what the level has: 1 of 3 met gives 2, 3 of 3 stays at
                // 3.
                targetStarCount = Math.Min(met + 1, all);
                localizedHeroSlotNoOfferString = GetLocalizedHeroSlotString(
                    level,
                    met >= all
                        ? HeroSlotSpeechBubbleContext.kEarnedMaxStarsCurrentLevel
                        : HeroSlotSpeechBubbleContext.kEarnStarsCurrentLevel);
                break;
            // Moves on to another level only if this one is complete or a star has just been
            // earned. Otherwise, or if FindNextTarget finds nothing, the played level stays the
            // target: 1 of 3 met and no new star gives 2 stars here.
            case FromScene.kLevelOutro:
                (targetLevelInfo, targetStarCount) =
                    (met >= all || newStarEarned ? FindNextTarget(level) : null)
                    ?? (targetLevelInfo, Math.Min(met + 1, all));
                // The greeting for a new chapter needs its first story level with nothing met yet.
                // Other texts describe the target chosen above, which may differ from the played
                // level, hence the lookup by targetLevelInfo.
                localizedHeroSlotNoOfferString = level is { id: 1, chapterId: > 1, type: Level.LevelType.story } && met == 0
                    ? StringManager.Instance.GetString(HeroSlot + "NewChapter")
                    : GetLocalizedHeroSlotString(
                        StaticConfigController.Instance.GetLevelById(targetLevelInfo) ?? level,
                        HeroSlotSpeechBubbleContext.kEarnStarsNextLevel);
                break;
            // The star count stays at the 1 set before the switch; the selected level supplies
            // only the venue for the text.
            case FromScene.kLevelIntroVIP:
                targetLevelInfo = new LevelInfo(VIPUtils.GetCurrentLevel());
                localizedHeroSlotNoOfferString = GetLocalizedHeroSlotString(level, HeroSlotSpeechBubbleContext.kVIP);
                break;
            case FromScene.kLevelSelect:
            case FromScene.kDeepLink:
                (targetLevelInfo, targetStarCount, localizedHeroSlotNoOfferString) =
                    FindTargetInChapter(venue, chapter, targetLevelInfo);
                break;
            default:
                DebugUtils.LogError(
                    "VenueStoreManager.GetVenueStoreObject() should not be called with FromScene set to kUnknown",
                    maxRepetitions: 1);
                break;
        }
    }

    public static string GetLocalizedHeroSlotString(Level? level, HeroSlotSpeechBubbleContext context)
    {
        if (context != HeroSlotSpeechBubbleContext.kNoRecommendations && VIPUtils.IsVIPLevel(level))
            context = HeroSlotSpeechBubbleContext.kVIP;
        // Checked before the goals below, since this text needs the currency's name as an
        // argument; it is returned without looking for a venue's own version.
        if (context is HeroSlotSpeechBubbleContext.kEarnStarsNextLevel or HeroSlotSpeechBubbleContext.kEarnStarsCurrentLevel
            && FindEventWithPoints(level) is { } run)
            return StringManager.Instance.GetString(
                HeroSlot + "GoalPoints", [NIPProjectPointUtils.GetEventCurrencyName(run.eventId)]);
        // The arm with the goal must stay ahead of the two general ones, which serve as its
        // fallback when GoalOf returns null. A missing level counts as venue 0, for which no own
        // version is looked up.
        return GetCustomizedOrDefaultLocalizedStringForVenue(level?.venueId ?? 0, context switch
        {
            HeroSlotSpeechBubbleContext.kVIP => HeroSlot + "NoOfferCurrentLevelRecommendationVIP",
            HeroSlotSpeechBubbleContext.kEarnStarsNextLevel or HeroSlotSpeechBubbleContext.kEarnStarsCurrentLevel
                when GoalOf(level) is { } goal => HeroSlot + goal,
            HeroSlotSpeechBubbleContext.kEarnStarsNextLevel => HeroSlot + "NoOfferNextLevelRecommendation",
            HeroSlotSpeechBubbleContext.kEarnStarsCurrentLevel => HeroSlot + "NoOfferCurrentLevelRecommendation",
            HeroSlotSpeechBubbleContext.kEarnedMaxStarsCurrentLevel => HeroSlot + "NoOfferMaxStarsRecommendation",
            _ => "VenueStore:UpgradesBrowser:NoRecommendedUpgrades",
        });
    }

    /// <summary>Returns the venue's own version of a text, if it has one.</summary>
    public static string GetCustomizedOrDefaultLocalizedStringForVenue(int venueId, string defaultStringKey)
    {
        // For venue 3 and a key ending in GoalCoins this gives the key ending in GoalCoins_V3; the
        // plain key is used if that text does not exist.
        var own = $"{defaultStringKey}_V{venueId}";
        var texts = StringManager.Instance;
        return texts.GetString(venueId > 0 && texts.HasString(own) ? own : defaultStringKey);
    }

    /// <summary>
    /// Returns the first level of the next chapter after the last level of a chapter, if the player has just opened it.
    /// </summary>
    internal static Level? FindNextChapterStart(Level? level, bool newStarEarned)
    {
        if (!newStarEarned || level is not { type: Level.LevelType.story, chapter: { } chapter }
            || LevelSelectionController.Instance.SelectedLevelType != Level.LevelType.story
            || level.id < chapter.GetStoryOrEpisodeLevelCount())
            return null;
        // A star in the last level of chapter 2 leads to chapter 3, level 1. That level must be
        // unlocked and have no condition met, so a player who returns to the old chapter after
        // earning a star in the next one gets null.
        var next = new LevelPath(level.venueId, level.chapterId + 1, 1);
        return StaticConfigController.Instance.GetLevelById(next) is { type: Level.LevelType.story } first
            && LevelSelectionController.IsFiniteLevelUnlocked(next)
            && MetIn(first) == 0
                ? first
                : null;
    }

    /// <summary>Returns the ending of the text that names the level's goal; null if there is none.</summary>
    private static string? GoalOf(Level? level) => level?.winConditions.FirstOrDefault()?.type switch
    {
        Level.WinConditionType.Coins => "GoalCoins",
        Level.WinConditionType.Hearts => "GoalHearts",
        Level.WinConditionType.Customers => "GoalCustomers",
        _ => null,
    };

    /// <summary>Returns the event whose points the level's goal asks for.</summary>
    private static LTEventInstance? FindEventWithPoints(Level? level) =>
        level?.winConditions is [{ type: Level.WinConditionType.ProjectPoints }, ..]
            ? LTEventUtils.GetFirstActiveEventInstanceForLevel(level)
            : null;

    /// <summary>
    /// The number of conditions met serves as the number of stars, so one more than this is the
    /// next star to earn.
    /// </summary>
    private static int MetIn(Level level) => Player.GetNumWinConditionsMet(level);

    /// <summary>
    /// Tries, in this order, the running infinite game, the next VIP level, the next level of the
    /// chapter, another level of the same chapter and an event level; null lets the caller keep the
    /// played level.
    /// </summary>
    private static (LevelInfo, int)? FindNextTarget(Level level)
    {
        if (LevelSelectionController.Instance.SelectedLevelType == Level.LevelType.infinite)
        {
            var run = InfiniteQuickPlayCache.Instance.GetStatus().levelOverride;
            var (met, all) = (run.winState.numConditionsMet, run.WinConditions.Length);
            return (new LevelInfo(run.currentLevelSelection), met < all ? met + 1 : met);
        }
        if (VIPUtils.IsInVIPLevel())
            return (new LevelInfo(VIPUtils.GetNextLevel()), 1);
        var next = level.chapter!.GetStoryOrEpisodeLevelCount() > level.id
            ? level.chapter.GetLevelWithId(level.id + 1)
            : null;
        // The comparison is also false when next is null. A following level of another type, or
        // with all its conditions met, is passed over.
        if (next?.type == level.type && MetIn(next) < next.winConditions.Length)
            return At(next);
        // A level found in another venue or chapter is ignored, so this step stays in the chapter
        // just played.
        if (VenueProgressUtils.FindLevelToEarnStars() is { } other
            && (other.venueId, other.chapterId) == (level.venueId, level.chapterId)
            && StaticConfigController.Instance.GetLevelById(other) is { } found)
            return At(found);
        return LTEventUtils.GetNIPLevelWithLowestStarToEarn(level.chapter.Path) is { } eventLevel
            ? (eventLevel, 1)
            : null;

        static (LevelInfo, int) At(Level target) => (new LevelInfo(target.Selection), MetIn(target) + 1);
    }

    private static (LevelInfo, int, string) FindTargetInChapter(Venue venue, Chapter chapter, LevelInfo selected)
    {
        var config = StaticConfigController.Instance;
        var candidate = selected.type == Level.LevelType.infinite
            ? selected
            : VenueProgressUtils.GetStoryOrNIPLevelWithLowestStarToEarn(venue, chapter);
        if (candidate is not null && config.GetLevelById(candidate) is { } open)
            return (
                candidate, MetIn(open) + 1,
                GetLocalizedHeroSlotString(open, HeroSlotSpeechBubbleContext.kEarnStarsCurrentLevel));
        var highest = VenueProgressUtils.GetHighestUnlockedLevelInChapter(
            chapter, venue.isRestaurantRow ? null : VenueProgressUtils.StoryLevelsOnlyFilter);
        // With no candidate the target is the highest unlocked level with all its stars; if there
        // is none either, it is the selected level with 1 star, and the text is the one for venue
        // 0.
        return (
            highest is null ? selected : new LevelInfo(highest.Selection), highest?.winConditions.Length ?? 1,
            GetLocalizedHeroSlotString(highest, HeroSlotSpeechBubbleContext.kEarnedMaxStarsCurrentLevel));
    }
}
