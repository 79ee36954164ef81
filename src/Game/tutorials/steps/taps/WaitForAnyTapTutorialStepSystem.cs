namespace Marrowick.Game;

/// <summary>Waits for a tap anywhere. No other object can be tapped, even afterwards.</summary>
public sealed class WaitForAnyTapTutorialStepSystem(Contexts contexts)
    : TutorialStepSystem<WaitForAnyTapTutorialStepComponent>(contexts)
{
    /// <summary>Name of a button that such a tap presses too, if it is on it.</summary>
    public const string UsesParamKey = "uses";

    protected override void Do(TutorialEntity entity, WaitForAnyTapTutorialStepComponent step)
    {
        var tutorials = TutorialManager.Instance;
        tutorials.BlockAllTaps();
        tutorials.SetAnyTapStepEntity(entity);
        tutorials.EnableAnyTapButton(true);
    }
}
