namespace Marrowick.Game;

/// <summary>The player has read it. Nothing else can be tapped meanwhile, nor afterwards.</summary>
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
