/*
 * Starts a cutscene whenever the watched skeleton starts an animation or raises an event whose
 * name is in one of the two authored lists. Started finds the skeleton and its animation state,
 * then subscribes; both handlers lead to TryPlayCutscene, which borrows a controller and plays the
 * cutscene on it. If the skeleton has a streaming node, each data load repeats unsubscribe, Init
 * and subscribe in that order, since the state held in m_SpineAnimationState may have been
 * replaced.
 */
using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Plays a cutscene when a figure in town starts certain animations or raises certain events.</summary>
public sealed class SpineTriggeredCutscene : Component
{
    [Authored] internal string[] m_SpineEventTrigger = [];
    [Authored] internal string[] m_StartLabelsToListenFor = [];

    /// <summary>Maximum number of simultaneous cutscenes. Further triggers are ignored.</summary>
    [Authored] internal int maxCutsceneInstances = 1;

    /// <summary>Gives each cutscene an object of its own, which is destroyed with this one.</summary>
    [Authored] internal bool spawnControllerAtRoot;

    [Authored] internal MapCutsceneContainer cutscene = new();

    /// <summary>Null for the figure on the same object.</summary>
    [Authored] internal SkeletonAnimation? m_SpineSkeleton;

    private readonly List<MapCutsceneController> m_CutsceneControllers = [];
    private AnimationState? m_SpineAnimationState;

    public bool TryPlayCutscene()
    {
        var controller = MapCutsceneController.Borrow(
            m_CutsceneControllers, maxCutsceneInstances, SceneObject,
            spawnControllerAtRoot ? "MapCutsceneController_SpineTriggeredCutscene_" : null);
        if (controller == null)
            return false;
        // Nodes can reach this object through the binding name "target".
        controller.PlayCopyOf(cutscene, new RuntimeBinding("target", new BindingValue(SceneObject)));
        return true;
    }

    protected override void Started()
    {
        Init();
        SubscribeToEvents();
    }

    protected override void Destroyed() => UnsubscribeToEvents();

    private void Init()
    {
        if (m_SpineSkeleton == null)
            m_SpineSkeleton = GetComponent<SkeletonAnimation>();
        // Without a skeleton the state stays null and subscribing does nothing, but
        // TryPlayCutscene still works when called directly.
        if (m_SpineSkeleton == null)
            return;
        var node = m_SpineSkeleton.GetComponent<MapStreamingNode>();
        if (node != null)
        {
            // Init runs again after every load, so the handler is removed first to keep a single
            // subscription. Removing one that is absent does nothing.
            node.OnDataLoaded -= OnStreamedIn;
            node.OnDataLoaded += OnStreamedIn;
        }
        if (m_SpineSkeleton.State is { } state)
            m_SpineAnimationState = state;
    }

    /// <summary>Subscribes to the figure again, since streaming has recreated it.</summary>
    private void OnStreamedIn(MapStreamingNode streamingNode)
    {
        // Must precede Init, which overwrites m_SpineAnimationState; afterwards the old state
        // could no longer be reached to detach the handlers.
        UnsubscribeToEvents();
        Init();
        SubscribeToEvents();
    }

    private void SubscribeToEvents()
    {
        if (m_SpineAnimationState is not { } state)
            return;
        if (m_StartLabelsToListenFor.Length > 0)
            state.Started += OnSpineAnimStart;
        if (m_SpineEventTrigger.Length > 0)
            state.Happened += OnSpineEvent;
    }

    private void UnsubscribeToEvents()
    {
        if (m_SpineAnimationState is not { } state)
            return;
        // Needs no check of the lists, because removing a handler that was not added has no
        // effect.
        state.Started -= OnSpineAnimStart;
        state.Happened -= OnSpineEvent;
    }

    private void OnSpineAnimStart(TrackEntry trackEntry)
    {
        if (m_StartLabelsToListenFor.Contains(trackEntry.Animation.Name))
            TryPlayCutscene();
    }

    private void OnSpineEvent(TrackEntry trackEntry, SkeletonNews news)
    {
        if (m_SpineEventTrigger.Contains(news.Event.Name))
            TryPlayCutscene();
    }
}
