using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Objects that are shown while a figure plays certain animations.</summary>
public sealed class SpineStatusBinding
{
    public List<SceneObject> affectedObjects = [];
    public List<string> animationNames = [];

    /// <summary>False to show them during all other animations.</summary>
    public bool setEnable;
}
