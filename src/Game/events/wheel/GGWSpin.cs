using System.Numerics;
using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>
/// Spins the wheel. A swipe gives it a speed at which it should stop at the winning slot; a final approach corrects the
/// rest.
/// </summary>
public sealed class GGWSpin : Component, ICircularSwipeListener
{
    private const int TurnsOfStrangeSpeed = 1;

    /// <summary>Degrees by which a straight flick must turn the wheel to spin it.</summary>
    private const float LeastTurn = 5;

    /// <summary>Swipe speed that a click stands for.</summary>
    private const float SpeedOfClick = 2;

    private const float SecondsPerTurn = 0.5f, SecondsOfApproach = 0.5f;

    [Authored] internal GGWheelSpinParams m_Params = null!;
    [Authored] internal GGWSlotUI[] m_Slots = [];
    [Authored] internal GGWStopperHinge m_Stopper = null!;

    /// <summary>Defaults to the first one below.</summary>
    [Authored] internal RigidBody m_Wheel = null!;

    /// <summary>Animation of the lights.</summary>
    [Authored] internal SkeletonAnimation m_WheelAnimation;

    private GGWSlotUI? m_TargetSlot;
    private Vector2 m_AnchorDirection;
    private float m_TimeToRotate;
    private float m_InitialAngularVelocity;
    private float m_InitialSign;
    private float m_Dragged;

    /// <summary>From 1; 0 while unknown.</summary>
    public int TargetRewardSlot { get; private set; }

    public bool IsSpinning { get; private set; }

    /// <summary>Counter-clockwise degrees of the whole spin.</summary>
    public float AngleToRotate { get; private set; }

    /// <summary>Degrees per second.</summary>
    public float AngularVelocity { get; private set; }

    private Vector2 Middle => m_Wheel.Transform.Position.AsVector2();

    /// <summary>Sets the slot at which the wheel stops.</summary>
    public void SetTargetRewardSlot(int rewardSlot) => TargetRewardSlot = Math.Clamp(rewardSlot, 1, m_Slots.Length);

    /// <summary>Rotates the wheel at once.</summary>
    public void Turn(float angle) => m_Wheel.Rotation += angle;

    /// <summary>Spins it without a swipe.</summary>
    public void Spin() => OnSwiped(Swipe.Clockwise, SpeedOfClick);

    public void OnSwiped(Swipe swipe, float speed)
    {
        if (IsSpinning)
            return;
        if (swipe is not (Swipe.Clockwise or Swipe.Anticlockwise))
        {
            if (MathF.Abs(m_Dragged) < LeastTurn)
                return;
            swipe = m_Dragged < 0 ? Swipe.Clockwise : Swipe.Anticlockwise;
        }
        if (TargetRewardSlot < 1)
            TargetRewardSlot = Runtime.Random.Range(1, m_Slots.Length + 1);
        m_TargetSlot = Array.Find(m_Slots, slot => slot.slotNum == TargetRewardSlot);
        if (m_TargetSlot == null)
            return;
        var isClockwise = swipe == Swipe.Clockwise;
        var angle = AngleToTarget();
        if (isClockwise && angle > 0)
            angle -= 360;
        else if (!isClockwise && angle < 0)
            angle += 360;
        m_InitialSign = angle != 0 ? MathF.Sign(angle) : isClockwise ? -1 : 1;
        var turns = float.IsFinite(speed)
            ? Math.Clamp(MathF.Truncate(speed), 1, m_Params.maxRotationMultiplier) : TurnsOfStrangeSpeed;
        AngleToRotate = angle + m_InitialSign * 360 * turns;
        m_TimeToRotate = m_Params.baseTimeToRotate + SecondsPerTurn * turns;
        AngularVelocity = m_InitialAngularVelocity = 2 * AngleToRotate / m_TimeToRotate;
        m_Stopper.GiveWay(isClockwise, m_Params.anchorLimit);
        IsSpinning = true;
        GGWSpinStarted.Post();
        SkeletonUtils.Play(m_WheelAnimation, "Wheel_Idle", true, null);
    }

    public void OnDragged(float amount)
    {
        if (IsSpinning)
            return;
        m_Dragged += amount;
        Turn(amount);
    }

    public void OnBeginDrag() => m_Dragged = 0;

    /// <summary>Opens the description of the tapped slot.</summary>
    public void OnPointerClick(PointerEvent eventData)
    {
        var camera = eventData.PressHit?.Camera;
        if (camera == null)
            return;
        var place = camera.ScreenToWorld(new Vector3(eventData.PressPosition, 0)).AsVector2();
        var hit = Runtime.Physics.Cast(place, Vector2.Zero, layers: GGWSlotUI.Layers);
        foreach (var slot in m_Slots)
        {
            if (hit is { } found && found.Collider.SceneObject == slot.SceneObject)
                slot.OnPointerClick();
        }
    }

    protected override void Started() =>
        m_AnchorDirection = m_Stopper.Transform.Position.AsVector2() - Middle;

    protected override void Frame()
    {
        if (!IsSpinning)
            return;
        if (MathF.Round(AngularVelocity) != 0 && (AngularVelocity >= 0 ? 1 : -1) == m_InitialSign)
            AngularVelocity -= m_InitialAngularVelocity * Runtime.Clock.FrameTime / m_TimeToRotate;
        else
            TryFreezeWheel();
    }

    protected override void PhysicsStep()
    {
        if (IsSpinning)
            m_Wheel.AngularVelocity = AngularVelocity;
        else
            m_Stopper.EaseBack((float)Physics.StepLength);
        m_Stopper.KeepInReach();
    }

    /// <returns>Whole degrees to the winning slot, between −180 and 180.</returns>
    private float AngleToTarget() => MathF.Round(CircularSwipeDetector.SignedAngle(
        m_TargetSlot!.studTransform.Position.AsVector2() - Middle, m_AnchorDirection));

    /// <summary>Stops the wheel at the winning slot, or starts the final approach.</summary>
    private void TryFreezeWheel()
    {
        var angle = AngleToTarget();
        m_TimeToRotate = SecondsOfApproach;
        AngularVelocity = m_InitialAngularVelocity = 2 * angle / SecondsOfApproach;
        if (angle != 0)
            return;
        m_Wheel.AngularVelocity = 0;
        IsSpinning = false;
        GGWSpinCompleted.Post(TargetRewardSlot);
        SkeletonUtils.Play(m_WheelAnimation, "Wheel_Off", true, null);
    }
}
