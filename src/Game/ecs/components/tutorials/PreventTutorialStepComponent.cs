namespace Marrowick.Game;

/// <summary>A step that may find out that the tutorial cannot go on.</summary>
public abstract class PreventTutorialStepComponent : TutorialStepComponent
{
    /// <summary>The tutorial ends as if it had never begun.</summary>
    public Action? onPreventStepFinished;
}
