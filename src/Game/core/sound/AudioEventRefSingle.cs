using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Names a sound for authored content.</summary>
public sealed class AudioEventRefSingle : Component
{
    public string AudioEventName = "";
}
