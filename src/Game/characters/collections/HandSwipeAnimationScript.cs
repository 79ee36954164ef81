using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Hand that demonstrates the swipe. Its animation calls this at the end.</summary>
public sealed class HandSwipeAnimationScript : Component
{
    public void AnimationFinished() => GetComponent<Animator>()!.SetFlag("Showing", false);
}
