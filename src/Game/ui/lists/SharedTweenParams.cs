using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Seconds, and the way between.</summary>
public sealed class SharedTweenParams
{
    public float delay;
    public float duration;
    public Ease easeType;
}
