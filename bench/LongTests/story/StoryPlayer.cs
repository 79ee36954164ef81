using Marrowick.Driver;
using Marrowick.Engine;
using Marrowick.Game;

namespace Marrowick.LongTests;

/// <summary>
/// Plays the story like somebody new to the game: follows tutorials, reads conversations, checks the quests whenever in
/// town, builds what is affordable, and plays on.
/// </summary>
internal sealed class StoryPlayer(GameRun run)
{
    private const string Town = "Map";
    private const string ActionButton = "Large Action Button";
    private const int Pearls = 2;

    /// <summary>Seconds of frames after which a screen that stays counts as stuck.</summary>
    private const double LongestStay = 90;
    private const double LongestShift = 500;

    /// <summary>Seconds to look at something new, and to read a line.</summary>
    private const double Look = 1.2;
    private const double ViewOfTown = 2.5;

    private static readonly string[] s_WaysOut =
    [
        "OK", "Collect", "Close", "icon-close", "close/Face", "icon-back", "Later", "Continue", "Let’s cook!",
        "End the shift",
    ];

    private readonly Pupil m_Pupil = new(run);
    private readonly FrozenGameCheck m_FrozenGameCheck = new(run);
    private readonly Queue<string> m_LastTaps = [];
    private Waiter? m_Waiter;
    private string? m_Screen;
    private double m_ScreenSince;
    private bool m_HasReadTasks;

    /// <summary>Raised with the previous and the new screen.</summary>
    public event Action<string?, string>? ScreenChanged;

    public event Action<string>? Tapped;

    /// <summary>Raised when a screen is at rest, before the player acts.</summary>
    public event Action<string>? Looking;

    /// <summary>
    /// Whether the player has requested something since the last screen appeared, and not only closed it.
    /// </summary>
    public bool HasAsked { get; private set; }

    /// <summary>Number of times the player lacked energy.</summary>
    public int TimesOutOfEnergy { get; private set; }

    /// <summary>
    /// Whether he only wants to play on: he reads the quests once a day and buys no upgrades. Shifts for coins end with
    /// three stars at once, when nothing is taught in them.
    /// </summary>
    public bool IsHasty { get; init; }

    /// <summary>Whether he returns to town after the shift instead of playing on.</summary>
    public bool HasPlayedEnough { get; set; }

    private double Now => run.Host.Clock.UnscaledGameTime;

    private double OnScreenFor => Now - m_ScreenSince;

    /// <exception cref="StuckException">The goal is out of reach.</exception>
    public void PlayUntil(Func<bool> isDone)
    {
        while (!isDone())
            Move();
    }

    /// <summary>Plays some shifts and returns to town. The game has just started.</summary>
    public void PlayEvening(int shifts)
    {
        LevelConfigController.OnLevelFinishResponse += _ => HasPlayedEnough = --shifts <= 0;
        PlayUntil(() => HasPlayedEnough && run.TopScene == Town && run.IsAtRest);
    }

    /// <summary>Restarts the game on the next evening, and forgets the screens of the day before.</summary>
    public void ComeBackTomorrow()
    {
        run.Restart((Runtime.Clock.UtcDate.Date.AddDays(1).AddHours(19) - Runtime.Clock.UtcDate).TotalSeconds);
        (m_Screen, m_ScreenSince, m_Waiter) = (null, 0, null);
        m_HasReadTasks = HasPlayedEnough = false;
        m_LastTaps.Clear();
    }

    private void Move()
    {
        m_FrozenGameCheck.Look();
        Notice(run.TopScene);
        if (HttpUtils.IsErrorDisplayed)
            throw new StuckException($"He is told of trouble: {string.Join(" | ", run.Texts())}");
        if (OnScreenFor > (AutoPlayer.IsVenue(m_Screen) ? LongestShift : LongestStay))
        {
            throw new StuckException(
                $"He is stuck in {m_Screen ?? "no scene"}. Open: {string.Join(", ", run.Host.Scenes.All)}. "
                + $"Tutorial: {TutorialManager.Instance.ActiveTutorial}. At rest: {run.IsAtRest}. He has tapped {string.Join(", ", m_LastTaps)}, "
                + $"and reads: {string.Join(" | ", run.Texts())}");
        }

        if (AutoPlayer.IsVenue(m_Screen) && IsShiftOn)
            Work();
        else if (!run.IsAtRest || OnScreenFor < Look || FollowsLesson())
            run.Step(6);
        else
            UseScreen();
    }

    private static bool IsShiftOn =>
        !SceneManager.Instance.IsTransitioning && Contexts.sharedInstance.game.isLevelStarted;

