namespace Marrowick.Game;

/// <summary>Times are seconds.</summary>
public sealed class WaitForTimeTutorialStepComponent : TutorialStepComponent
{
    public float totalWaitTime;
    public float currentWaitTime;
}
