using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Assigns a text to a label.</summary>
public sealed class StringSetterCmd
{
    /// <summary>Object with the label.</summary>
    public SceneObject? gameObject;

    public string stringLocId = "";
}
