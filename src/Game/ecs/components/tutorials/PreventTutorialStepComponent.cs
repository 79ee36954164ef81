namespace Marrowick.Game;

/// <summary>Step that can cancel the tutorial.</summary>
public abstract class PreventTutorialStepComponent : TutorialStepComponent
{
    /// <summary>Ends the tutorial as if it had never started.</summary>
    public Action? onPreventStepFinished;
}
