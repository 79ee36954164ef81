namespace Marrowick.Game;

public sealed class RuntimeQueueForHardpointNode(QueueForHardpointNode node)
    : RuntimeBaseNode<QueueForHardpointNode>(node)
{
    private MapCharacter? character;
    private MapHardpoint? nextHardpoint;

    public override void OnActivate(RuntimeMapCutscene runtimeMapCutscene)
    {
        base.OnActivate(runtimeMapCutscene);
        character = NodeCharacter.ReadQuietly<MapCharacter>(runtimeMapCutscene, Node.character);
        var place = runtimeMapCutscene.Read(Node.nextHardpoint).gameObjectValue;
        nextHardpoint = place == null ? null : place.GetComponent<MapHardpoint>();
    }

    /// <summary>Going there ends the scene that he plays himself.</summary>
    public override NodeStepResult OnStep(RuntimeMapCutscene runtimeMapCutscene)
    {
        if (nextHardpoint == null || !nextHardpoint.SceneObject.IsActiveInTree || character == null)
            return Finish(runtimeMapCutscene);
        if (!MapHardpointManager.Instance.IsReserved(nextHardpoint) && !nextHardpoint.IsCooldownActive())
            character.GotoAndBeginHardpoint(nextHardpoint, warpToHardpoint: false);
        return NodeStepResult.Busy;
    }
}