    private bool FollowsLesson()
    {
        var isLed = Pupil.Lesson is not null && m_Pupil.TryObey();
        HasAsked |= isLed;
        return isLed;
    }

    private void Notice(string? screen)
    {
        if (screen == m_Screen)
            return;
        var before = m_Screen;
        (m_Screen, m_ScreenSince, m_Waiter) = (screen, Now, null);
        m_HasReadTasks &= IsHasty || !AutoPlayer.IsVenue(screen);
        if (screen is null)
            return;
        ScreenChanged?.Invoke(before, screen);
        HasAsked = false;
    }

    private void Work()
    {
        var game = Contexts.sharedInstance.game;
        if (game.hasLevelEndDelay)
            run.Step(6);
        else if (IsHasty && Pupil.Lesson is null && !game.isPaused
            && game.GetGroup(GameMatcher.CustomerParty).Count > 0
            && LevelSelectionController.Instance.SelectedLevel is { winConditions: [{ type: Level.WinConditionType.Coins }, ..] })
            run.CloseShift(LevelSelectionController.Instance.SelectedLevel!.winConditions.Length);
        else if (Pupil.Lesson is null || !m_Pupil.TryObey())
            (m_Waiter ??= new Waiter(run, Pace.Average)).Act(run.Host.Scenes.Active!);
        else
            run.Step();
    }

    private void UseScreen()
    {
        if (m_Screen is not null)
            Looking?.Invoke(m_Screen);
        switch (m_Screen)
        {
            case null:
                run.Step();
                break;
            case GameScenes.First:
                TapAny("Main/Play");
                break;
            case Town:
                GoOnFromTown();
                break;
            case "MapGroupSelect":
                ChooseLook();
                break;
            case "ProgressModal":
                DoTask();
                break;
            case "LTQuestIntroModal":
                TapAny("LTQuestIntroModal/Play");
                break;
            case "SpendStarsModal":
                TapAny("Panel/3", "Panel/4", "Panel/5", "Panel/6", "Panel/1", "Panel/2", "Panel/7");
                break;
            // The tutorial of the regatta leads back here until he has entered it.
            case "NIPIntroOutroModal":
                TapAny("NIPIntroOutroModal/Play");
                break;
            case "NameEntryModal":
                TapAny("NameEntryModal/That's me!");
                break;
            case "NotEnoughStars":
                TapAny("Earn stars");
                break;
            case "ConversationModal":
                TapAny("Next");
                break;
            case "LevelIntro" when !HasPlayedEnough:
                TapAny("LevelIntro/Play");
                break;
            case "InfiniteQuickPlayLevelIntro" when !HasPlayedEnough:
                TapAny("InfiniteQuickPlayLevelIntro/Play");
                break;
            case "OutOfEnergyModal":
                TimesOutOfEnergy++;
                run.Skip(TimeSpan.FromMinutes(30).TotalSeconds);
                TapAny("OutOfEnergyModal/Later", "OutOfEnergyModal/OK");
                break;
            case "LevelOutro":
                if (!(WantsNextLevel() && TryTap("Way on/Next")) && !TryTap("Way on/Continue"))
                    run.Tap(run.Host.Display.SafeArea.Size / 2);
                run.Wait(0.5);
                break;
            case "VenueStore" when !IsHasty:
                Shop();
                break;
            case "DailyLoginRewards":
                if (OnScreenFor > LongestStay / 3)
                    run.Press(Key.Escape);
                TapAny(
                    "DailyLoginRewards/Collect", "Collect these", "DailyLoginRewards/Confirm", "Unpack", "Gift 2",
                    "Gift 1");
                break;
            case var screen when AutoPlayer.IsVenue(screen):
                _ = TryTap("Begin");
                run.Step(6);
                break;
            case "CollectionsPinataScene":
                if (!TryTap("Free play") && !TryTap("icon-close"))
                    run.TrySwipe("Physics/Fish");
                run.Wait(1);
                break;
            default:
                Leave();
                break;
        }
    }

    /// <summary>He plays on, unless another button promises something to build or to buy.</summary>
    private bool WantsNextLevel() =>
        !HasPlayedEnough && (IsHasty || LevelOutroController.Instance is { CanBuild: false, HasNewUpgrades: false });

    private bool TryTap(string name)
    {
        if (!run.TryTap(name))
            return false;
        Tapped?.Invoke(name);
        m_LastTaps.Enqueue(name);
        if (m_LastTaps.Count > 8)
            m_LastTaps.Dequeue();
        return true;
    }

    private void TapAny(params string[] names)
    {
        HasAsked |= Array.Exists(names, TryTap);
        run.Wait(0.4);
    }

