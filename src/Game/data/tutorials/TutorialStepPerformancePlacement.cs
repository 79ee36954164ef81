namespace Marrowick.Game;

/// <summary>A measured stretch of time that a step begins or ends.</summary>
public sealed class TutorialStepPerformancePlacement(string sampleName, bool starter)
{
    public string GetName() => sampleName;

    public bool IsStarter() => starter;
}
