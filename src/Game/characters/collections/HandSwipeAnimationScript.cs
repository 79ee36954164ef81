using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>The hand that shows how to swipe. Its animation calls this at its end.</summary>
public sealed class HandSwipeAnimationScript : Component
{
    public void AnimationFinished() => GetComponent<Animator>()!.SetFlag("Showing", false);
}
