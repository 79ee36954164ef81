/*
 * Subscribes to a skeleton's animation events while enabled and calls the subclass's OnEvent when
 * the chosen one occurs. Enabled looks the event up by name, and Listen compares each incoming
 * event with that result.
 */
using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Reacts to an event in a figure's animations.</summary>
public abstract class AOnSpineEvent : Component
{
    [Authored] internal SkeletonAnimation m_ObservedSkeleton;
    [Authored] internal string m_ObservedEventName = "";

    /// <summary>Null when the figure does not have the event.</summary>
    private SkeletonEvent? m_ObservedData;

    protected abstract void OnEvent();

    protected override void Enabled()
    {
        if (m_ObservedSkeleton.State is not { } state)
            return;
        m_ObservedData = state.Data.FindEvent(m_ObservedEventName);
        // Removing first keeps a repeated Enabled from subscribing twice, which would run OnEvent
        // twice per event.
        state.Happened -= Listen;
        state.Happened += Listen;
    }

    protected override void Disabled()
    {
        if (m_ObservedSkeleton.State is { } state)
            state.Happened -= Listen;
    }

    private void Listen(TrackEntry entry, SkeletonNews news)
    {
        if (news.Event == m_ObservedData)
            OnEvent();
    }
}
