namespace Marrowick.Game;

/// <summary>Waits for a tap anywhere. No other object can be tapped, even afterwards.</summary>
public sealed class WaitForAnyTapTutorialStepSystem(Contexts contexts)
    : TutorialStepSystem<WaitForAnyTapTutorialStepComponent>(contexts)
{
    protected override void Do(TutorialEntity entity, WaitForAnyTapTutorialStepComponent step)
    {
        var tutorials = TutorialManager.Instance;
        tutorials.BlockAllTaps();
        tutorials.SetAnyTapStepEntity(entity);
        tutorials.EnableAnyTapButton(true);
    }
}
