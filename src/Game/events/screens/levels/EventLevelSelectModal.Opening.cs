/*
 * Checks that an event can be played, chooses the level to start with and opens the screen for it.
 * OpenForEvent stores the event and the suggested level in shared state first, because the screen
 * reads them from there. A venue event fills the instance that is already open, while other events
 * request the level's details, push their scene and fill it once loaded. The outcome goes to the
 * caller's callback, at once for a refusal and later when a request is involved.
 */
namespace Marrowick.Game;

/// <remarks>Opens the level select screen.</remarks>
public partial class EventLevelSelectModal
{
    /// <summary>
    /// Lives in the game state and not in the screen, since OpenForEvent sets it before the scene
    /// exists.
    /// </summary>
    private protected static LevelPath m_suggestedEventLevelId => GameState.Of<Seat>().Suggested;

    /// <summary>Undefined while no such screen is open.</summary>
    public static LevelPath SelectedLevel =>
        CurrentInstance is var modal && modal != null ? modal.m_SelectedLevelPath : LevelPath.Undefined;

    /// <summary>Returns a level with uncollected rewards; below 1 when there is none.</summary>
    public static int GetRewardLevelId() => FindRewardLevel() is { IsDefined: true } level ? level.levelId : -1;

    /// <summary>Requires an open home screen for a venue event, because its levels are part of it.</summary>
    /// <param name="suggestedEventLevel">Level that the player should play next, if known.</param>
    /// <param name="onComplete">Called with whether the screen is open.</param>
    public static void OpenForEvent(
        LTEventInstance? eventInstance, LevelPath suggestedEventLevel, Action<bool>? onComplete)
    {
        if (!LTEventInstance.IsValid(eventInstance)
            || !LTEventManager.IsNIPFeatureAvailable() && !LTEventManager.IsVVEFeatureAvailable())
        {
            Tell(false);
            return;
        }
        // The null-forgiving marks rely on the validity check above.
        var (instance, ltEvent) = (eventInstance!, eventInstance!.ltEvent!);
        Selection.SelectLTEventInstance(instance);
        GameState.Of<Seat>().Suggested = suggestedEventLevel;
        // The order matters: the level with uncollected rewards is selected second, so that it
        // takes precedence over the suggested one.
        Selection.SelectLevelPath(suggestedEventLevel);
        Selection.SelectLevelPath(FindRewardLevel());
        // Comes after both selections because it checks their result. An event that has ended is
        // refused even with a valid level.
        if (!LTEventUtils.EnsureValidEventLevelSelected(instance) || LTEventUtils.IsEventEnded(instance, Now))
            Tell(false);
        else if (ltEvent.type == LTEventType.vve)
            Tell(TryPopulate(ltEvent.id));
        else if (ltEvent.GetLevelSelectModal() is { } scene)
            Push(instance, scene.Path, Tell);
        else
            RefuseWithout(ltEvent, Tell);

        void Tell(bool isOpen) => InvokeUtils.ProtectedInvoke(onComplete, isOpen);
    }

    private static void RefuseWithout(LTEvent ltEvent, Action<bool> tell)
    {
        DebugUtils.LogError($"Event with id {ltEvent.id} defines no level select modal! Can't open level select!");
        tell(false);
    }

    /// <summary>
    /// Requests the details before the scene is pushed, so that the screen can open with them. A
    /// failed request and a failed scene both report false.
    /// </summary>
    private static void Push(LTEventInstance instance, AssetPath scene, Action<bool> tell) =>
        LevelConfigController.Instance.CallLevelInit(
            Selection.GetLevelSelection().path, Selection.SelectedLevelType, instance,
            (_, answer) => SceneManager.Instance.PushScene(
                scene,
                _ =>
                {
                    // Stored before TryPopulate, so that the details are there when the screen is
                    // filled. If no instance exists, this is skipped and TryPopulate reports
                    // false.
                    if (CurrentInstance is var modal && modal != null)
                        modal.m_CurLevelInitResponse = (LevelInitResponse)answer;
                    tell(TryPopulate(instance.eventId));
                },
                _ => tell(false)),
            (_, _, _) => tell(false));

    private static bool TryPopulate(int eventId)
    {
        var modal = CurrentInstance;
        if (modal == null)
            return false;
        modal.Populate(eventId);
        return true;
    }

    /// <summary>
    /// Returns the first level in play order that is both unlocked and has something to collect.
    /// Without a current event instance there is none.
    /// </summary>
    private static LevelPath FindRewardLevel()
    {
        if (LTEventUtils.GetEventInstance(LTEventUtils.GetCurrentEventId()) is not { } instance)
            return LevelPath.Undefined;
        var found = LevelsOf(instance).FirstOrDefault(level =>
            LTEventUtils.IsEventLevelUnlocked(instance, level)
            && LTEventUtils.LevelHasRewardToCollect(instance.GetStateForLevel(level)));
        // An empty search yields the default value, which is turned into Undefined so that callers
        // see a single value for no level.
        return found.IsDefined ? found : LevelPath.Undefined;
    }

    /// <summary>Sorted by play order.</summary>
    private protected static IEnumerable<LevelPath> LevelsOf(LTEventInstance instance) =>
        instance is LTEventInstanceVVE venueEvent
            ? venueEvent.GetAllLevelsInEvent()
            : instance.chapter?.levels.Keys.Select(id => new LevelPath(instance.chapterPath, id)) ?? [];
}
