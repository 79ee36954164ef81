namespace Marrowick.Game;

/// <summary>Fills the brisko dial gradually. Times are in seconds.</summary>
public sealed class LerpFrenzyPointsTutorialStepComponent : TutorialStepComponent
{
    public float totalPointsToAdd;
    public float currentPoints;
    public float totalTimeToLerpPoints;
    public float currentTime;
}
