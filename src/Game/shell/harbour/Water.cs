using System.Numerics;
using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Answers every touch with a ripple and a sound where it meets the water.</summary>
public sealed class Water : Component
{
    private const string TouchSound = "event:/sfx/general_ui/tap_generic_positive_1";

    [Authored] internal SceneObject? m_Ripple;

    /// <summary>Height of the far shore; above it is land and sky.</summary>
    [Authored] internal float m_Shore;

    protected override void Frame()
    {
        var camera = Runtime.Drawing.MainCamera;
        if (m_Ripple == null || camera == null)
            return;
        foreach (var touch in Runtime.Input.Touches)
        {
            var place = camera.ScreenToWorld(new Vector3(touch.Position, 0));
            if (touch.Phase != TouchPhase.Began || touch.IsFromWheel || place.Y >= m_Shore)
                continue;
            m_Ripple.CopyAt(place with { Z = 0 });
            AudioManager.Instance.PlaySound(TouchSound);
        }
    }
}
