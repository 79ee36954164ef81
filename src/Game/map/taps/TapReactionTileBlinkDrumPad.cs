using System.Numerics;
using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Flashes a tile, lets it bounce and plays a drum sound.</summary>
public sealed class TapReactionTileBlinkDrumPad : TapReaction
{
    /// <summary>Empty for none.</summary>
    [Authored] internal string soundId = "";
    [Authored] internal TileBlink tileBlink;

    public override bool CouldStartReaction() => true;

    public override void StartReaction(Vector2 hitPt)
    {
        tileBlink.BlinkAndFade(tileBlink.m_BeatBlinkTime);
        // Also visible without sound. Further taps do not restart the animation.
        if (GetComponent<PunchScale>() == null)
            SceneObject.AddComponent<PunchScale>();
        if (!string.IsNullOrWhiteSpace(soundId))
            AudioManager.Instance.PlaySound(soundId, obj: SceneObject);
    }
}
