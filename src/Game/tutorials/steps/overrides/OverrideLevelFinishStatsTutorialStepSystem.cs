namespace Marrowick.Game;

/// <summary>"1,20": how many hearts a guest has given. Counts until the tutorial ends.</summary>
public sealed class OverrideLevelFinishStatsTutorialStepSystem(Contexts contexts)
    : TutorialStepSystem<OverrideLevelFinishStatsTutorialStepComponent>(contexts)
{
    protected override void Do(TutorialEntity entity, OverrideLevelFinishStatsTutorialStepComponent step)
    {
        step.heartsCollectedPerCustomer = [];
        foreach (var (name, value) in step.stepParams ?? [])
        {
            if (name.StartsWith("hearts_per_customer", StringComparison.OrdinalIgnoreCase)
                && value.Split(',') is [var guest, var hearts, ..])
                step.heartsCollectedPerCustomer[int.Parse(guest)] = int.Parse(hearts);
        }
        TutorialManager.Instance.OverrideLevelFinishStats(entity);
        // The entity stays: the screens ask it.
        step.onFinished?.Invoke();
    }
}
