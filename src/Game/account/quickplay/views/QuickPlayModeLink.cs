using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>One of the ways on that the play button can offer.</summary>
public sealed class QuickPlayModeLink
{
    [Authored] public SceneObject? RootObject;

    public bool ModeEnabled { get; set; }

    public bool RootShouldBeActive { get; set; }
}
