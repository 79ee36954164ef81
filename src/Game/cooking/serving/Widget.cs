using System.Numerics;
using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Button above a station. It closes when anything else is tapped.</summary>
public sealed class Widget : Component
{
    private const float SwellSeconds = 0.2f;

    [Authored] internal ButtonAdv m_Button;
    [Authored] internal BoxCollider m_Collider2D;

    private GameEntity? m_BoundEntity;
    private Action<GameEntity>? m_OnWidgetTappedListener;
    private Tween? m_ShowScaleSequence;
    private Vector3 m_InitialScale;

    public void AddListener(GameEntity boundEntity, Action<GameEntity> listener)
    {
        (m_BoundEntity, m_OnWidgetTappedListener) = (boundEntity, listener);
        m_Button.onTapped.RemoveAll();
        m_Button.onTapped.Add(OnButtonTapped);
    }

    public void OnButtonTapped()
    {
        if (m_BoundEntity is { isEnabled: true } bound)
            InvokeUtils.ProtectedInvoke(m_OnWidgetTappedListener, bound);
        OnWidgerDeselected();
    }

    /// <param name="tapPosition">In screen coordinates.</param>
    public void OnScreenTapped(Vector2 tapPosition)
    {
        var camera = Runtime.Drawing.MainCamera;
        if (camera != null && !m_Collider2D.Contains(camera.ScreenToWorld(new Vector3(tapPosition, 0)).AsVector2()))
            OnWidgerDeselected();
    }

    public void OnWidgerDeselected() => EntityAssetPoolerUtils.Remove(
        GameEntityLink.GetLinkedEntity(SceneObject), destroyObjectIfNotInPool: false);

    public void DoScaleTween()
    {
        Transform.LocalScale = new Vector3(0, 0, 1);
        m_ShowScaleSequence = new Sequence()
            .Append(Transform.TweenScale(1.25f * m_InitialScale, SwellSeconds))
            .Append(Transform.TweenScale(m_InitialScale, SwellSeconds))
            .BoundTo(this);
    }

    protected override void Created() => m_InitialScale = Transform.LocalScale;

    protected override void Enabled() => DoScaleTween();

    protected override void Disabled() => m_ShowScaleSequence?.Kill();

    protected override void Frame()
    {
        if (Runtime.Input.Touches is [{ Phase: TouchPhase.Began } touch, ..])
            OnScreenTapped(touch.Position);
    }
}
