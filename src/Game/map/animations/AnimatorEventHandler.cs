using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Forwards events from clips of the object's animator.</summary>
public sealed class AnimatorEventHandler : Component
{
    public event AnimatorEvtDelegate? AnimatorEvt;

    public delegate void AnimatorEvtDelegate(string text);

    /// <summary>Called by animation clips.</summary>
    public void AnimatorEvent(string animationEvent) => AnimatorEvt?.Invoke(animationEvent);
}
