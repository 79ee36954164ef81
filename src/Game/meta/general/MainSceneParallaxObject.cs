using System.Numerics;
using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Follows another object with reduced vertical movement, as a more distant layer.</summary>
public sealed class MainSceneParallaxObject : Component
{
    [Authored] internal float m_ParallaxFactor = 0.7f;
    [Authored] internal SceneObject m_TrackingObject;

    /// <summary>Authored offset from the other object.</summary>
    private Vector3 m_Offset;

    protected override void Started() => m_Offset = Transform.Position - PlaceToFollow(m_TrackingObject);

    protected override void Frame() => Transform.Position = PlaceToFollow(m_TrackingObject) + m_Offset;

    private Vector3 PlaceToFollow(SceneObject other) => other.Transform.Position * new Vector3(1, m_ParallaxFactor, 1);
}
