using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>
/// Keeps the loading screen closed on the way to town while something else is about to follow: a scene of the story, or
/// the level that the player tries again. Otherwise the town would flash up first.
/// </summary>
public sealed class MapCurtain : Component
{
    /// <summary>Seconds after which the town is shown in any case.</summary>
    private const float LongestHold = 4;

    /// <summary>Seconds in which a scene can darken the picture, or the next request begin.</summary>
    private const float LongestGap = 0.5f;

    private bool m_IsHeld;
    private float m_Time;
    private float m_TimeWithoutNews;

    protected override void Started() => m_IsHeld = IsSomethingDue() && SceneManager.Instance.HoldCurtain();

    protected override void Frame()
    {
        if (!m_IsHeld || SceneManager.Instance.IsTransitioning)
            return;
        m_Time += Runtime.Clock.UnscaledFrameTime;
        m_TimeWithoutNews = IsSomethingDue() ? 0 : m_TimeWithoutNews + Runtime.Clock.UnscaledFrameTime;
        if (m_TimeWithoutNews > LongestGap || m_Time > LongestHold || HttpUtils.IsErrorDisplayed
            || !SceneManager.Instance.IsOnlyLoadedScene(ScenePaths.kMap))
            Release();
    }

    private static bool IsSomethingDue() =>
        LevelOutroController.Instance.WillRetryLevel
        || !MapSceneManager.Instance.IsCutsceneInProgress && (IsSceneOfQuestDue() || IsSceneOfTutorialDue());

    /// <summary>Quests wait for tutorials about other things.</summary>
    private static bool IsSceneOfQuestDue()
    {
        var (story, tutorials) = (QuestIntroOutroController.Instance, TutorialManager.Instance);
        return story.IsQuestDue()
            && (!tutorials.InTutorialMode || tutorials.IsActiveTutorialAboutQuest(story.CurrentQuest.id));
    }

    private static bool IsSceneOfTutorialDue() =>
        TutorialManager.Instance.GetNextAvailableTutorialFromTrigger(new(TutorialTriggerType.EnterMap, "")) is { } next
        && (next.tutorialStepConfigs ?? []).Any(static step => step.stepType == TutorialStepType.PlayCutScene);

    private void Release()
    {
        m_IsHeld = false;
        SceneManager.Instance.ReleaseCurtain();
    }
}
