namespace Marrowick.Game;

/// <summary>Overrides the hearts given by a guest, such as "1,20", until the tutorial ends.</summary>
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
        // The entity stays because the result screens read it.
        step.onFinished?.Invoke();
    }
}
