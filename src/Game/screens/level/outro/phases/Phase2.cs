using System.Numerics;
using Marrowick.Engine;
using static Marrowick.Game.OutroReward;
using static Marrowick.Game.StaticConfig;

namespace Marrowick.Game;

/// <summary>Shows the level's rewards in a row of tiles, each of which then flies to its counter.</summary>
public sealed partial class Phase2 : Phase
{
    private const int MaxPieces = 15;
    private const float Peak = 1.15f;
    private const float LargestTile = 1.12f;
    private const float InputBlockTime = 0.3f;
    private const float CharacterMoveTime = 0.35f;

    /// <summary>Caption and background of the tiles.</summary>
    [Authored] internal SceneObject m_RewardLabel;

    [Authored] internal float m_RewardLabelShowDelayTime = 1, m_RewardLabelDelayAfterTap = 1;
    [Authored] internal float m_RewardLabelShowScaleUpTime = 1, m_RewardLabelShowScaleDownTime = 1;

    /// <summary>Template with an <see cref="OutroReward"/>. Its width includes the gap between tiles.</summary>
    [Authored] internal SceneObject m_RewardCurrencyPrefab;

    [Authored] internal CanvasTransform m_RewardCurrencyNode;
    [Authored] internal float m_RewardsShowDelayTime = 1, m_ShowNextRewardDelayTime = 1;
    [Authored] internal float m_RewardStartToHideDelayAfterTap = 1;
    [Authored] internal float m_RewardShowScaleUpTime = 1, m_RewardShowScaleDownTime = 1;
    [Authored] internal float m_RewardHideScaleUpTime = 1, m_RewardHideScaleDownTime = 1;

    /// <summary>Position to which the figure moves to make room for the tiles.</summary>
    [Authored] internal Transform m_CharacterPlace;

    [Authored] internal OutroBackdrop m_Backdrop;

    /// <summary>Shown in cooking levels when part of the earnings was lost because of the currency's limit.</summary>
    [Authored] internal SceneObject m_TruckBuckMaxHeader, m_TruckBuckMaxDescription;

    /// <summary>Says where energy or pearls come from, or what a new item does.</summary>
    [Authored] internal Label m_Origins;

    private readonly List<OutroReward> m_OutroRewards = [];
    private bool m_HasCounted;

    /// <summary>Whether the line tells of a daily goal, lanterns or a loyalty card, which it seldom does.</summary>
    private bool m_KeepsLine;
    private bool m_IsPreparingNextScreen, m_IsNextScreenReady;

    /// <summary>Whether the way on was there from the start. After a cooking shift, the page may go on by itself.</summary>
    private bool m_HasWayOn;

    /// <summary>
    /// After a cooking shift without other rewards. The phase before has already told the amount, so nobody has to tap.
    /// </summary>
    private bool HasOnlyTakings => !IsInTutorial && !IsTillFull && m_CharacterIcons.Length == 0
        && Outro.PointBonus <= 0
        && m_OutroRewards.Count == 1 && m_OutroRewards[0].CurrentRewardType == CurrencyType.TruckBucks;

    protected override bool IsSettled => m_HasCounted;

    private static bool IsTillFull =>
        LevelConfigController.Instance.CurrentFinishResponse is { currencyCapExceeded: true };

    /// <summary>Whether a guest has left a pearl. While the boost for pearls is active, every shift has one.</summary>
    private static bool HasUnusualPearl => Outro.LevelStats is { gemsCollected: > 0 }
        && !TotemBoostManager.Instance.GetIsTotemBoostActive(TotemBoostType.GoldDrop);

    private static ItemQuantity Energy => new(
        AwardableItemType.Energy, (int)LevelOutroController.DetermineLevelEnergyType(), Outro.EnergyEarnedThisLevel);

    /// <summary>Listed quest that the shift has completed, and whose reward follows in town.</summary>
    private static Quest FindCompletedQuest() =>
        (LevelConfigController.Instance.CurrentFinishResponse?.updatedQuests ?? [])
            .Where(static status => status.state == QuestState.ReadyToFinish)
            .Select(static status => QuestManager.Instance.GetQuestById(status.id))
            .FirstOrDefault(static quest => quest is
            {
                IsValid: true, IsHidden: false, IsLTEventQuest: false, config.rewardId: > 0,
            });

    private static int StarsToShow =>
        LevelSelectionController.Instance.SelectedVenue is not { isRestaurantRow: true }
        || InfiniteQuickPlayCache.Instance.GetStatus().IsSelectionOrLevelInProgress()
            ? Outro.StarsEarnedThisLevel
            : 0;

