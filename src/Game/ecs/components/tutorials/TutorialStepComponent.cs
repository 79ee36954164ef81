using Marrowick.Entities;

namespace Marrowick.Game;

/// <summary>Step of the running tutorial. Subclasses define its kind.</summary>
public class TutorialStepComponent : IComponent
{
    public Dictionary<string, string>? stepParams;

    /// <summary>Parameters that are not plain strings.</summary>
    public Dictionary<string, object?>? jsonStepParams;

    /// <summary>Call when the step is done, to start the next one.</summary>
    public Action? onFinished;
}
