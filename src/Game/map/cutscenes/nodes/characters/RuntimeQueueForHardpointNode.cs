/*
 * Keeps a character waiting until a hardpoint is free, then sends it there. OnActivate resolves
 * the character and the hardpoint, and OnStep checks again on each step.
 */
namespace Marrowick.Game;

public sealed class RuntimeQueueForHardpointNode(QueueForHardpointNode node)
    : RuntimeBaseNode<QueueForHardpointNode>(node)
{
    private MapCharacter? m_Character;
    private MapHardpoint? m_NextHardpoint;

    public override void OnActivate(RuntimeMapCutscene runtimeMapCutscene)
    {
        base.OnActivate(runtimeMapCutscene);
        m_Character = NodeCharacter.ReadQuietly<MapCharacter>(runtimeMapCutscene, Node.character);
        var place = runtimeMapCutscene.Read(Node.nextHardpoint).gameObjectValue;
        m_NextHardpoint = place == null ? null : place.GetComponent<MapHardpoint>();
    }

    /// <summary>Sends the character to the spot, which ends the character's own cutscene.</summary>
    public override NodeStepResult OnStep(RuntimeMapCutscene runtimeMapCutscene)
    {
        // Gives up the wait when the spot is gone or inactive, or there is no character.
        if (m_NextHardpoint == null || !m_NextHardpoint.SceneObject.IsActiveInTree || m_Character == null)
            return Finish(runtimeMapCutscene);
        if (!MapHardpointManager.Instance.IsReserved(m_NextHardpoint) && !m_NextHardpoint.IsCooldownActive())
            m_Character.GotoAndBeginHardpoint(m_NextHardpoint, warpToHardpoint: false);
        // Stays busy after sending as well, since the node has no finish of its own on this route.
        return NodeStepResult.Busy;
    }
}
