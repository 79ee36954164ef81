namespace Marrowick.Game;

/// <remarks>Numbers shown in the outro.</remarks>
public sealed partial class LevelOutroController
{
    /// <summary>Rewards that the outro shows elsewhere or not at all.</summary>
    private static readonly AwardableItemType[] s_ExcludedAwardTypes =
        [AwardableItemType.Boost, AwardableItemType.Energy, AwardableItemType.FeatureUnlock];

    private static readonly StaticConfig.CurrencyType[] s_ExcludedCurrencyTypes =
    [
        StaticConfig.CurrencyType.kCoins, StaticConfig.CurrencyType.kGold,
        StaticConfig.CurrencyType.kNeighborhood1Star, StaticConfig.CurrencyType.kNeighborhood2Star,
        StaticConfig.CurrencyType.kNeighborhood3Star,
        StaticConfig.CurrencyType.kNIP1ProjectPoint, StaticConfig.CurrencyType.kNIP2ProjectPoint,
        StaticConfig.CurrencyType.kNIP1Star, StaticConfig.CurrencyType.kNIP2Star,
    ];

    public enum OutroPimsyState
    {
        None = 0,
        WaitForResults = 1,
        Shrugs = 2,
        Got1Star = 3,
        Got2Stars = 4,
        GotAllStars = 5,
        WaitForRewards = 6,
        Idle = 7,
    }

    public LevelFinishRewardsController RewardsController => LevelFinishRewardsController.Instance;

    public bool CanRetryLevel { get; private set; }

    /// <summary>True when the player has chosen to replay the level. Reset when the replay starts.</summary>
    public bool WillRetryLevel { get; set; }

    /// <summary>
    /// Level that the player can go on to at once. Undefined when a lesson awaits in town, or energy lacks.
    /// </summary>
    public LevelPath NextLevel { get; set; }

    /// <summary>Whether something can be built in town for the story, which then comes before the next level.</summary>
    public bool CanBuild { get; private set; }

    /// <summary>
    /// Whether the way leads on with the story: to what can be built, and from the store to the next level.
    /// </summary>
    public bool FollowsStory { get; set; } = true;

    /// <summary>True when the player has chosen to build. What the story builds next then opens in town.</summary>
    public bool WillBuild { get; set; }

    /// <summary>True when the player has chosen to play the next level. Reset like <see cref="WillRetryLevel"/>.</summary>
    public bool WillPlayNextLevel { get; set; }

    /// <summary>
    /// Whether the level starts without showing its window: only the one just played, with no other screen in between.
    /// </summary>
    public bool WillStartAtOnce => WillRetryLevel && !HasLeftResult;

    /// <summary>Whether the venue's store has something new. Never after a shift of an event, which leads back there.</summary>
    public bool HasNewUpgrades =>
        LTEventUtils.GetLastLevelEventInstance() is null
        && VenueStoreManager.Instance.IsWorthVisiting(CurrentWinConditionsMet > PrevWinConditionsMet);

    /// <summary>Whether the venue's store opened after the last shift.</summary>
    public bool HasLeftResult { get; set; }

    /// <summary>True when the player has chosen the town, in which no level then opens by itself.</summary>
    public bool WillStayInTown { get; set; }

    /// <summary>True when the player has closed the result instead of choosing where to go.</summary>
    public bool HasClosedResult { get; set; }

    /// <summary>True when the player has chosen the store, even if a guest's new level has then taken the coins.</summary>
    public bool WillVisitStore { get; set; }

    /// <summary>Guests whose new loyalty cards the store sells, or the only one that the player has chosen.</summary>
    internal int[] GuestsWithNewCard { get; set; } = [];

    /// <summary>True when the player goes to the town without a look at new upgrades.</summary>
    public bool WillSkipStore { get; set; }

    /// <summary>Whether a level follows without a stay in town.</summary>
    public bool WillPlayOn => WillRetryLevel || WillPlayNextLevel;

    public bool AchievedNewHighScore { get; private set; }

    /// <summary>Whether the shift has brought a place with a better prize in its event.</summary>
    public bool HasReachedBetterPrize => FindPrizeTier(EventRow?.rank) < (FindPrizeTier(m_EventPlaceBefore) ?? int.MaxValue);

    /// <summary>
    /// Whether the event's leaderboard follows a won shift: in the supper club after each new best result, so that every table
    /// ends in the same way, and in other events when the place has a better prize.
    /// </summary>
    public bool IsLeaderboardDue =>
        AchievedNewHighScore && CurrentWinConditionsMet > 0
        && (LTEventUtils.GetLastLevelEventInstance() is LTEventInstanceVVE || HasReachedBetterPrize);

