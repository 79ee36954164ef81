/*
 * Copies the target's position and angles in LateFrame, each under its own switch, so that either
 * can be left to other code; scale is not touched.
 */
using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Copies position and rotation from another object.</summary>
public sealed class SlaveTransformSync : Component
{
    [Authored] internal SceneObject target;
    [Authored] internal bool syncPosition = true;
    [Authored] internal bool syncRotation = true;

    protected override void LateFrame()
    {
        if (syncPosition)
            Transform.Position = target.Transform.Position;
        if (syncRotation)
            Transform.Angles = target.Transform.Angles;
    }
}
