/*
 * Runs a button that AddListener binds to an entity, a tap action and a test of whether it is
 * still needed. Frame repeats that test and removes the button when it fails or the entity is no
 * longer enabled. A tap runs the action and then removes the button too.
 */
using System.Numerics;
using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Button above a station. It stays until it is tapped, or no longer needed.</summary>
public sealed class Widget : Component
{
    private const float SwellSeconds = 0.2f;

    [Authored] internal ButtonAdv m_Button;

    private GameEntity? m_BoundEntity;
    private Action<GameEntity>? m_OnWidgetTappedListener;
    private Func<GameEntity, bool>? m_IsNeeded;
    private Tween? m_ShowScaleSequence;
    private Vector3 m_InitialScale;

    public void AddListener(GameEntity boundEntity, Action<GameEntity> listener, Func<GameEntity, bool> isNeeded)
    {
        (m_BoundEntity, m_OnWidgetTappedListener, m_IsNeeded) = (boundEntity, listener, isNeeded);
        // A view reused from the pool may still hold the handler of its earlier use, and one tap
        // would then run it twice.
        m_Button.onTapped.RemoveAll();
        m_Button.onTapped.Add(OnButtonTapped);
    }

    public void OnButtonTapped()
    {
        if (m_BoundEntity is { isEnabled: true } bound)
            InvokeUtils.ProtectedInvoke(m_OnWidgetTappedListener, bound);
        OnWidgerDeselected();
    }

    public void OnWidgerDeselected() => EntityAssetPoolerUtils.Remove(
        GameEntityLink.GetLinkedEntity(SceneObject), destroyObjectIfNotInPool: false);

    public void DoScaleTween()
    {
        // Grows from nothing to 1.25 times the initial size, then settles, in 0.4 seconds
        // altogether.
        Transform.LocalScale = new Vector3(0, 0, 1);
        m_ShowScaleSequence = new Sequence()
            .Append(Transform.TweenScale(1.25f * m_InitialScale, SwellSeconds))
            .Append(Transform.TweenScale(m_InitialScale, SwellSeconds))
            .BoundTo(this);
    }

    /// <summary>
    /// Has to be read before the first tween, which sets the scale to zero.
    /// </summary>
    protected override void Created() => m_InitialScale = Transform.LocalScale;

    protected override void Enabled() => DoScaleTween();

    protected override void Disabled() => m_ShowScaleSequence?.Kill();

    protected override void Frame()
    {
        // Without a prior AddListener both fields are null, and the button removes itself in its
        // first frame.
        if (m_BoundEntity is not { isEnabled: true } bound || m_IsNeeded?.Invoke(bound) != true)
            OnWidgerDeselected();
    }
}
