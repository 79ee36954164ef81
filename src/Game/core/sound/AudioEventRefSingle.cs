using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Name of a sound, for authored content.</summary>
public sealed class AudioEventRefSingle : Component
{
    public string AudioEventName = "";
}
