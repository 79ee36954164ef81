namespace Marrowick.Game;

/// <summary>Leads the player somewhere. Goes on when he is there, or cannot get there.</summary>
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