    /// <summary>Name of whoever had the record in an event's level that this shift has beaten, if any.</summary>
    public string? BeatenChampion =>
        LevelRows is { Length: > 1 } rows && Array.Find(rows, static row => row.IsPlayerRow()) is { } own
        && rows.Where(static row => !row.IsPlayerRow()).MaxBy(static row => row.score) is { } best
        && best.score < own.score && best.IsAheadOf(PrevWinPointsEarned)
            ? best.player?.displayName
            : null;

    /// <summary>
    /// Whether the player collects a prize for this level on the event's own screen. Only events with several restaurants
    /// give prizes there; the others pay them with the shift.
    /// </summary>
    public bool HasPrizeInEvent =>
        SelectedLevel is { } level
        && LTEventUtils.GetLastLevelEventInstance() is LTEventInstanceVVE instance
        && FindNewPrizes(instance, level).Any();

    /// <summary>Coins that an event has paid with this shift for new goals, beside those of the guests.</summary>
    public int PrizeCoins =>
        SelectedLevel is { } level
        && LTEventUtils.GetLastLevelEventInstance() is { } instance and not LTEventInstanceVVE
            ? FindNewPrizes(instance, level).SelectMany(static reward => reward.GetItemQuantities())
                .Where(static item =>
                    item is { type: AwardableItemType.Currency, refId: (int)StaticConfig.CurrencyType.kCoins })
                .Sum(static item => item.quantity)
            : 0;

    /// <summary>Returns the picture that an event has for a prize of this shift, such as a suit without its owner.</summary>
    public AssetInfo? FindPrizePicture(ItemQuantity item) =>
        SelectedLevel is { } level && LTEventUtils.GetLastLevelEventInstance() is { } instance
            ? FindNewPrizes(instance, level)
                .FirstOrDefault(prize => prize.GetItemQuantities() is [var only]
                    && (only.type, only.refId) == (item.type, item.refId))
                ?.GetIcon()
            : null;

    /// <summary>Id of the money that an event or the fish van pays for points; 0 elsewhere.</summary>
    public int PointCurrencyId => CookingUtils.IsInCookingLevel() ? (int)StaticConfig.CurrencyType.TruckBucks
        : WinCondition is { conditionType: Level.WinConditionType.ProjectPoints }
            ? LTEventUtils.GetLastLevelEventInstance()?.ltEvent?.currencyId ?? 0
        : 0;

    /// <summary>What bonuses of the event have added to the points of this shift.</summary>
    public int PointBonus =>
        PointCurrencyId > 0 ? GetReward((StaticConfig.CurrencyType)PointCurrencyId) - BaseWinPointsEarned : 0;

    public bool RewardCurrencyIncreased { get; private set; }

    /// <summary>Null in a level without goals.</summary>
    public WinConditionComponent? WinCondition =>
        WinConditionUtils.HasWinConditionsForLevel(SelectedLevel) && m_Game.hasWinCondition
            ? m_Game.winCondition
            : null;

    public LevelStatsComponent? LevelStats => LevelStatsUtils.LevelStatsEntity?.levelStats;

    /// <summary>Goals met in earlier attempts at this level.</summary>
    public int PrevWinConditionsMet { get; private set; }

    /// <summary>Goals met in this attempt. Still available after the level's entities are destroyed.</summary>
    public int CurrentWinConditionsMet =>
        LevelStats is { } stats && WinCondition is { } goals
            ? field = WinConditionTracker.GetCurrentWinConditionsMet(stats, goals)
            : field;

    public int MaxWinConditionsToMeet => WinCondition?.winConditionsForStar.Length ?? 0;

    /// <summary>Negative when an earlier attempt was better.</summary>
    public int WinConditionsMetThisLevel => CurrentWinConditionsMet - PrevWinConditionsMet;

    public int CurrentStarsEarned =>
        LevelStats is { } stats && WinCondition is { } goals
            ? WinConditionTracker.GetCurrentStarsEarned(stats, goals)
            : 0;

    /// <summary>Counts new stars only. Always 0 in quick play, which earns biscuits instead.</summary>
    public int StarsEarnedThisLevel => SelectedLevel is { type: Level.LevelType.infinite }
        ? 0
        : Math.Max(CurrentStarsEarned - PrevWinConditionsMet, 0);

    public int StarBalance =>
        PlayerDataController.Instance.GetStarBalanceForNeighborhoodId(
            NeighborhoodStarController.Instance.SelectedNeighborhoodId);

    public int BaseWinPointsEarned => (LevelStats, WinCondition) switch
    {
        ({ } stats, { } goals) => WinConditionTracker.GetPointsForWinCondition(stats, goals),
        var (stats, _) => stats?.truckBucksCollected ?? 0,
    };

    public int PrevBaseWinPointsEarned =>
        LevelConfigController.Instance.CurrentInitResponse?.PreviousHighBaseScore ?? 0;

