using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Fires an output of a node whenever a figure's animation reaches an event that the node names.</summary>
/// <param name="names">Names of the events, one for each output after the first.</param>
internal sealed class NodeFigureEvents(IReadOnlyList<string> names)
{
    private RuntimeMapCutscene? m_Run;
    private RuntimeBaseNode? m_Node;
    private AnimationState? m_Heard;

    /// <summary>True as long as there are events to listen to, but no figure.</summary>
    public bool IsWaiting => names.Count > 0 && m_Heard is null;

    public void Listen(RuntimeMapCutscene run, RuntimeBaseNode node, AnimationState state)
    {
        (m_Run, m_Node, m_Heard) = (run, node, state);
        state.Happened += OnSpineEvent;
        run.AddCleanupAction(StopListening);
    }

    public void StopListening()
    {
        if (m_Heard is { } state)
            state.Happened -= OnSpineEvent;
        m_Heard = null;
    }

    private void OnSpineEvent(TrackEntry trackEntry, SkeletonNews news)
    {
        for (var i = 0; i < names.Count; i++)
        {
            if (names[i] == news.Event.Name)
                m_Run!.FireOutput(m_Node!, i + 1);
        }
    }
}
