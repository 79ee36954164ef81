using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Plays sounds for buttons, whose authored actions call it.</summary>
public sealed class ButtonSfx : Component
{
    [Authored] internal string middlewareEventName = "";

    public void PlayButtonPress() => AudioManager.Instance.PlaySound(middlewareEventName);
}
