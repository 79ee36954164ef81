using System.Numerics;
using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Object that sinks until it is eaten or reaches the ground.</summary>
public sealed class FoodObject : Component
{
    private const float LongestLife = 5;

    [Authored] internal RigidBody body = null!;

    private Action<FoodObject>? m_DespawnFood;
    private float m_Age;

    /// <param name="action">Applies to the current drop only.</param>
    public void RegisterDespawn(Action<FoodObject> action) => m_DespawnFood = action;

    public void DespawnAction()
    {
        var action = m_DespawnFood;
        m_DespawnFood = null;
        InvokeUtils.ProtectedInvoke(action, this);
    }

    protected override void Enabled() =>
        (m_Age, body.Velocity, body.AngularVelocity) = (0, Vector2.Zero, 0);

    protected override void Frame()
    {
        body.IsSimulated = MiniGameplayManager.IsPlaying;
        if (!body.IsSimulated)
            return;
        m_Age += Runtime.Clock.FrameTime;
        if (m_Age >= LongestLife)
            DespawnAction();
    }

    protected override void TriggerEntered(Collider other)
    {
        if (other.SceneObject.Tag is MiniGameTags.Ground or MiniGameTags.Player)
            DespawnAction();
    }
}
