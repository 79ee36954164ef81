using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Which text stands where.</summary>
public sealed class StringSetterCmd
{
    /// <summary>Carries the label.</summary>
    public SceneObject? gameObject;

    public string stringLocId = "";
}
