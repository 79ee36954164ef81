/*
 * Turns a sort mode into the camera's sorting axis: the Y axis for CustomAxis, null for the other
 * modes. The authored mode is applied on creation, and SetMode replaces it later.
 */
using System.Numerics;
using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Sets the draw order of the camera on its object.</summary>
public sealed class CameraTransparencySort : Component
{
    [Authored] internal TransparencySortMode m_Mode;

    public static void Apply(Camera camera, TransparencySortMode mode) =>
        camera.SortingAxis = mode == TransparencySortMode.CustomAxis ? Vector3.UnitY : null;

    public void SetMode(TransparencySortMode mode)
    {
        m_Mode = mode;
        var camera = GetComponent<Camera>();
        if (camera != null)
            Apply(camera, mode);
    }

    protected override void Created() => SetMode(m_Mode);
}
