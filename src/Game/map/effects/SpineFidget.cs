using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Lets a figure in town do something now and then.</summary>
[Unbuilt("town")]
public sealed class SpineFidget : Component
{
    /// <summary>Also when the player has bought the look that it belongs to.</summary>
    public bool triggerOnUIPurchase;

    public bool isPlayingFidget => false;

    public void PlayFidget(bool isFromTap = false) { }
}
