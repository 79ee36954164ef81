using System.Numerics;
using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Physics object in the gallery. A tap pushes it, and it counts its collisions.</summary>
public sealed class GalleryBody : Component
{
    [Authored] internal RigidBody m_Body;
    [Authored] internal Vector2 m_Impulse;
    [Authored] internal Label? m_BumpLabel;

    public int BumpCount { get; private set; }

    public void Push() => m_Body.AddImpulse(m_Impulse);

    protected override void CollisionEntered(Collision collision)
    {
        BumpCount++;
        if (m_BumpLabel != null)
            m_BumpLabel.Text = $"{BumpCount}";
    }
}
