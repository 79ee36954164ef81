/*
 * Sets the target of the shared LetterboxController in OnActivate and waits in OnStep while that
 * controller is busy.
 */
namespace Marrowick.Game;

public sealed class RuntimeLetterboxNode(LetterboxNode node) : RuntimeBaseNode<LetterboxNode>(node)
{
    private const float Covered = 0.2f;

    /// <summary>Less than a pixel.</summary>
    private const float HardlyCovered = 0.0001f;

    public override void OnActivate(RuntimeMapCutscene runtimeMapCutscene)
    {
        base.OnActivate(runtimeMapCutscene);
        var isOn = Node.letterboxOnOff == LetterboxNode.LetterboxOnOff.ON;
        // ON gives 0.2, or 0.0001 with hasNoBars, which still differs from the 0 of OFF.
        LetterboxController.Instance.SetLetterboxTarget(isOn ? Node.hasNoBars ? HardlyCovered : Covered : 0, !Node.instant);
        // Takes the bars away when the cutscene stops, even if no OFF node was reached.
        if (isOn)
            runtimeMapCutscene.AddStopAction(
                static () => LetterboxController.Instance.SetLetterboxTarget(0, animate: true));
    }

    public override NodeStepResult OnStep(RuntimeMapCutscene runtimeMapCutscene) =>
        LetterboxController.Instance.IsBusy ? NodeStepResult.Busy : Finish(runtimeMapCutscene);
}
