using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>
/// Keeps the loading screen closed on the way to town while something else is about to follow: a scene of the story, the
/// level that the player tries again, the next one, or a window that opens by itself. Otherwise the town would flash up
/// first, and lose a click.
/// </summary>
public sealed class MapCurtain : Component
{
    /// <summary>Seconds after which the town is shown in any case.</summary>
    private const float LongestHold = 4;

    /// <summary>Seconds in which a scene can darken the picture, or the next request begin.</summary>
    private const float LongestGap = 0.5f;

    private bool m_IsHeld;
    private bool m_IsReady;
    private bool m_WasDark;

    /// <summary>Whether something was due since the arrival. Otherwise the town needs no further wait.</summary>
    private bool m_HadNews;

    private float m_Time;
    private float m_TimeWithoutNews;

    /// <summary>Announces that the next return to town will open a level by itself.</summary>
    public static void ExpectLevel() => GameState.Of<Plan>().IsLevelExpected = true;

    protected override void Started()
    {
        var plan = GameState.Of<Plan>();
        m_HadNews = plan.IsLevelExpected || IsSomethingDue();
        m_IsHeld = SceneManager.Instance.HoldCurtain();
        plan.IsLevelExpected = false;
    }

    protected override void Frame()
    {
        if (!m_IsHeld)
            return;
        if (m_IsReady)
        {
            Release();
            return;
        }
        m_IsReady = !SceneManager.Instance.IsTransitioning && IsReady();
        // Nobody sees the town until then. It is drawn once before the screen opens, since its first picture takes longest.
        Runtime.Clock.IsHurried = !m_IsReady;
        Runtime.Drawing.IsCovered = !m_IsReady && !HttpUtils.IsErrorDisplayed;
    }

    private bool IsReady()
    {
        // Scenes that begin in the dark are shown from their first view on.
        if (ParticleScreenWipeController.Instance.IsDark)
        {
            m_WasDark = true;
            return false;
        }
        m_Time += Runtime.Clock.UnscaledFrameTime;
        // The queue is paused while a level is being opened.
        var isEventOpening = IsEventOpening();
        var hasNews = isEventOpening || IsSomethingDue() || MapContentQueue.Instance!.IsPaused;
        m_HadNews |= hasNews;
        m_TimeWithoutNews = hasNews || AwaitsQuests || MapContentQueue.IsNewsComing
            ? 0
            : m_TimeWithoutNews + Runtime.Clock.UnscaledFrameTime;
        return m_WasDark || m_TimeWithoutNews > (m_HadNews ? LongestGap : 0)
            || m_Time > LongestHold || HttpUtils.IsErrorDisplayed
            || !SceneManager.Instance.IsOnlyLoadedScene(ScenePaths.kMap) && !IsLevelStarting() && !isEventOpening;
    }

    /// <summary>At the start of the game, the answer with the quests comes after the town.</summary>
    private static bool AwaitsQuests =>
        !QuestManager.Instance.HasReceivedQuests && QuestIntroOutroController.Instance.StartsQuests;

    private static bool IsLevelStarting()
    {
        var intro = SceneUtils.GetComponentInScene<LevelIntro>(SceneManager.Instance.GetTopLoadedScene());
        return intro != null && intro.StaysHidden;
    }

    /// <summary>An event's home screen is empty until its levels or its leaderboard open, for which the queue is paused.</summary>
    private static bool IsEventOpening()
    {
        var (home, club) = (NIPEventHomeModal.s_CurrentInstance, VVEEventHomeModal.s_CurrentInstance);
        return home != null && SceneManager.Instance.IsTopLoadedScene(home.SceneObject.Scene)
            && MapContentQueue.Instance!.IsPaused
            || club != null && SceneManager.Instance.IsTopLoadedScene(club.SceneObject.Scene) && !club.HasLevels;
    }

    private static bool IsSomethingDue() =>
        !MapSceneManager.Instance.IsCutsceneInProgress
        && (LevelOutroController.Instance.WillPlayOn || IsSceneOfQuestDue() || IsSceneOfTutorialDue());

    /// <summary>Quests wait for tutorials about other things, and for a look at what was finished meanwhile.</summary>
    private static bool IsSceneOfQuestDue()
    {
        var (story, tutorials) = (QuestIntroOutroController.Instance, TutorialManager.Instance);
        return story.IsQuestDue() && !QuestUtils.FindFinishedBuilding().IsValid
            && (!tutorials.InTutorialMode || tutorials.IsActiveTutorialAboutQuest(story.CurrentQuest.id));
    }

    private static bool IsSceneOfTutorialDue() =>
        TutorialManager.Instance.GetNextAvailableTutorialFromTrigger(new(TutorialTriggerType.EnterMap, "")) is { } next
        && (next.tutorialStepConfigs ?? []).Any(static step => step.stepType == TutorialStepType.PlayCutScene);

    private void Release()
    {
        m_IsHeld = false;
        Runtime.Clock.IsHurried = Runtime.Drawing.IsCovered = false;
        if (SceneManager.Instance.IsOnlyLoadedScene(ScenePaths.kMap))
            MapContentQueue.EndArrival();
        SceneManager.Instance.ReleaseCurtain();
    }

    private sealed class Plan
    {
        public bool IsLevelExpected;
    }
}