    public override void StartPhase(Action phaseFinishedCallback)
    {
        base.StartPhase(phaseFinishedCallback);
        m_LastTap = Runtime.Clock.RealTime;
        if (!Outro.GetAreThereAnyRewards())
        {
            HandleEndPhasePremature();
            return;
        }
        MakeRoom();
        AddTiles();
        var isTillFull = IsTillFull && CookingUtils.IsInCookingLevel();
        GameObjectUtils.LazySetActive([m_TruckBuckMaxHeader, m_TruckBuckMaxDescription], isTillFull);
        AudioManager.Instance.PlaySound(OutroSounds.RewardIn);
        m_CharacterIcons = CustomerUtils.CanHeartsBeEarnedForEachCustomer() ? CreateCharacterIcons() : [];
        Outro.GuestsWithNewCard =
            [.. m_CharacterIcons.Where(static icon => icon.HasNewCard).Select(static icon => icon.CharacterId)];
        // Both have the same place.
        m_Origins.Text = isTillFull ? "" : FindOrigin();
        ShowRewards(skip: false, () =>
        {
            ShowCharacters(skip: false);
            var running = 2;
            ProcessCharacters(skip: false, Finish);
            ProcessRewards(Finish);

            void Finish()
            {
                if (--running == 0)
                    GoOn(skip: false);
            }
        });
        // Nobody has to wait for the counters.
        m_HasWayOn = ShouldShowRetryAndContinueButtons || !IsInTutorial && !CookingUtils.IsInCookingLevel();
        if (m_HasWayOn)
            ShowWayOn(skip: false);
        AddInputBlocker(InputBlockTime);
    }

    public override void OnScreenTap()
    {
        (m_TapBefore, m_LastTap) = (m_LastTap, Runtime.Clock.RealTime);
        if (!IsVisiting)
            base.OnScreenTap();
    }

    public override void EndPhase()
    {
        if (!m_IsNextScreenReady)
        {
            EndWhenNextScreenIsReady();
            return;
        }
        var skip = IsEndingPhase;
        if (!m_HasCounted)
            Count();
        TutorialManager.Instance.AllowTutorialToRetry("kPassiveCurrencyOutro");
        AudioManager.Instance.PlaySound(skip ? OutroSounds.EndOfPhase1 : OutroSounds.EndOfPhase2);
        HideWayOn(skip);
        var pop =
            new OutroPop(m_RewardStartToHideDelayAfterTap, m_RewardHideScaleUpTime, m_RewardHideScaleDownTime, Peak);
        foreach (var tile in m_OutroRewards)
            pop.Hide(tile.SceneObject, skip);
        (pop with { Delay = m_RewardLabelDelayAfterTap }).Hide(m_RewardLabel, skip);
        HideCharacters(skip);
        ClearStage(skip, null);
        base.EndPhase();
    }

    protected override void SkipToEnd()
    {
        ShowRewards(skip: true, null);
        ShowCharacters(skip: true);
        Count();
        GoOn(skip: true);
    }

    /// <summary>Makes the counters show everything at once.</summary>
    private void Count()
    {
        m_HasCounted = true;
        m_CollectToHud.Cancel();
        LevelOutroController.ReleaseEarnings();
        ProcessCharacters(skip: true, null);
    }

    private void GoOn(bool skip)
    {
        m_HasCounted = true;
        if (HasOnlyTakings)
            EndWhenNextScreenIsReady();
        else if (skip || !m_HasWayOn)
            ShowWayOn(skip);
    }

    private void EndWhenNextScreenIsReady()
    {
        if (m_IsPreparingNextScreen)
            return;
        m_IsPreparingNextScreen = true;
        Outro.PrepareNextScreen(() =>
        {
            m_IsNextScreenReady = true;
            if (Live.Exists(this))
                EndPhase();
        });
    }

    private void MakeRoom()
    {
        m_CharacterParent.TweenPosition(m_CharacterPlace.Position, CharacterMoveTime);
        m_Backdrop.MoveRugAside(m_CharacterPlace.Position, CharacterMoveTime);
    }

    private void HandleEndPhasePremature()
    {
        IsEndingPhase = true;
        ClearStage(skip: false, base.EndPhase);
    }

    private void ClearStage(bool skip, Action? onCharacterGone)
    {
        HideCurrencyHUD(skip);
        m_Backdrop.RemoveRug();
        if (Character != null)
            Character.MoveOut(skip, onCharacterGone);
        else
            InvokeUtils.ProtectedInvoke(onCharacterGone);
    }

