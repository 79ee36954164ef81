namespace Marrowick.Game;

public sealed class RuntimeCharacterPathFollowNode(CharacterPathFollowNode node)
    : RuntimeBaseNode<CharacterPathFollowNode>(node)
{
    private MapCharacter? character;
    private bool isDone;

    public override void OnActivate(RuntimeMapCutscene runtimeMapCutscene)
    {
        base.OnActivate(runtimeMapCutscene);
        isDone = false;
        character = NodeCharacter.Read(runtimeMapCutscene, Node.character);
        if (character == null)
        {
            isDone = true;
            return;
        }
        if (Node.warpToStart && Node.pathPoints is [var start, ..])
        {
            character.WarpTo(start);
            if (Node.warpFacing != CharacterPathFollowNode.Facing.Unchanged)
                character.SetFlipX(Node.warpFacing == CharacterPathFollowNode.Facing.Left);
        }
        if (Node.clearOverrideAnimation)
            character.ClearOverrideAnimation();
        character.SetRunning(Node.isRunning);
        var walker = character;
        walker.FollowPath([.. Node.pathPoints], Node.fastForwardIfOffscreen, () =>
        {
            isDone = true;
            walker.SetRunning(false);
        });
        isDone |= Node.exitNodeNow;
    }

    public override NodeStepResult OnStep(RuntimeMapCutscene runtimeMapCutscene) =>
        // Nobody waits for who has left the town.
        isDone || character == null ? Finish(runtimeMapCutscene) : NodeStepResult.Busy;
}
