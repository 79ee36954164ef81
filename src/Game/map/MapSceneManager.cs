using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>
/// Gives the rest of the game access to the objects of the town's scene. Destroyed with the scene, so that the next
/// visit reflects the current date.
/// </summary>
public sealed partial class MapSceneManager : ASingleton<MapSceneManager>
{
    private EntireSceneTinter? m_EntireSceneTinter;
    private MapCutsceneController? m_CurrentCutscene;

    /// <summary>Receives the result of the current cutscene.</summary>
    private Action<SuccessFailCancel>? m_OnCutsceneEnded;

    public MapSceneManager() => Runtime.Scenes.SceneUnloaded += OnSceneUnloaded;

    /// <summary>Null outside the town.</summary>
    public MapInput? mapInput { get; private set; }

    /// <summary>Local time in hours since midnight, kept from the first read.</summary>
    public float LatchedLocalTimeOfDay
    {
        get
        {
            if (field <= 0)
                field = (float)Runtime.Clock.LocalDate.TimeOfDay.TotalHours;
            return field;
        }
    }

    /// <summary>Server time for date-dependent content, kept so that nothing changes during a visit.</summary>
    public DateTime LatchedServerTime
    {
        get
        {
            if (field == default)
                field = ServerTimeController.Instance.GetServerDateTime();
            return field;
        }
    }

    public bool IsCutsceneInProgress => m_CurrentCutscene != null;

    /// <summary>Blocks input and queued popups in town until the same source calls the matching pop.</summary>
    public static void PushDisable(MapQueuePauseSource mapQueuePauser)
    {
        if (MapContentQueue.InstanceExists)
            MapContentQueue.Instance!.Pause(mapQueuePauser);
        var input = Instance.mapInput;
        if (input != null)
            input.PushDisable();
    }

    public static void PopDisable(MapQueuePauseSource mapQueuePauser)
    {
        if (MapContentQueue.InstanceExists)
            MapContentQueue.Instance!.Unpause(mapQueuePauser);
        var input = Instance.mapInput;
        if (input != null)
            input.PopDisable();
    }

    public static MapNIPEventArea? GetNIPEventArea(int eventId) =>
        Runtime.Scenes.FindAll<MapNIPEventArea>().Find(area => area.eventId == eventId);

    public static MapVVEEventArea? GetVVEEventArea(int eventId) =>
        Runtime.Scenes.FindAll<MapVVEEventArea>().Find(area => area.eventId == eventId);

    /// <param name="childOf">Limits the search to its descendants.</param>
    public static SceneObject? FindNamedMapObject(
        string mapObjectName, bool searchInactive = false, SceneObject? childOf = null) =>
        Runtime.Scenes.FindAll<NamedMapObject>(searchInactive)
            .Where(named => named.mapObjectName == mapObjectName)
            .Select(static named => named.SceneObject)
            .FirstOrDefault(thing => childOf == null || HasAsAParent(thing, childOf));

    public static bool HasAsAParent(SceneObject t, SceneObject parent) => t != parent && t.IsSelfOrBelow(parent);

    /// <summary>Returns null when no cutscene is playing.</summary>
    public MapCutscene? GetCurrentCutscene() => m_CurrentCutscene == null ? null : m_CurrentCutscene.cutscene.cutscene;

    public void RegisterMapInput(MapInput input) => mapInput = input;

    public void UnregisterMapInput(MapInput input)
    {
        if (ReferenceEquals(mapInput, input))
            mapInput = null;
    }

    /// <summary>
    /// Whether no window is open or opening, and no level is being requested. Actions that begin with an animation in
    /// town must check it afterwards, as the player may have tapped something else meanwhile.
    /// </summary>
    public static bool IsTownOnTop =>
        !SceneManager.Instance.IsTransitioning
        && SceneManager.Instance.IsTopLoadedScene(ScenePaths.kMap)
        && !LevelConfigController.Instance.IsExecutingRequests();

    public bool GetIsMapInputDisabled() =>
        SceneManager.Instance.IsTransitioning
        || mapInput != null && !mapInput.IsEnabled;

    /// <inheritdoc cref="PlayCutscene(MapCutsceneContainer, Action{SuccessFailCancel}?)"/>
    public void PlayCutscene(MapCutscene? mapCutscene, Action<SuccessFailCancel>? onComplete)
    {
        if (mapCutscene == null)
        {
            DebugUtils.LogError("Can't play a null cutscene!");
            InvokeUtils.ProtectedInvoke(onComplete, SuccessFailCancel.Failure);
            return;
        }
        PlayCutscene(new MapCutsceneContainer { cutscene = mapCutscene }, onComplete);
    }