    /// <summary>Creates the tiles in a centred row, as large as fits.</summary>
    private void AddTiles()
    {
        Add(CurrencyType.kCoins, CustomRewardType.None, Outro.CoinsEarnedThisLevel);
        Add(CurrencyType.kGold, CustomRewardType.None, Outro.GemsEarnedThisLevel);
        Add(CurrencyType.kUndefined, CustomRewardType.Stars, StarsToShow);
        Add(CurrencyType.TruckBucks, CustomRewardType.None, Outro.TruckBucksEarnedThisLevel, isShown: IsTillFull);
        if (IsTillFull)
            m_OutroRewards[^1].ReplaceQuantity(StringManager.Instance.GetString("Outro:TruckBuckMax:Max"));
        if (Outro.EnergyEarnedThisLevel > 0)
        {
            var tile = AddTile(m_RewardCurrencyPrefab, m_RewardCurrencyNode);
            tile.Setup(Energy);
            HoverHint.SetText(tile.SceneObject, FindOriginOfEnergy());
        }
        foreach (var item in ItemQuantity.ConsolidateItemQuantities(Outro.RewardsController.Rewards))
        {
            if (item is not { type: AwardableItemType.Currency, refId: (int)CurrencyType.TruckBucks })
                AddTile(m_RewardCurrencyPrefab, m_RewardCurrencyNode).Setup(item);
        }
        var (width, count) = (((CanvasTransform)m_RewardCurrencyPrefab.Transform).SizeDelta.X, m_OutroRewards.Count);
        foreach (var (i, tile) in m_OutroRewards.Index())
            tile.Transform.LocalPosition = new Vector3((i - (count - 1) / 2f) * width, 0, 0);
        var scale = Math.Min(LargestTile, m_RewardCurrencyNode.Size.X / (count * width));
        m_RewardCurrencyNode.LocalScale = new Vector3(scale, scale, 1);

        void Add(CurrencyType currency, CustomRewardType custom, int quantity, bool isShown = false)
        {
            if (isShown || quantity > 0)
                AddTile(m_RewardCurrencyPrefab, m_RewardCurrencyNode).Setup(currency, custom, quantity);
        }
    }

    private OutroReward AddTile(SceneObject template, Transform row)
    {
        var tile = template.CopyUnder(row.SceneObject).GetComponent<OutroReward>()!;
        m_OutroRewards.Add(tile);
        return tile;
    }

    private void ShowRewards(bool skip, Action? onRewardsShownCallback)
    {
        if (m_OutroRewards is not [.., var last])
        {
            InvokeUtils.ProtectedInvoke(onRewardsShownCallback);
            return;
        }
        new OutroPop(m_RewardLabelShowDelayTime, m_RewardLabelShowScaleUpTime, m_RewardLabelShowScaleDownTime, Peak)
            .Show(m_RewardLabel, skip);
        foreach (var (i, tile) in m_OutroRewards.Index())
        {
            var delay = m_RewardsShowDelayTime + i * m_ShowNextRewardDelayTime;
            new OutroPop(delay, m_RewardShowScaleUpTime, m_RewardShowScaleDownTime, Peak)
                .Show(tile.SceneObject, skip, OutroSounds.RewardIn, tile == last ? onRewardsShownCallback : null);
        }
    }

    /// <summary>Sends all rewards to their counters at once, so that none seems to be missing there.</summary>
    private void ProcessRewards(Action onDone)
    {
        var flying = m_OutroRewards.Count;
        if (flying == 0)
            onDone();
        foreach (var tile in m_OutroRewards)
        {
            if (!Fly(tile, m_CollectToHud, () => Finish(tile)))
                Finish(tile);
        }

        void Finish(OutroReward tile)
        {
            if (tile.IsCountedInStars)
            {
                AudioManager.Instance.PlaySound(OutroSounds.StarHitsHud);
                TextSetterController.Instance.ReplaceId(
                    TextSetterId.LevelPreviousRewardCurrency, TextSetterId.LevelCurrentRewardCurrency);
                HudDeferredCurrency.RemoveStars();
            }
            if (tile.Item?.type == AwardableItemType.Totem)
                HudDeferredCurrency.RemoveTotems();
            if (--flying == 0)
                onDone();
        }
    }

