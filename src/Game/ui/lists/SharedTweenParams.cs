using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Duration in seconds, and easing.</summary>
public sealed class SharedTweenParams
{
    public float delay;
    public float duration;
    public Ease easeType;
}