    /// <summary>Uses the button that closes the screen, or the back key.</summary>
    private void Leave()
    {
        if (OnScreenFor > LongestStay / 3)
            run.Press(Key.Escape);
        else if (!Array.Exists(s_WaysOut, TryTap))
            run.Tap(run.Host.Display.SafeArea.Size / 2);
        run.Wait(0.6);
    }

    private void GoOnFromTown()
    {
        if (SceneManager.Instance.StoryInProgress)
        {
            // Waits and watches.
            m_ScreenSince = Math.Max(m_ScreenSince, Now - LongestStay / 2);
            run.Step(6);
        }
        else if (OnScreenFor < ViewOfTown && !m_HasReadTasks || Pupil.Lesson is not null)
        {
            // Lessons count on shifts that take their time.
            if (IsHasty && OnScreenFor > LongestStay / 2)
                TutorialManager.Instance.SkipActiveTutorial();
            run.Step(6);
        }
        else if (!m_HasReadTasks && (HasTask() || QuestIntroOutroController.Instance.IsSceneWaiting))
        {
            // One click shows one scene, or the list.
            HasAsked |= TryTap("Quests");
            run.Wait(0.5);
        }
        else
        {
            TapAny("PlayButton/Play");
        }
    }

    private void ChooseLook()
    {
        if (run.Host.Scenes.FindAll<MapGroupSelectButtonUI>() is [{ MapItem: { } item }, ..])
            TryTap($"{item.name}_mapgroupselect_button");
        run.Wait(Look);
        TapAny("MapGroupSelect/Confirm");
    }

    /// <summary>Does the first quest of the story that can be completed or paid now.</summary>
    private void DoTask()
    {
        if (run.Sees("Quests/Closed"))
        {
            TapAny("ProgressModal/Quests");
            return;
        }
        foreach (var quest in QuestManager.Instance.Quests.Where(IsOfStory).OrderBy(static quest => quest.id))
        {
            if (CanBeDone(quest) && TryTap($"quest_{quest.id}_{ActionButton}"))
            {
                HasAsked = true;
                run.Wait(0.6);
                return;
            }
        }
        m_HasReadTasks = true;
        var goal = QuestManager.Instance.Quests.FirstOrDefault(static quest =>
            IsOfStory(quest) && quest.type == QuestType.EarnNStarsInVenueXChapterYLevelZ);
        if (!HasPlayedEnough && goal.IsValid && TryTap($"quest_{goal.id}_{ActionButton}"))
            HasAsked = true;
        else
            Leave();
    }

    /// <summary>Whether something in the list of quests can be done now, so that he opens it.</summary>
    private static bool HasTask() => QuestManager.Instance.Quests.Any(static quest =>
        IsOfStory(quest) && CanBeDone(quest)
        && QuestControllers.GetForQuest(quest).GetCostToComplete(quest)?.All(static cost =>
            PlayerDataUtils.GetCurrencyAmountNeeded(cost) <= 0) != false);

    private static bool IsOfStory(Quest quest) =>
        quest is { IsValid: true, IsHidden: false, IsLimitedTime: false, State: QuestState.Started, id: not AdQuest.ID }
        && !quest.status!.IsSkippable();

    private static bool CanBeDone(Quest quest)
    {
        var goal = QuestUtils.GetGoalMapItemOrGroup(quest);
        if (goal.IsDefined && MapManager.IsGroupBuilding(goal.GroupId))
            return MapManager.GetGroupBuildTimeLeftInMS(goal.GroupId) < 1;
        return quest.type is not (QuestType.EarnNStarsInVenueXChapterYLevelZ or QuestType.PlayLTEventXLevelsNTimes
                or QuestType.EarnNIPEventXProjectPointsN)
            && QuestControllers.GetForQuest(quest).GetCostToComplete(quest)?.Any(static cost => cost.refId == Pearls) != true;
    }

    /// <summary>Buys recommended upgrades that are not too expensive, by their prices.</summary>
    private void Shop()
    {
        // A lesson has opened it.
        if (TryTap("Upgrade/icon-close"))
        {
            run.Wait(0.6);
            return;
        }
        var cards = run.Host.Scenes.FindAll<VenueStoreRecommendedCell>()
            .Where(static card => card.Supply is not null || card.Station is not null)
            .Where(static card => card.Cost is { } cost && PlayerDataUtils.CanAffordCost(cost));
        if (cards.Any(card => TryTap(card.SceneObject.Name.Replace("store_button", "price_button", StringComparison.Ordinal))))
            run.Wait(1.5);
        else
            Leave();
    }
}