    /// <summary>Plays a cutscene. Fails when one is already playing.</summary>
    /// <param name="onComplete">Also called when the player leaves town before the end.</param>
    public void PlayCutscene(MapCutsceneContainer wanted, Action<SuccessFailCancel>? onComplete)
    {
        if (m_CurrentCutscene != null)
        {
            var requested = wanted.cutscene == null ? wanted.cutsceneAssetName : wanted.cutscene.Name;
            DebugUtils.LogError(
                "Can't start a cutscene when one is already in progress! Current cutscene: "
                + $"'{GetCurrentCutscene()}' Requested cutscene: '{requested}'");
            InvokeUtils.ProtectedInvoke(onComplete, SuccessFailCancel.Failure);
            return;
        }
        var stage = SceneObject.Create("MapCutsceneController");
        if (mapInput != null && mapInput.SceneObject.Scene is { } scene)
            Runtime.Scenes.Move(stage, scene);
        m_CurrentCutscene = stage.AddComponent<MapCutsceneController>();
        (m_CurrentCutscene.cutscene, m_CurrentCutscene.deleteWhenFinished) = (wanted, true);
        m_OnCutsceneEnded = onComplete;
        m_CurrentCutscene.onComplete = EndCutscene;
    }

    /// <summary>Whether the player can skip what is playing in town.</summary>
    public bool CanSkipCutscene => m_CurrentCutscene != null
        && m_CurrentCutscene.runtimeMapCutscene is { IsSkipped: false } && SceneManager.Instance.StoryInProgress;

    /// <summary>Runs the rest of the cutscene at once, behind a dark screen.</summary>
    public void SkipCutscene()
    {
        const float speed = 20;
        if (!CanSkipCutscene)
            return;
        var run = m_CurrentCutscene!.runtimeMapCutscene!;
        run.IsSkipped = true;
        EndSentence();
        LetterboxController.Instance.SetLetterboxTarget(1, animate: true);
        Runtime.Clock.TimeScale = speed;
        run.AddCleanupAction(static () =>
        {
            Runtime.Clock.TimeScale = 1;
            LetterboxController.Instance.SetLetterboxTarget(0, animate: true);
        });
    }

    /// <summary>Ends what people in town are saying, so that the cutscene continues.</summary>
    public static void EndSentence()
    {
        foreach (var person in Runtime.Scenes.FindAll<MapCharacter>())
            person.ClearSpeechBubbles();
    }

    /// <summary>Tints the town, replacing any earlier tint. Objects below the given roots are left out.</summary>
    /// <param name="fadeInTime">Seconds.</param>
    public void TintEntireSceneExcept(Colour tintColor, IReadOnlyList<SceneObject> exceptRoots, float fadeInTime)
    {
        if (m_EntireSceneTinter != null)
            m_EntireSceneTinter.StopAndDestroy();
        var holder = SceneObject.Create("MapSceneManager_EntireSceneTinter");
        if (exceptRoots.Count > 0 && exceptRoots[0].Scene is { } scene)
            Runtime.Scenes.Move(holder, scene);
        m_EntireSceneTinter = holder.AddComponent<EntireSceneTinter>();
        m_EntireSceneTinter.Init(tintColor, exceptRoots, fadeInTime);
    }

    public void ReleaseEntireSceneTint()
    {
        if (m_EntireSceneTinter != null)
            m_EntireSceneTinter.FadeOutAndDestroy();
    }

    public void PushPanZoomLimitsForNIPEvent(int eventId, bool errorIfNotFound) =>
        DoWithArea(GetNIPEventArea(eventId), static area => area.PushPanZoomLimits(), eventId, errorIfNotFound);

    public void PopPanZoomLimitsForNIPEvent(int eventId) =>
        DoWithArea(GetNIPEventArea(eventId), static area => area.PopPanZoomLimits(), eventId, false);

    public void PushPanZoomLimitsForVVEEvent(int eventId, bool errorIfNotFound) =>
        DoWithArea(GetVVEEventArea(eventId), static area => area.PushPanZoomLimits(), eventId, errorIfNotFound);

    public void PopPanZoomLimitsForVVEEvent(int eventId) =>
        DoWithArea(GetVVEEventArea(eventId), static area => area.PopPanZoomLimits(), eventId, false);

    public override void Destroy()
    {
        Runtime.Scenes.SceneUnloaded -= OnSceneUnloaded;
        base.Destroy();
    }

    private static void DoWithArea<T>(T? area, Action<T> act, int eventId, bool errorIfNotFound) where T : Component
    {
        if (area != null)
            act(area);
        else if (errorIfNotFound)
            DebugUtils.LogError($"PushPanZoomLimitsForEvent event not found: {eventId}");
    }

    private void EndCutscene(SuccessFailCancel result)
    {
        var onEnded = m_OnCutsceneEnded;
        (m_CurrentCutscene, m_OnCutsceneEnded) = (null, null);
        InvokeUtils.ProtectedInvoke(onEnded, result);
    }

    /// <summary>Destroys the manager, unless the next town is already loaded.</summary>
    private void OnSceneUnloaded(Scene scene)
    {
        // A controller that is destroyed with its scene reports nothing.
        if (m_CurrentCutscene == null && m_OnCutsceneEnded is not null && !SceneManager.Instance.IsRestarting)
            EndCutscene(SuccessFailCancel.UserCancel);
        if (scene.Name == ScenePaths.kMap.name && mapInput == null)
            Destroy();
    }
}
