namespace Marrowick.Game;

/// <summary>Performance measurement that a step starts or stops.</summary>
public sealed class TutorialStepPerformancePlacement(string sampleName, bool starter)
{
    public string GetName() => sampleName;

    public bool IsStarter() => starter;
}