    /// <summary>Chooses one piece of news, since a third line would stand on the buttons.</summary>
    private string FindOrigin()
    {
        // The player may see these for the first time.
        var unusual = m_OutroRewards.Select(static tile => tile.Item)
            .FirstOrDefault(static item => item?.type is AwardableItemType.LevelContinue
                or AwardableItemType.Totem or AwardableItemType.CharacterSkin);
        if (unusual is not null)
            return AnnounceGoal(unusual.GetEffect()) ?? unusual.GetEffect();
        var clothes = m_OutroRewards.Select(static tile => tile.Item)
            .Where(static item => item?.type == AwardableItemType.AvatarItem)
            .Select(static item => item!.GetName(displayQuantity: false))
            .ToArray();
        // Clothes hang in the closet anyway, but the quest would seem to be still open.
        if (clothes.Length > 0 && !FindCompletedQuest().IsValid)
        {
            m_KeepsLine = true;
            return string.Join(", ", clothes) + "\n"
                + StringManager.Instance.GetString(HudDock.GetLocIdForDockState("RewardsModal:Clothes"));
        }
        // Goals and quests are announced in town, too.
        if (LTEventUtils.GetLastLevelEventInstance() is LTEventInstanceVVE)
            return $"{DescribePoints()}\n{FindNewsOfClub()}".TrimEnd();
        // The page before has shown the prizes alone.
        if (Outro.PrizeCoins is > 0 and var prizes && Outro.CoinsEarnedThisLevel - prizes is > 0 and var fromGuests)
        {
            var origins = StringManager.Instance.GetString(
                "Outro:CoinsFrom",
                [
                    IconUtils.FormatAmountWithInlineIconTag("coins", fromGuests),
                    IconUtils.FormatAmountWithInlineIconTag("coins", prizes),
                ]);
            return AnnounceGoal(origins) ?? origins;
        }
        var lanterns = m_OutroRewards.Exists(static tile => tile.Item?.HasEpisodeCurrency() == true)
            && !SecretMenuUtils.NeedsPass
            && LocalSaveManager.Instance.NeedsRewardNote("lanternNotes")
                ? StringManager.Instance.GetString("Outro:Lanterns")
                : "";
        // Before what can be said after another shift, in which the next goal may be reached that nobody has seen yet.
        if (AnnounceGoal(lanterns) is { } goal)
            return goal;
        if (lanterns.Length > 0)
        {
            m_KeepsLine = true;
            return $"{FindOriginOfEnergy()}\n{lanterns}".TrimStart();
        }
        if (FindCompletedQuest() is { IsValid: true } quest)
            return StringManager.Instance.GetString("Outro:QuestDone", [quest.GetLocalizedName()]);
        if (HasUnusualPearl)
            return AnnounceLoyaltyCard() is { Length: > 0 } news
                ? $"{StringManager.Instance.GetString("Outro:PearlFromGuest")}\n{news}"
                : StringManager.Instance.GetString("Outro:PearlOnTable");
        if (Outro.PointBonus > 0)
            return DescribePointBonus();
        if (AnnounceLoyaltyCard() is { Length: > 0 } card)
        {
            m_KeepsLine = true;
            return card;
        }
        var toBuild = Outro.CanBuild && QuestUtils.FindNextQuestToBuild() is { IsValid: true } next
            ? StringManager.Instance.GetString("Outro:ToBuild", [next.GetLocalizedName()])
            : "";
        var energy = FindOriginOfEnergy();
        // The page before was only there for a moment.
        if (!CookingUtils.IsInCookingLevel() && Phase1.GetEarnToNextGoalText() is { Length: > 0 } missing)
            return $"{missing}\n{(toBuild.Length > 0 ? toBuild : energy)}".TrimEnd();
        return toBuild.Length == 0 ? energy
            : energy.Length > 0 && LocalSaveManager.Instance.NeedsRewardNote("energyNotes") ? $"{energy}\n{toBuild}"
            : toBuild;
    }

    /// <summary>Says what the points of the shift were for.</summary>
    private static string DescribePoints()
    {
        var (all, stats) = (Outro.BaseWinPointsEarned, Outro.LevelStats);
        var coins = NIPProjectPointUtils.CalculateCoinPoints(stats?.coinsCollected ?? 0, withStreak: false);
        var hearts = NIPProjectPointUtils.CalculateHeartPoints(stats?.heartsCollected ?? 0, withStreak: false);
        return StringManager.Instance.GetString(
            "Outro:PointsFor",
            [
                IconUtils.FormatAmountWithInlineIconTag(IconUtils.GetIconIdForCurrencyWithId(Outro.PointCurrencyId), all),
                IconUtils.FormatAmountWithInlineIconTag("coins", coins),
                IconUtils.FormatAmountWithInlineIconTag("hearts", hearts),
                StringUtils.FormatNumber(all - coins - hearts),
            ]);
    }

