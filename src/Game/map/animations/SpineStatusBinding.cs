using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Things that are there while a figure plays one of these animations.</summary>
public sealed class SpineStatusBinding
{
    public List<SceneObject> affectedObjects = [];
    public List<string> animationNames = [];

    /// <summary>False: while it plays any other.</summary>
    public bool setEnable;
}
