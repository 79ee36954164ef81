using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Plays an animator state whenever the entity of its object is tapped.</summary>
/// <typeparam name="T">Enum whose members have the names of the states.</typeparam>
public abstract class ATappedAnimationPlayer<T> : Component, ITappedListener where T : struct, Enum
{
    [Authored] internal Animator m_Animator;
    [Authored] internal T m_NextState;
    [Authored] internal int m_AnimatorLayer;

    public virtual void OnTapped(GameEntity entity) => m_Animator.Play(m_NextState.ToString(), m_AnimatorLayer);

    protected override void Started() => GameEntityLink.LinkEntity(SceneObject)!.AddTappedListener(this);

    protected override void Destroyed()
    {
        if (GameEntityLink.GetLinkedEntity(SceneObject) is { hasTappedListener: true } entity)
            entity.RemoveTappedListener(this);
    }
}
