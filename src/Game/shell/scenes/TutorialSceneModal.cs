using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>A screen that a tutorial opens, and fills with what its step says.</summary>
public class TutorialSceneModal : Component
{
    public virtual void Populate(IReadOnlyDictionary<string, string> tutorialParams) { }
}
