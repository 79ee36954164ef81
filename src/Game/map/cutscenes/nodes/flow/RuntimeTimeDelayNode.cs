using Marrowick.Engine;

namespace Marrowick.Game;

public sealed class RuntimeTimeDelayNode(TimeDelayNode node) : RuntimeBaseNode<TimeDelayNode>(node)
{
    private DateTimeOffset endTime;

    public override void OnActivate(RuntimeMapCutscene runtimeMapCutscene)
    {
        base.OnActivate(runtimeMapCutscene);
        var delaySeconds = runtimeMapCutscene.Read(Node.seconds).randFloatValue;
        endTime = Runtime.Clock.UtcDate.AddSeconds(delaySeconds);
    }

    public override NodeStepResult OnStep(RuntimeMapCutscene runtimeMapCutscene) =>
        Runtime.Clock.UtcDate > endTime ? Finish(runtimeMapCutscene) : NodeStepResult.Busy;
}
