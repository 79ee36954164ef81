using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>A sound that authored buttons call.</summary>
public sealed class ButtonSfx : Component
{
    [Authored] internal string middlewareEventName = "";

    public void PlayButtonPress() => AudioManager.Instance.PlaySound(middlewareEventName);
}
