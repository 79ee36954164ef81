using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Passes on what a clip of its object's animator calls out.</summary>
public sealed class AnimatorEventHandler : Component
{
    public event AnimatorEvtDelegate? AnimatorEvt;

    public delegate void AnimatorEvtDelegate(string text);

    /// <summary>Clips call it.</summary>
    public void AnimatorEvent(string animationEvent) => AnimatorEvt?.Invoke(animationEvent);
}
