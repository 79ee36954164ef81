using System.Numerics;
using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Object that sinks until it is eaten or reaches the ground.</summary>
public sealed class FoodObject : Component
{
    private const float LongestLife = 5;

    /// <summary>Seconds until something that has bounced off the fish is gone.</summary>
    private const float BounceSeconds = 0.8f;

    [Authored] internal RigidBody body = null!;
    [Authored] internal SpriteRenderer m_Look = null!;

    private Action<FoodObject>? m_DespawnFood;
    private float m_Age;

    internal bool HasBounced { get; private set; }

    /// <param name="action">Applies to the current drop only.</param>
    public void RegisterDespawn(Action<FoodObject> action) => m_DespawnFood = action;

    public void DespawnAction()
    {
        var action = m_DespawnFood;
        m_DespawnFood = null;
        InvokeUtils.ProtectedInvoke(action, this);
    }

    /// <summary>Flies away from there, and fades until it is gone. Only after a hit does it whirl up.</summary>
    internal void BounceOff(Vector3 place, bool hasHit)
    {
        const float sideways = 5, upwards = 3.5f, turn = 400;
        var side = Transform.Position.X < place.X ? -1 : 1;
        (body.Velocity, body.AngularVelocity) = hasHit
            ? (new Vector2(side * sideways, upwards), -side * turn)
            : (new Vector2(side * sideways / 2, body.Velocity.Y), 0);
        (HasBounced, m_Age) = (true, LongestLife - BounceSeconds);
    }

    protected override void Enabled()
    {
        (m_Age, body.Velocity, body.AngularVelocity, HasBounced) = (0, Vector2.Zero, 0, false);
        (m_Look.Colour, Transform.LocalAngles) = (Colour.White, Vector3.Zero);
    }

    protected override void Frame()
    {
        body.IsSimulated = MiniGameplayManager.IsPlaying;
        if (!body.IsSimulated)
            return;
        m_Age += Runtime.Clock.FrameTime;
        // Only what has bounced off tumbles.
        if (HasBounced)
            m_Look.Colour = Colour.White.WithAlpha(Math.Clamp((LongestLife - m_Age) / BounceSeconds, 0, 1));
        else
            body.AngularVelocity = 0;
        if (m_Age >= LongestLife)
            DespawnAction();
    }

    protected override void TriggerEntered(Collider other)
    {
        var isFood = SceneObject.Tag == MiniGameTags.Food;
        if (other.SceneObject.Tag == MiniGameTags.Ground || isFood && other.SceneObject.Tag == MiniGameTags.Player)
            DespawnAction();
    }
}