    private static string DescribePointBonus()
    {
        var icon = IconUtils.GetIconIdForCurrencyWithId(Outro.PointCurrencyId);
        return StringManager.Instance.GetString(
            "Outro:PointsFrom",
            [
                IconUtils.FormatAmountWithInlineIconTag(icon, Outro.BaseWinPointsEarned),
                IconUtils.FormatAmountWithInlineIconTag(icon, Outro.PointBonus),
            ]);
    }

    /// <summary>Also says that the coins are not yet the prize, which follows on the club's own screen.</summary>
    private static string FindNewsOfClub() =>
        HasUnusualPearl ? StringManager.Instance.GetString(
            Outro.HasPrizeInEvent ? "Outro:PearlAndPrize" : "Outro:PearlFromGuest")
        : Outro.PointBonus > 0 ? DescribePointBonus()
        : Outro.HasPrizeInEvent ? StringManager.Instance.GetString("Outro:PrizeFollows")
        : Phase1.GetEarnToNextGoalText();

    private static string FindOriginOfEnergy() => Outro.EnergyEarnedThisLevel > 0
        && !TotemBoostManager.Instance.GetIsTotemBoostActive(TotemBoostType.FreePlay)
            ? StringManager.Instance.GetString(
                "Outro:EnergyForFirstStar", [IconUtils.FormatItemQuantityWithInlineIconTag(Energy)])
            : "";

    /// <summary>Says what a guest's new badge is for, which the card itself only tells under the mouse.</summary>
    private string AnnounceLoyaltyCard() => Array.Exists(m_CharacterIcons, static icon => icon.HasNewCard)
        && LocalSaveManager.Instance.NeedsRewardNote("cardNotes")
            ? StringManager.Instance.GetString("Outro:Hearts:NewCard")
            : "";

    /// <summary>
    /// Says that a daily goal was reached: somebody who plays on is not in town, where a banner would tell. Returns null if
    /// there is no news.
    /// </summary>
    /// <param name="otherNews">Second line, instead of which goal it was.</param>
    private string? AnnounceGoal(string otherNews = "")
    {
        if (DailyGoalsManager.Instance.TakeReachedGoal() is not { } reached)
            return null;
        m_KeepsLine = true;
        return $"{StringManager.Instance.GetString("DailyGoalProgressToaster:Title:GoalDue")}\n"
            + (otherNews.Length > 0 ? otherNews : DailyGoalDescHelper.DescribeReached(reached));
    }

    /// <summary>
    /// Flies a reward to its counter, which rises with each arriving piece. Among items, only energy and an
    /// episode's currency have one.
    /// </summary>
    private static bool Fly(OutroReward tile, CollectToHUD collector, Action onArrived)
    {
        if (tile.Item is { type: AwardableItemType.Energy } energy)
            return Spawn(FlyToTargetType.Energy, Math.Min(energy.quantity, MaxPieces), energy) > 0;
        if (tile.Item is { } reward)
            return reward.HasEpisodeCurrency() && Send(FlyToTargetType.Episode, reward);
        if (tile.CurrentCustomRewardType == CustomRewardType.Stars)
            return Spawn(FlyToTargetType.Stars, tile.Quantity, null) > 0;
        if (tile.CurrentCustomRewardType != CustomRewardType.None || tile.Quantity == 0)
            return false;
        var currency = tile.CurrentRewardType;
        return Send(
            currency == CurrencyType.TruckBucks
                ? FlyToTargetType.TruckBucks
                : CollectToHUD.RefIdToFlyToTargetType((int)currency),
            new ItemQuantity(AwardableItemType.Currency, (int)currency, tile.Quantity));

        bool Send(FlyToTargetType target, ItemQuantity item)
        {
            var pieces = Spawn(target, Math.Min(item.quantity, MaxPieces), item);
            if (pieces > 0)
                HudDeferredCurrency.Split((CurrencyType)item.refId, pieces);
            else
                HudDeferredCurrency.Set((CurrencyType)item.refId, 0);
            return pieces > 0;
        }

        int Spawn(FlyToTargetType target, int count, ItemQuantity? item) =>
            collector.SpawnEarnedItem(tile.RewardIconsNode, target, count, item, (_, _) => onArrived());
    }
}
