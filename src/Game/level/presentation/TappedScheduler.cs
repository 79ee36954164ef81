using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Taps objects in order according to an authored schedule.</summary>
public sealed class TappedScheduler : Component
{
    [Authored] internal ScheduledEvent[] m_Schedule = [];

    private bool m_ScheduleStarted;
    private int m_EventIndex;
    private float m_ExcessTime;

    /// <summary>Starts the schedule, unless it is already running. Called by buttons and animations.</summary>
    public void StartSchedule() => (m_ScheduleStarted, m_ExcessTime) = (true, 0);

    public void UpdateSchedule(float deltaTime)
    {
        if (!m_ScheduleStarted)
            return;
        m_ExcessTime += deltaTime;
        while (m_EventIndex < m_Schedule.Length)
        {
            var next = m_Schedule[m_EventIndex];
            if (m_ExcessTime < next.delay)
                return;
            m_EventIndex++;
            m_ExcessTime -= next.delay;
            if (GameEntityLink.GetLinkedEntity(next.tappableObject) is not { } entity)
                return;
            // Set again, so that systems are triggered.
            entity.isTapped = false;
            entity.isTapped = true;
        }
        (m_ScheduleStarted, m_EventIndex) = (false, 0);
    }

    protected override void Frame() => UpdateSchedule(Runtime.Clock.FrameTime);

    public sealed class ScheduledEvent
    {
        /// <summary>Seconds after the previous entry.</summary>
        public float delay;

        public SceneObject? tappableObject;
    }
}
