namespace Marrowick.Game;

public sealed class RuntimeLetterboxNode(LetterboxNode node) : RuntimeBaseNode<LetterboxNode>(node)
{
    private const float Covered = 0.2f;

    public override void OnActivate(RuntimeMapCutscene runtimeMapCutscene)
    {
        base.OnActivate(runtimeMapCutscene);
        var share = Node.letterboxOnOff == LetterboxNode.LetterboxOnOff.ON ? Covered : 0;
        LetterboxController.Instance.SetLetterboxTarget(share, !Node.instant);
    }

    public override NodeStepResult OnStep(RuntimeMapCutscene runtimeMapCutscene) =>
        LetterboxController.Instance.IsBusy ? NodeStepResult.Busy : Finish(runtimeMapCutscene);
}
