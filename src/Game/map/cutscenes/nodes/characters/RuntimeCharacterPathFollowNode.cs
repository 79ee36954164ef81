/*
 * Walks a character along the node's points and holds the cutscene until it arrives. OnActivate
 * places the character, starts the walk and passes Arrive as callback, which sets the flag that
 * OnStep polls.
 */
namespace Marrowick.Game;

public sealed class RuntimeCharacterPathFollowNode(CharacterPathFollowNode node)
    : RuntimeBaseNode<CharacterPathFollowNode>(node)
{
    private MapCharacter? m_Character;
    private bool m_IsDone;

    public override void OnActivate(RuntimeMapCutscene runtimeMapCutscene)
    {
        base.OnActivate(runtimeMapCutscene);
        m_IsDone = false;
        m_Character = NodeCharacter.Read(runtimeMapCutscene, Node.character);
        if (m_Character == null)
        {
            m_IsDone = true;
            return;
        }
        if (Node.warpToStart && Node.pathPoints is [var start, ..])
        {
            m_Character.WarpTo(start);
            if (Node.warpFacing != CharacterPathFollowNode.Facing.Unchanged)
                m_Character.SetFlipX(Node.warpFacing == CharacterPathFollowNode.Facing.Left);
        }
        if (Node.clearOverrideAnimation)
            m_Character.ClearOverrideAnimation();
        m_Character.SetRunning(Node.isRunning);
        // Arrive captures this local, so it stops the running of the character that was sent,
        // whatever the field holds by then.
        var walker = m_Character;
        // The pattern needs at least two points. For A, B, C and a walker away from A, it finds
        // its own way to C and B is ignored.
        if (Node.findsWay && Node.pathPoints is [var first, .., var last] && !walker.IsNear(first))
            walker.PathTo(last, Node.fastForwardIfOffscreen, Arrive);
        else
            walker.FollowPath([.. Node.pathPoints], Node.fastForwardIfOffscreen, Arrive);
        // The |= keeps a true value that Arrive may have set during the call above.
        m_IsDone |= Node.exitNodeNow;

        void Arrive()
        {
            m_IsDone = true;
            walker.SetRunning(false);
        }
    }

    public override NodeStepResult OnStep(RuntimeMapCutscene runtimeMapCutscene) =>
        // Do not wait for a character that has left the town, or was sent elsewhere.
        m_IsDone || m_Character == null || !m_Character.IsPathing
            ? Finish(runtimeMapCutscene)
            : NodeStepResult.Busy;
}