    public int PrevWinPointsEarned => LevelConfigController.Instance.CurrentInitResponse?.PreviousHighScore ?? 0;

    /// <summary>Target of the next star, or of the last star when all are earned.</summary>
    public int WinPointsTarget =>
        WinCondition is { winConditionsForStar: [.., var last] } ? GetNextAttainableWinCondition(last)!.target : 0;

    public string WinPointsAndTarget =>
        CookingUtils.IsInCookingLevel()
            ? StringUtils.FormatNumber(BaseWinPointsEarned)
            : StringUtils.FormatNumbers($"{BaseWinPointsEarned}/{WinPointsTarget}");

    public int CoinsEarnedThisLevel => GetEarned(StaticConfig.CurrencyType.kCoins, LevelStats?.coinsCollected);

    public int GemsEarnedThisLevel => GetEarned(StaticConfig.CurrencyType.kGold, LevelStats?.gemsCollected);

    public int TruckBucksEarnedThisLevel => GetReward(StaticConfig.CurrencyType.TruckBucks);

    /// <summary>Energy for new stars, of the kind that the level costs.</summary>
    public int EnergyEarnedThisLevel => LevelConfigController.Instance.CurrentFinishResponse?.rewards
        .Where(static item => item.type == AwardableItemType.Energy && item.refId == (int)DetermineLevelEnergyType())
        .Sum(static item => item.quantity) ?? 0;

    /// <summary>Returns the animation of the heroine in the outro scene.</summary>
    public static string GetCinematicPimsyAnimNameForPimsyState(OutroPimsyState state) => state switch
    {
        OutroPimsyState.WaitForResults or OutroPimsyState.WaitForRewards => "IdleWatchResults",
        OutroPimsyState.Shrugs => "ShoulderShrug",
        OutroPimsyState.Got1Star => "ThumbsUp",
        OutroPimsyState.Got2Stars => "FistPump",
        OutroPimsyState.GotAllStars => "ExcitedJump",
        _ => "Idle1",
    };

    public static string GetVenuePimsyAnimNameForPimsyState(bool didQuitLevel, OutroPimsyState state) =>
        didQuitLevel ? "ShoulderShrug" : state == OutroPimsyState.GotAllStars ? "ExcitedJump" : "EmoteOutro";

    public static EnergyType DetermineLevelEnergyType() => LevelConfigController.Instance.CurrentStartResponse switch
    {
        null => EnergyType.Undefined,
        { Request: LevelStartRequest { LTEventInstance: { } running } }
            when !LTEventUtils.IsEventInstanceOfType(LTEventType.vve, running) => EnergyType.NIPEvent,
        _ => EnergyType.Standard,
    };

    public OutroPimsyState GetPimsyStateForWinConditionsMet()
    {
        var (before, now, all) = CookingUtils.IsInCookingLevel()
            ? (0, Math.Sign(BaseWinPointsEarned), 1)
            : (PrevWinConditionsMet, CurrentWinConditionsMet, MaxWinConditionsToMeet);
        if (before >= all || now == all)
            return OutroPimsyState.GotAllStars;
        return (now - before) switch
        {
            <= 0 => OutroPimsyState.Shrugs,
            1 => OutroPimsyState.Got1Star,
            _ => OutroPimsyState.Got2Stars,
        };
    }

    public Level.WinCondition? GetNextAttainableWinCondition(Level.WinCondition? defaultWinCondition)
    {
        var next = Math.Max(PrevWinConditionsMet, CurrentWinConditionsMet) + 1;
        return WinCondition?.winConditionsForStar.FirstOrDefault(goal => goal.winId == next) ?? defaultWinCondition;
    }

    public bool GetAreThereAnyRewards() =>
        LevelStats is { coinsCollected: > 0 } or { gemsCollected: > 0 } or { truckBucksCollected: > 0 }
        || WinConditionsMetThisLevel > 0 || GetAreThereAnyCharacterHearts() || RewardsController.HasRewards();

    /// <summary>Hearts set by a tutorial replace those collected.</summary>
    public bool GetAreThereAnyCharacterHearts() =>
        TutorialManager.Instance is { InTutorialMode: true, LevelFinishStatsSession: { HasSession: true, HasHearts: true } }
        || LevelStats is { heartsCollectedPerCustomer.Count: > 0 };

    /// <summary>Returns the amount that guests have yet to pay, including bonuses.</summary>
    public int GetPendingEarningsCount() => m_Game.GetGroup(GameMatcher.CustomerPendingEarnings).GetEntities()
        .Sum(entity => CustomerLootUtils.GetTotalCoins(entity, m_Game, entity.customerPendingEarnings.lootQuantity));

    private void HideUsualRewards() =>
        (RewardsController.ExcludedTypes, RewardsController.ExcludedCurrencyTypes) =
            (s_ExcludedAwardTypes, s_ExcludedCurrencyTypes);

