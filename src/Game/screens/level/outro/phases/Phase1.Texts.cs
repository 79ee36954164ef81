using Marrowick.Engine;

namespace Marrowick.Game;

public sealed partial class Phase1
{
    private const string kEarnToNextStarLocId = "Outro:EarnToNextStar";
    private const string kEarnToNextStarIconLocId = "Outro:EarnToNextStarIcon";
    private const string kEarnToNextGoalLocId = "Outro:EarnToNextGoal";
    private const string kEarnToWinLocId = "Outro:EarnToWin";
    private const string kNewRecordLocId = "Outro:NewRecord";
    private const string kBestLocId = "Outro:Best";
    private const string kPlaceLocId = "Outro:Place";
    private const string kNextPlaceLocId = "Outro:NextPlace";
    private const string kPlaceAfterLevelsLocId = "Outro:PlaceAfterLevels";
    private const string kPlaceAfterSuppersLocId = "Outro:PlaceAfterSuppers";
    private const string kMissingForPrizeLocId = "Outro:MissingForPrize";
    private const string kBetterPrizeLocId = "Outro:BetterPrize";
    private const string kBestPrizeLocId = "Outro:BestPrize";
    private const string kBeatenChampionLocId = "Outro:BeatenChampion";
    private const string kTruckResultsLocId = "Outro:TruckResults:Generic";
    private const float EarnPeak = 0.9f, EarnRest = 0.7f, StatusPeak = 1.25f, LinePeak = 1.1f;

    [Authored] internal SceneObject m_EarnNode;
    [Authored] internal Label m_EarnCountLabel;

    /// <summary>Says that the earnings contain a bonus.</summary>
    [Authored] internal Label m_BonusLabel;
    [Authored] internal float m_EarnLabelShowAfterPimsyDelay = 1, m_EarnLabelDelayShowTime = 1;
    [Authored] internal float m_EarnLabelDelayAfterTap = 1;
    [Authored] internal float m_EarnLabelShowScaleUpTime = 1, m_EarnLabelShowScaleDownTime = 1;
    [Authored] internal float m_EarnLabelHideScaleUpTime = 1, m_EarnLabelHideScaleDownTime = 1;

    [Authored] internal SceneObject[] m_StatusLabelNodes = [];

    /// <summary>Headlines with their background, only one of which is shown. The last is for cooking levels.</summary>
    [Authored] internal SceneObject m_AwesomeLabel, m_NiceTryLabel, m_TruckResults;

    /// <summary>Text of the first headline, which depends on the number of stars.</summary>
    [Authored] internal Label m_PraiseLabel;

    /// <summary>Result text of cooking levels, which have their own currency and a text per chapter.</summary>
    [Authored] internal Label m_TruckResultsLabel;

    [Authored] internal Sprite m_TruckBucksIcon;

    [Authored] internal float m_StatusLabelDelayAfterStarShow = 1, m_StatusLabelDelayAfterTap = 1;
    [Authored] internal float m_StatusLabelShowScaleUpTime = 1, m_StatusLabelShowScaleDownTime = 1;
    [Authored] internal float m_StatusLabelHideScaleUpTime = 1, m_StatusLabelHideScaleDownTime = 1;

    [Authored] internal SceneObject m_EarnToNextStarNode;
    [Authored] internal Label m_EarnToNextStarLabel;

    /// <summary>Praise in the same place, for a shift without further news.</summary>
    [Authored] internal SceneObject m_AllGoalsNode;
    [Authored] internal float m_EarnToNextStarLabelDelayAfterStarShow = 1, m_EarnToNextStarLabelDelayAfterTap = 1;
    [Authored] internal float m_EarnToNextStarLabelShowScaleUpTime = 1, m_EarnToNextStarLabelShowScaleDownTime = 1;
    [Authored] internal float m_EarnToNextStarLabelHideScaleUpTime = 1, m_EarnToNextStarLabelHideScaleDownTime = 1;

    [Authored] internal SceneObject m_HighScoreNode;
    [Authored] internal Label m_LeaderboardHighScoreLabel;
    [Authored] internal float m_HighScoreDelayAfterStarShow = 1, m_HighScoreDelayAfterTap = 1;
    [Authored] internal float m_HighScoreShowScaleUpTime = 1, m_HighScoreShowScaleDownTime = 1;
    [Authored] internal float m_HighScoreHideScaleUpTime = 1, m_HighScoreHideScaleDownTime = 1;

