/*
 * Pairs an authored scene object with two flags that QuickPlayModeLinks reads and sets.
 */
using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Destination of the play button.</summary>
public sealed class QuickPlayModeLink
{
    [Authored] public SceneObject? RootObject;

    public bool ModeEnabled { get; set; }

    public bool RootShouldBeActive { get; set; }
}
