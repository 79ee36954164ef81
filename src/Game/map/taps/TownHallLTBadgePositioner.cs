using System.Numerics;
using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Positions the badge according to the design of the roof.</summary>
public sealed class TownHallLTBadgePositioner : Component
{
    [Authored] internal SceneObject m_LTBadgeParent;

    protected override void Enabled()
    {
        m_LTBadgeParent.Transform.Position = Transform.Position;
        m_LTBadgeParent.Transform.Angles = Vector3.Zero;
    }
}
