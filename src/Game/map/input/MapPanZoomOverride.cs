/*
 * Compares the camera's centre with a collider each frame, pushing a set of limits on the map
 * input when it enters and popping the same set when it leaves.
 */
using System.Numerics;
using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Applies different limits while the camera is over a part of the town.</summary>
public sealed class MapPanZoomOverride : Component
{
    [Authored] internal MapPanZoomLimits mapPanZoomLimit = null!;
    [Authored] internal Collider rect = null!;

    /// <summary>
    /// Records this component's own push, so limits already on the stack from elsewhere are not
    /// popped here.
    /// </summary>
    private bool m_LimitsPushed;

    protected override void Frame()
    {
        var input = MapSceneManager.Instance.mapInput;
        if (input == null)
            return;
        var isInside = rect.Contains(input.Transform.Position.AsVector2());
        if (isInside && !m_LimitsPushed && !input.ContainsItem(mapPanZoomLimit))
        {
            input.PushPanZoomLimit(mapPanZoomLimit, adjustCamera: true);
            m_LimitsPushed = true;
        }
        else if (!isInside && m_LimitsPushed)
        {
            input.PopPanZoomLimit(mapPanZoomLimit, adjustCamera: true);
            m_LimitsPushed = false;
        }
    }
}
