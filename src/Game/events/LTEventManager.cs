namespace Marrowick.Game;

/// <summary>Keeps the runs of limited-time events that the server reports. There are none yet.</summary>
public sealed class LTEventManager : ASingleton<LTEventManager>
{
    private readonly Dictionary<int, LTEventInstance> m_Instances = [];

    public LTEventInstance? GetEventInstanceWithId(int eventInstanceId) =>
        m_Instances.GetValueOrDefault(eventInstanceId);

    /// <summary>The event's run that matters now: the present one, else the next, else the last.</summary>
    public LTEventInstance? GetInstanceForEventWithId(int eventId)
    {
        var now = ServerTimeController.Instance.GetServerDateTime();
        return m_Instances.Values
            .Where(instance => instance.eventId == eventId)
            .MinBy(instance => (instance.GetTimeTense(now), instance.instanceId));
    }
}
