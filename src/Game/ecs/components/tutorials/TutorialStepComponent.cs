using Marrowick.Entities;

namespace Marrowick.Game;

/// <summary>A step of the running tutorial. Which kind it is says the class.</summary>
public class TutorialStepComponent : IComponent
{
    public Dictionary<string, string>? stepParams;

    /// <summary>What does not fit into plain words.</summary>
    public Dictionary<string, object?>? jsonStepParams;

    /// <summary>The step is done: the next one begins.</summary>
    public Action? onFinished;
}