    private void ShowEarnedText(bool skip)
    {
        m_EarnCountLabel.Text = Outro.WinPointsAndTarget;
        ShowBonus();
        var icon = CookingUtils.IsInCookingLevel() ? m_EarnNode.FindBelow<Image>(withInactive: true) : null;
        if (icon != null)
            icon.Sprite = m_TruckBucksIcon;
        var delay = m_EarnLabelShowAfterPimsyDelay + m_EarnLabelDelayShowTime;
        new OutroPop(delay, m_EarnLabelShowScaleUpTime, m_EarnLabelShowScaleDownTime, EarnPeak, EarnRest)
            .Show(m_EarnNode, skip, OutroSounds.Swish);
    }

    /// <summary>Says what boosts, or a guest's clothes in an event, have added to the earnings.</summary>
    private void ShowBonus()
    {
        var boosts = WinConditionLootBonus.Instance;
        var fromClothes = Outro.LevelStats?.nipProjectPointsCollected ?? 0;
        m_BonusLabel.SceneObject.IsActive = Outro.BaseWinPointsEarned > 0 && (boosts.HasBonus || fromClothes > 0);
        if (fromClothes > 0)
            m_BonusLabel.Localize("Outro:WithSuit");
        else
            m_BonusLabel.Localize("Outro:WithBonus", [boosts.FormatBonusPercent()]);
    }

    /// <summary>Shows praise for a new star, and when all stars are earned again.</summary>
    private void ShowStatusText(bool skip)
    {
        var met = Outro.CurrentWinConditionsMet;
        var hasAll = met == Outro.MaxWinConditionsToMeet;
        var isAwesome = met > 0 && (met > Outro.PrevWinConditionsMet || hasAll);
        var isCooking = CookingUtils.IsInCookingLevel();
        m_PraiseLabel.Localize(hasAll && met > 1 ? "Outro:Perfect" : "Outro:WellDone");
        GameObjectUtils.LazySetActive(m_AwesomeLabel, !isCooking && isAwesome);
        GameObjectUtils.LazySetActive(m_NiceTryLabel, !isCooking && !isAwesome);
        GameObjectUtils.LazySetActive(m_TruckResults, isCooking && Outro.BaseWinPointsEarned >= 1);
        if (isCooking)
            m_TruckResultsLabel.Localize(GetTruckSpecificStringKey());
        else if (!isAwesome)
            AudioManager.Instance.PlaySound(OutroSounds.Swish);
        var pop = new OutroPop(
            m_StatusLabelDelayAfterStarShow, m_StatusLabelShowScaleUpTime, m_StatusLabelShowScaleDownTime, StatusPeak);
        foreach (var (i, node) in m_StatusLabelNodes.Index())
            pop.Show(node, skip, hasAll && i == 0 ? OutroSounds.AllStars : "");
    }

    /// <summary>Returns the chapter's text, or that of the first chapter if it has none.</summary>
    private static string GetTruckSpecificStringKey()
    {
        var selection = LevelSelectionController.Instance;
        return KeyOf(selection.SelectedChapter) ?? KeyOf(selection.SelectedVenue?.GetChapterWithId(1))
            ?? kTruckResultsLocId;

        static string? KeyOf(Chapter? chapter) =>
            chapter?.GetAsset("loc_string", "outro")?.data is [_, ..] key ? key : null;
    }

    /// <summary>Whether the supper club's leaderboard follows, which has room to say what the place means.</summary>
    private static bool IsPlaceOnLeaderboard =>
        Outro.IsLeaderboardDue && LTEventUtils.GetLastLevelEventInstance() is LTEventInstanceVVE;

    private void ShowEarnToNextGoalText(bool skip)
    {
        var text = CookingUtils.IsInCookingLevel() ? GetComparisonWithBest() : GetEarnToNextGoalText();
        if (text.Length == 0 && IsProjectPointsWinCondition && Outro.BaseWinPointsEarned < Outro.PrevBaseWinPointsEarned)
            text = StringManager.Instance.GetString(kBestLocId, Outro.PrevBaseWinPointsEarned);
        if (text.Length == 0 && !CookingUtils.IsInCookingLevel() && !IsPlaceOnLeaderboard)
            text = GetPlaceInEvent();
        if (text.Length == 0)
            return;
        m_EarnToNextStarLabel.Text = text;
        GameObjectUtils.LazySetActive(m_AllGoalsNode, false);
        var (up, down) = (m_EarnToNextStarLabelShowScaleUpTime, m_EarnToNextStarLabelShowScaleDownTime);
        new OutroPop(m_EarnToNextStarLabelDelayAfterStarShow, up, down, LinePeak)
            .Show(m_EarnToNextStarNode, skip, OutroSounds.Swish);
    }

