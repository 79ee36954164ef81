namespace Marrowick.Game;

/// <summary>Times are in seconds.</summary>
public sealed class WaitForTimeTutorialStepComponent : TutorialStepComponent
{
    public float totalWaitTime;
    public float currentWaitTime;
}
