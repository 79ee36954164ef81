/*
 * Sets the target's scale to 1.1 at once, eases it back to 1 within phaseTime seconds and plays a
 * sound.
 */
using System.Numerics;
using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Briefly enlarges an object when a reward reaches it.</summary>
public sealed class PulseAnimation : Component
{
    private const float Swelling = 1.1f;
    private const string HitSound = "event:/sfx/general_gameplay/win_condition_hit";

    /// <summary>Null for its own object.</summary>
    public SceneObject? pulseRoot;

    public float phaseTime = 0.5f;

    private Tween? m_Pulse;

    public void Play()
    {
        var target = pulseRoot == null ? Transform : pulseRoot.Transform;
        // Ends an unfinished pulse first, or two tweens would write the same scale.
        m_Pulse?.Kill();
        target.LocalScale = new Vector3(Swelling);
        m_Pulse = target.TweenScale(Vector3.One, phaseTime).WithEase(Ease.OutCubic);
        AudioManager.Instance.PlaySound(HitSound);
    }
}