    /// <summary>Returns the prizes of an event for goals that were met for the first time.</summary>
    private IEnumerable<RewardForClient> FindNewPrizes(LTEventInstance instance, Level level) =>
        (instance.GetStateForLevel(level.Path)?.firstCompletionRewardsByStar ?? [])
            .Take(CurrentWinConditionsMet).Skip(PrevWinConditionsMet).OfType<RewardForClient>();

    private int GetBonus(StaticConfig.CurrencyType type) =>
        LevelStats?.bonusCurrencyCollected.GetValueOrDefault((int)type) ?? 0;

    /// <summary>The server's answer also has what new goals have paid. It is empty when a lost answer is repeated.</summary>
    private int GetEarned(StaticConfig.CurrencyType type, int? collected) =>
        Math.Max((collected ?? 0) + GetBonus(type), GetReward(type));

    private static int GetReward(StaticConfig.CurrencyType type) =>
        LevelConfigController.Instance.CurrentFinishResponse?.rewards
            .Where(item => item.type == AwardableItemType.Currency && item.refId == (int)type)
            .Sum(static item => item.quantity) ?? 0;

    /// <summary>
    /// Offers a replay when the attempt brought no new star although one was left, or no new record in an event, and
    /// the player can afford it.
    /// </summary>
    private void UpdateCanRetryLevel()
    {
        WillRetryLevel = false;
        CanRetryLevel = StaticConfigController.Instance.GetConstants() is { replayOnLevelFailEnabled: true } constants
            && !VIPUtils.IsInVIPLevel() && !CookingUtils.IsInCookingLevel()
            && !EpisodeLevelUtils.IsEpisodeLevel(SelectedLevel)
            && (PrevWinConditionsMet < MaxWinConditionsToMeet && WinConditionsMetThisLevel < 1 || HasMissedRecord)
            && (constants.replayOutOfEnergy || CanPayForLevel());
    }

    private void FindNextLevel()
    {
        (NextLevel, CanBuild) = (default, false);
        if (CanRetryLevel || CurrentWinConditionsMet == 0 || !CanPayForLevel()
            || SelectedLevel is not { } level || !IsInOrder(level)
            || !FeatureUnlockManager.Instance.GetIsFeatureUnlocked(FeatureUnlockType.VenueStore)
            || TutorialManager.Instance.GetIsThereAnyPossibleActivity(new(TutorialTriggerType.EnterMap, "")))
            return;
        LevelPath[] following =
            [new(level.venueId, level.chapterId, level.id + 1), new(level.venueId, level.chapterId + 1, 1)];
        var next = following.FirstOrDefault(
            static path => StaticConfigController.Instance.GetLevelById(path) is { } found && IsInOrder(found));
        if (next.IsDefined && LevelSelectionController.IsFiniteLevelUnlocked(next))
            (NextLevel, CanBuild) = (next, FollowsStory && level.type == Level.LevelType.story
                && (QuestUtils.IsNewBuildingDue() || QuestUtils.FindQuestToBuild().IsValid));
    }

    /// <summary>Returns whether the level belongs to the story, or to a restaurant that was bought.</summary>
    private static bool IsInOrder(Level level) => level.type == Level.LevelType.story
        || StaticConfigController.Instance.GetVenueById(level.venueId) is { isRestaurantRow: true };

    private bool HasMissedRecord =>
        LTEventUtils.IsValidEvent(NeighborhoodStarController.Instance.SelectedProjectPointId)
        && WinCondition is { conditionType: Level.WinConditionType.ProjectPoints }
        && BaseWinPointsEarned <= PrevBaseWinPointsEarned;

    private static bool CanPayForLevel() =>
        TotemBoostManager.Instance.GetIsTotemBoostActive(TotemBoostType.FreePlay)
        || PlayerDataController.Instance.GetEnergyAmount(DetermineLevelEnergyType(), updatePredictedBalance: true)
            >= LevelEnergyUtils.GetEnergyCostForLevel(SelectedLevel);

    private void UpdateRewardCurrencyText()
    {
        var texts = TextSetterController.Instance;
        var balance = LTEventUtils.GetLastLevelEventInstance() is { } instance
            ? PlayerDataController.Instance.GetCurrencyBalance(LTEventUtils.GetEventStarCurrencyId(instance))
            : StarBalance;
        RewardCurrencyIncreased = StarsEarnedThisLevel > 0;
        texts.ReplaceText(TextSetterId.LevelPreviousRewardCurrency, StringUtils.FormatNumber(balance - StarsEarnedThisLevel));
        texts.ReplaceText(TextSetterId.LevelCurrentRewardCurrency, StringUtils.FormatNumber(balance));
    }
}