    /// <summary>
    /// Returns the player's place in an event and the best news about it: the first place, whose record was beaten, a place
    /// with a better prize, since the leaderboard then follows, or else what is missing for the next better prize.
    /// </summary>
    internal static string GetPlaceInEvent()
    {
        if (LevelOutroController.EventRow is not { rank: var place } row)
            return "";
        var texts = StringManager.Instance;
        var (instance, rows) = (LTEventUtils.GetLastLevelEventInstance(), LevelOutroController.EventRows);
        var isFirst = !Array.Exists(rows, other => other.IsAheadOf(row.score));
        var news = Outro.HasReachedBetterPrize && isFirst ? texts.GetString(kBestPrizeLocId)
            : Outro.BeatenChampion is { Length: > 0 } name ? texts.GetString(kBeatenChampionLocId, [name])
            // Everybody who takes part gets the lowest prize.
            : Outro.HasReachedBetterPrize && !LevelOutroController.HasLowestPrize(place)
                && LevelOutroController.FindPrize(place) is { } reached
                ? texts.GetString(kBetterPrizeLocId, [DescribePrize(reached)])
            : isFirst ? texts.GetString(kBestPrizeLocId)
            : DescribeNextPrize(instance, rows, row);
        return DescribePlace(instance, LevelSelectionController.Instance.LastLevelPlayed.path, row, news);
    }

    /// <summary>
    /// Returns the player's place in an event, and what is missing for a better prize; empty without a score, and when
    /// there is no better prize.
    /// </summary>
    internal static string GetNextPrizeInEvent(LTEventInstance? instance, MarrowickLeaderboardRow[] rows) =>
        Array.Find(rows, static row => row.IsPlayerRow()) is { score: > 0 } own
            ? DescribePlace(instance, default, own, DescribeNextPrize(instance, rows, own))
            : "";

    /// <summary>Puts the place before news about it. All levels add up, so nobody gets far with the first ones.</summary>
    /// <param name="last">Level that counts as played whatever its result.</param>
    private static string DescribePlace(LTEventInstance? instance, LevelPath last, MarrowickLeaderboardRow own, string news)
    {
        if (news.Length == 0)
            return "";
        var (played, all) = LTEventUtils.CountLevels(instance, last);
        var place = StringManager.Instance.GetString(
            instance is LTEventInstanceVVE ? kPlaceAfterSuppersLocId : kPlaceAfterLevelsLocId,
            own.rank, played, all);
        return $"{place}\n{news}";
    }

    /// <summary>Returns what is missing for a better prize; empty if there is none.</summary>
    private static string DescribeNextPrize(
        LTEventInstance? instance, MarrowickLeaderboardRow[] rows, MarrowickLeaderboardRow own) =>
        CookingUtils.FindNextPrize(instance?.rewardTiers ?? [], Array.FindAll(rows, row => row.IsAheadOf(own.score)))
            is var (needed, prize)
            ? StringManager.Instance.GetString(
                kMissingForPrizeLocId, [DescribeMissing(instance, needed - (int)own.score), DescribePrize(prize)])
            : "";

    private static string DescribeMissing(LTEventInstance? instance, int points)
    {
        var icon = IconUtils.GetIconIdForCurrencyWithId(instance?.ltEvent?.currencyId ?? 0);
        return $"{IconUtils.FormatInlineIconTag(icon)} {StringUtils.FormatNumber(points)}";
    }

    private static string DescribePrize(RewardForClient prize) =>
        IconUtils.FormatItemQuantitiesWithInlineIconTag(prize.GetItemQuantities(), " ").TrimEnd();

    /// <summary>Returns what was missing for the next star or goal; empty if nothing was.</summary>
    internal static string GetEarnToNextGoalText()
    {
        if (Outro.GetNextAttainableWinCondition(null) is not { } next)
            return "";
        var missing = StringUtils.FormatNumbers(
            $"{next.target - Outro.BaseWinPointsEarned} {GetInlineIconStringForPoints()}").TrimEnd();
        var star = GetInlineIconStringForStar();
        return star.Length == 0 || Outro.MaxWinConditionsToMeet == 1
            ? StringManager.Instance.GetString(GetEarnMoreLocId(), [missing])
            : StringManager.Instance.GetString(kEarnToNextStarIconLocId, [missing, star]);
    }

