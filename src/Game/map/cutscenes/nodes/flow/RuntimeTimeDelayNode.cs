/*
 * Holds the cutscene for a number of seconds read on activation. The end is stored as a point in
 * time, so OnStep only compares it with the clock.
 */
using Marrowick.Engine;

namespace Marrowick.Game;

public sealed class RuntimeTimeDelayNode(TimeDelayNode node) : RuntimeBaseNode<TimeDelayNode>(node)
{
    private DateTimeOffset m_EndTime;

    public override void OnActivate(RuntimeMapCutscene runtimeMapCutscene)
    {
        base.OnActivate(runtimeMapCutscene);
        var delaySeconds = runtimeMapCutscene.Read(Node.seconds).randFloatValue;
        m_EndTime = Runtime.Clock.UtcDate.AddSeconds(delaySeconds);
    }

    /// <summary>
    /// Skipping the cutscene ends the delay at once.
    /// </summary>
    public override NodeStepResult OnStep(RuntimeMapCutscene runtimeMapCutscene) =>
        runtimeMapCutscene.IsSkipped || Runtime.Clock.UtcDate > m_EndTime ? Finish(runtimeMapCutscene) : NodeStepResult.Busy;
}
