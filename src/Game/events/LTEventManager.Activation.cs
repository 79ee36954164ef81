/*
 * Turns refreshed and newly added runs into delayed start actions. ActivateRefreshed goes through
 * the whole list from the server and ActivateNew through the additions; both filter by event type
 * and hand the run to CallOnEventActivated, which works out a delay from server time. When the
 * delay is over, OnEventActivated queues or re-enables a tutorial and raises OnEventStarted. The
 * type lists are put back to their defaults at the end of each handled refresh.
 */
namespace Marrowick.Game;

/// <summary>Actions that run automatically when an event begins.</summary>
public sealed partial class LTEventManager
{
    /// <summary>Minimum seconds in town before the tutorial may start.</summary>
    private const float TutorialWait = 3;

    /// <summary>
    /// With the defaults, a venue run is considered on each refresh that lists it, but a cooking
    /// run only on the refresh that adds it.
    /// </summary>
    private static readonly LTEventType[] s_DefaultRefreshedTypes = [LTEventType.vve];
    private static readonly LTEventType[] s_DefaultNewTypes = [LTEventType.cooking];

    private IReadOnlyList<LTEventType> m_RefreshedEventsToCallOnActivatedMethod = s_DefaultRefreshedTypes;
    private IReadOnlyList<LTEventType> m_NewEventsToCallOnActivatedMethod = s_DefaultNewTypes;

    public event Action? OnEventStarted;

    /// <summary>False while an event tutorial is waiting to be shown in town.</summary>
    public bool CanStartInteraction =>
        LTEventUtils.IsVVEIntroTutorialCompleted()
        || !MapContentQueue.HasUpcomingContentOfType(ContentType.TriggerVVETutorial);

    /// <summary>Sets the types of events that count as newly activated after the next refresh; null for none.</summary>
    public void SetRefreshedEventsToCallOnActivatedMethod(IReadOnlyList<LTEventType>? types) =>
        m_RefreshedEventsToCallOnActivatedMethod = types ?? [];

    /// <summary>
    /// A run without an event matches no list and is therefore not activated.
    /// </summary>
    private static bool IsOfType(LTEventInstance instance, IReadOnlyList<LTEventType> types) =>
        instance.ltEvent is { } ltEvent && types.Contains(ltEvent.type);

    private static void ShowTutorial(LTEventInstance instance)
    {
        const string name = TutorialUtils.TutorialName_OdalieVaultEvent;
        // Repeated refreshes can activate the same run several times, so this check keeps a second
        // tutorial out of the queue.
        if (MapContentQueue.HasActiveOrUpcomingContentOfType(ContentType.TriggerVVETutorial))
            return;
        MapContentQueue.TryEnqueue(new MapQContent_VVETriggerTutorial(
            TutorialManager.Instance.GetTutorialTrigger(name),
            name,
            instance,
            [AssetRequirementSet.GetInstance(AssetRequirementNames.kAllMapBackgrounds)],
            showAtEndOfQueue: true,
            TutorialWait));
    }

    private void ActivateRefreshed(IEnumerable<LTEventInstance> instances)
    {
        var now = ServerTimeController.Instance.GetServerDateTime();
        var hasAny = false;
        foreach (var instance in instances.Where(
            instance => IsOfType(instance, m_RefreshedEventsToCallOnActivatedMethod)))
        {
            // Stays false when no run of the chosen types is active or scheduled, which together
            // with a finished intro tutorial leads to the trigger below.
            hasAny |= instance.IsActiveOrScheduled(now);
            CallOnEventActivated(instance);
        }
        if (!hasAny && LTEventUtils.IsVVEIntroTutorialCompleted())
            GGWUtils.TriggerTutorial();
    }

    private void ActivateNew(IEnumerable<LTEventInstance> instances)
    {
        foreach (var instance in instances.Where(instance => IsOfType(instance, m_NewEventsToCallOnActivatedMethod)))
            CallOnEventActivated(instance);
    }

    /// <summary>
    /// Must come after both activation steps, because they read the lists. A list set from outside
    /// thus lasts for one handled refresh.
    /// </summary>
    private void RestoreActivationLists() =>
        (m_RefreshedEventsToCallOnActivatedMethod, m_NewEventsToCallOnActivatedMethod) =
            (s_DefaultRefreshedTypes, s_DefaultNewTypes);

    private void CallOnEventActivated(LTEventInstance instance)
    {
        var now = ServerTimeController.Instance.GetServerDateTime();
        var untilStart = instance.GetTimeUntilStart(now);
        // With 60 seconds until the start, a venue run gets 60.5 and a cooking run 70. A cooking
        // run already under way, a past run and other types get null, so nothing is scheduled.
        double? delay = (instance.ltEvent?.type, instance.GetTimeTense(now)) switch
        {
            (LTEventType.vve, TimeTense.Present or TimeTense.Future) => untilStart + 0.5,
            (LTEventType.cooking, TimeTense.Future) => untilStart + 10,
            _ => null,
        };
        if (delay is { } seconds)
            DelayedCallbackExecutor.Instance.Add(() => OnEventActivated(instance), (float)seconds);
    }

    private void OnEventActivated(LTEventInstance instance)
    {
        // Only venue and cooking runs are given a delay, so the else branch serves cooking.
        if (instance.ltEvent?.type == LTEventType.vve)
            ShowTutorial(instance);
        else
            TutorialManager.Instance.AllowTutorialToRetry(TutorialUtils.TutorialName_CookingEvent);
        InvokeUtils.ProtectedInvoke(OnEventStarted);
    }
}