    /// <summary>Cooking levels have no goal. What counts there is the best result.</summary>
    private static string GetComparisonWithBest()
    {
        var texts = StringManager.Instance;
        var earned = Outro.BaseWinPointsEarned;
        var place = earned <= 0 || CookingUtils.FindRowsAhead(earned) is not { } ahead
            ? ""
            : ahead.Length == 0 || earned < Outro.PrevBaseWinPointsEarned
            ? texts.GetString(kPlaceLocId, ahead.Length + 1)
            : CookingUtils.FindNextPrize(
                LevelSelectionController.Instance.SelectedLTEventInstance?.rewardTiers ?? [], ahead) is var (needed, prize)
            ? texts.GetString(
                kNextPlaceLocId,
                [
                    StringUtils.FormatNumber(ahead.Length + 1),
                    IconUtils.FormatAmountWithInlineIconTag("truck_bucks", needed),
                    DescribePrize(prize),
                ])
            : "";
        return Outro.PrevBaseWinPointsEarned switch
        {
            < 1 => place,
            var best when best < earned => $"{texts.GetString(kNewRecordLocId)} {place}".TrimEnd(),
            var best when place.Length > 0 => $"{texts.GetString(kBestLocId, best)}. {place}",
            var best => texts.GetString(kBestLocId, best),
        };
    }

    /// <summary>Returns the text that says what to earn next: the win itself, which is the first star, or another star or goal.</summary>
    private static string GetEarnMoreLocId() =>
        Outro.MaxWinConditionsToMeet == 1 || Math.Max(Outro.CurrentWinConditionsMet, Outro.PrevWinConditionsMet) == 0
            ? kEarnToWinLocId
        : WinConditionUtils.DoesSelectedLevelEarnStars() ? kEarnToNextStarLocId
        : kEarnToNextGoalLocId;

    private static string GetInlineIconStringForStar() =>
        GetInlineIconString(NIPProjectPointUtils.GetEventStarCurrency);

    private static string GetInlineIconStringForPoints() =>
        GetInlineIconString(NIPProjectPointUtils.GetEventCurrency);

    private static string GetInlineIconString(Func<int, Currency?> getCurrency) => IsProjectPointsWinCondition
        && LevelConfigController.Instance.GetStartedLevelLTEventInst() is { eventId: var eventId }
        && getCurrency(eventId) is { } currency
            ? IconUtils.FormatInlineIconTag(currency.name)
            : "";

    private void ShowHighScoreNode(bool skip)
    {
        // Neither a first result nor a lost shift is a record.
        if (!IsProjectPointsWinCondition || !Outro.AchievedNewHighScore || Outro.PrevBaseWinPointsEarned < 1
            || Outro.CurrentWinConditionsMet == 0)
            return;
        m_LeaderboardHighScoreLabel.Text =
            StringUtils.FormatNumber(NIPProjectPointUtils.CalculateStreakBonus(Outro.BaseWinPointsEarned));
        new OutroPop(m_HighScoreDelayAfterStarShow, m_HighScoreShowScaleUpTime, m_HighScoreShowScaleDownTime, LinePeak)
            .Show(m_HighScoreNode, skip, OutroSounds.Swish);
    }

    private void HideTexts(bool skip)
    {
        Hide(m_EarnNode, m_EarnLabelDelayAfterTap, m_EarnLabelHideScaleUpTime, m_EarnLabelHideScaleDownTime, EarnPeak);
        foreach (var node in m_StatusLabelNodes)
            Hide(
                node, m_StatusLabelDelayAfterTap, m_StatusLabelHideScaleUpTime, m_StatusLabelHideScaleDownTime,
                StatusPeak);
        Hide(
            m_EarnToNextStarNode, m_EarnToNextStarLabelDelayAfterTap, m_EarnToNextStarLabelHideScaleUpTime,
            m_EarnToNextStarLabelHideScaleDownTime, LinePeak);
        Hide(
            m_HighScoreNode, m_HighScoreDelayAfterTap, m_HighScoreHideScaleUpTime, m_HighScoreHideScaleDownTime,
            LinePeak);

        void Hide(SceneObject node, float delay, float up, float down, float peak) =>
            new OutroPop(delay, up, down, peak).Hide(node, skip);
    }
}
