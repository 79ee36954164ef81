/*
 * Turns the schedule of cooking events into one EventState and applies it to objects and looping
 * animations in town. Created applies it once and then listens to the event manager, whose
 * refreshes and status changes run HandleEventStateChange again; an unlocked feature only asks for
 * a refresh. The last applied state is kept, so repeated notifications change nothing.
 */
using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Shows and hides the cooking event's parts in town according to its schedule.</summary>
public sealed class MapCookingEventActivator : Component
{
    /// <summary>0 for any venue.</summary>
    [Authored] internal int m_VenueId;
    [Authored] internal ObjectActivation[] m_ObjectActivations = [];
    [Authored] internal AnimationTrigger[] m_AnimationTriggers = [];

    private LTEventInstance? m_CurrentEvent;
    /// <summary>
    /// The instance that m_CurrentEvent held before its last change. It lets an event still count
    /// as Ended once the manager no longer returns it.
    /// </summary>
    private LTEventInstance? m_PreviousEvent;
    private EventState m_CurrentEventState;
    private bool m_FirstUpdate = true;

    public enum EventState
    {
        /// <summary>
        /// The order of the values matters: HandleEventStateChange takes all those above Inactive
        /// as tied to an event.
        /// </summary>
        Unknown = 0,
        Locked = 1,
        Inactive = 2,
        Pending = 3,
        Active = 4,
        Ended = 5,
    }

    private static LTEventManager Events => LTEventManager.Instance;

    public static void RefreshInstances(bool force) => Events.RefreshEventInstances(force);

    /// <summary>
    /// Not a pure query: it may request a refresh, and it moves m_CurrentEvent to m_PreviousEvent
    /// when the instance changes.
    /// </summary>
    public EventState GetCurrentEventState()
    {
        if (!LTEventManager.IsCookingFeatureAvailable())
            return EventState.Locked;
        if (!Events.EventInstancesValid)
        {
            RefreshInstances(force: true);
            return EventState.Unknown;
        }
        var now = ServerTimeController.Instance.GetServerDateTime();
        var instance = Events.GetActiveOrScheduledEventOfType(LTEventType.cooking, now);
        if (instance != m_CurrentEvent)
            (m_PreviousEvent, m_CurrentEvent) = (m_CurrentEvent, instance);
        // Without an instance the switch reaches the last case. If event A was current and the
        // manager now returns none, A has become m_PreviousEvent, and the result is Ended if A is
        // over, otherwise Inactive.
        return instance?.GetTimeTense(now) switch
        {
            TimeTense.Future => EventState.Pending,
            TimeTense.Present => EventState.Active,
            TimeTense.Past => EventState.Ended,
            _ => m_PreviousEvent?.HasEnded(now) == true ? EventState.Ended : EventState.Inactive,
        };
    }

    public void HandleEventStateChange()
    {
        var state = GetCurrentEventState();
        // An event at another venue counts as none here. With m_VenueId 3 and an active event at
        // venue 5, Active (4) becomes Inactive (2).
        if (m_VenueId > 0 && state > EventState.Inactive
            && (m_CurrentEvent ?? m_PreviousEvent)?.chapterPath.venueId != m_VenueId)
            state = EventState.Inactive;
        // m_CurrentEventState starts as Unknown, so as long as the instances are not valid the
        // first calls end here, and m_FirstUpdate stays true for the first known state.
        if (state == m_CurrentEventState)
            return;
        m_CurrentEventState = state;
        foreach (var activation in m_ObjectActivations)
        {
            foreach (var entry in activation.m_EventStates.Where(entry => entry.m_EventState == state))
            {
                // The first applied state sets all its entries. Later ones skip those with
                // m_AvoidAbruptChanges, so these objects don't appear or vanish while the player
                // looks on.
                if (m_FirstUpdate || !entry.m_AvoidAbruptChanges)
                    GameObjectUtils.LazySetActive(activation.m_MapObject, entry.m_Active);
            }
        }
        foreach (var trigger in m_AnimationTriggers.Where(trigger => trigger.m_EventState == state))
            trigger.m_SkeletonAnimation.State?.SetAnimation(0, trigger.m_AnimationName, loop: true);
        m_FirstUpdate = false;
    }

    protected override void Created()
    {
        HandleEventStateChange();
        Events.OnEventInstancesRefreshed += HandleEventStateChange;
        Events.OnEventStatusChanged += HandleEventStateChange;
        GameEventManager.AddObserver<FeatureUnlockedEvent>(OnFeatureUnlocked);
    }

    protected override void Destroyed()
    {
        GameEventManager.RemoveObserver<FeatureUnlockedEvent>(OnFeatureUnlocked);
        // The manager may be gone before this component when the game shuts down, and then there
        // is nothing to unsubscribe from.
        if (LTEventManager.InstanceOrNull is not { } events)
            return;
        events.OnEventInstancesRefreshed -= HandleEventStateChange;
        events.OnEventStatusChanged -= HandleEventStateChange;
    }

    private static void OnFeatureUnlocked(GameEvent gameEvent) => RefreshInstances(force: false);

    internal sealed class ObjectActivation
    {
        public SceneObject m_MapObject = null!;
        public ObjectActivationState[] m_EventStates = [];
    }

    internal sealed class ObjectActivationState
    {
        public EventState m_EventState;
        public bool m_Active;

        /// <summary>Delays changes that would happen in the player's view.</summary>
        public bool m_AvoidAbruptChanges;
    }

    internal sealed class AnimationTrigger
    {
        public EventState m_EventState;
        public SkeletonAnimation m_SkeletonAnimation = null!;
        public string m_AnimationName = "";
    }
}
