namespace Marrowick.Game;

/// <summary>Opens a deep link. Continues when the player has arrived or the link has failed.</summary>
public sealed class FollowDeepLinkTutorialStepSystem(Contexts contexts)
    : TutorialStepSystem<FollowDeepLinkTutorialStepComponent>(contexts)
{
    protected override void Do(TutorialEntity entity, FollowDeepLinkTutorialStepComponent step)
    {
        if (StepParams.Text(step.stepParams, "url") is not { } url)
        {
            DebugUtils.LogError("A tutorial is to follow a link, but has none.");
            return;
        }
        DeepLinkManager.HandleUrl(
            url, ignoreRestrictions: true, requireLogin: true, _ => Finish(entity, step));
    }
}
