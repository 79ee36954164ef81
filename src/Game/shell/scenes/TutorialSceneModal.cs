using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Screen opened by a tutorial, filled with the texts of its step.</summary>
public class TutorialSceneModal : Component
{
    public virtual void Populate(IReadOnlyDictionary<string, string> tutorialParams) { }
}
