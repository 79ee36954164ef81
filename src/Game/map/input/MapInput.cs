using System.Numerics;
using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>
/// What fingers do in town: one drags the camera, which glides on, two zoom it, and a short touch is a tap. It sits on
/// the main camera.
/// </summary>
public sealed partial class MapInput : Component
{
    /// <summary>A touch that has moved this share of the screen's width and height together is no tap.</summary>
    private const float TapCancelShare = 0.02f;

    /// <summary>By the second, as are the next two.</summary>
    private const float MomentumFollowRate = 10;

    private const float GlideFriction = 8;
    private const float SpringRate = 8;
    private const float LeastSpeedSquared = 0.1f;

    /// <summary>Of the listener, at the widest view.</summary>
    private const float FarthestListener = -10;

    [Authored] internal MapPanZoomLimits? defaultPanZoomLimit;

    /// <summary>Windows beside which the player can look round and tap what the limits in force allow.</summary>
    [Authored] internal string[] SceneNamesThatDontDisableMapInput = [];

    [Authored] internal SceneObject? audioListener;

    private readonly Tap_TapHold_StateMachine m_TapHoldStateMachine = new();
    private readonly RequestInFlightHelper m_RequestInFlightHelper = new();
    private Camera m_MainCamera = null!;
    private int m_DisabledCount;
    private int m_LastTouchCount;

    /// <summary>In the world, as the last frame has left the camera.</summary>
    private (Vector2 First, Vector2 Second) m_LastTouches;

    private Vector2 m_TouchDownPixels;

    /// <summary>Units of the world a second.</summary>
    private Vector2 m_PanMomentum;

    /// <summary>Fingers count again when all have been lifted.</summary>
    public bool inputBlockedWaitForReset
    {
        get;
        set
        {
            if (field != value)
                m_PanMomentum = Vector2.Zero;
            field = value;
        }
    }

    /// <summary>Also below a window that leaves the town to the player.</summary>
    public bool MapIsTopScene { get; set; }

    private static bool IsCameraLocked =>
        TutorialManager.Instance.InTutorialMode
        && TutorialState.GetStateVariableValue<bool>(TutorialState.MapCameraLocked);

    private static bool IsTownBusy =>
        SceneManager.Instance.StoryInProgress
        || VeskaAdsManager.Instance.AdIsShowing
        || SceneManager.Instance.IsTransitioning
        || SceneManager.Instance.IsSceneInStack(ScenePaths.kMapGroupSelect);

    /// <summary>Nothing moves or is tapped until <see cref="PopDisable"/> has been called as often.</summary>
    public void PushDisable()
    {
        IsEnabled = ++m_DisabledCount < 1;
        if (IsEnabled)
            return;
        inputBlockedWaitForReset = true;
        // Or the finger that is down now would tap when the town is free again.
        m_TapHoldStateMachine.OnMoveOrMultiTouch();
    }

    public void PopDisable() => IsEnabled = --m_DisabledCount < 1;

    protected override void Created()
    {
        MapSceneManager.Instance.RegisterMapInput(this);
        m_MainCamera = GetComponent<Camera>()!;
        // Here, because a start waits for as long as somebody has disabled it.
        MapIsTopScene = true;
        if (defaultPanZoomLimit != null)
            m_PanZoomLimitStack.Add(defaultPanZoomLimit);
        Runtime.Scenes.ActiveSceneChanged += OnActiveSceneChanged;
    }

    protected override void Enabled() => Runtime.Input.WheelPinches = true;

    protected override void Started()
    {
        if (MusicManager.Instance.CurrentMusicState == MusicManager.MusicState.NONE)
            MusicManager.Instance.PlayMusicState(MusicManager.MusicState.Map);
        m_RequestInFlightHelper.Init(SetDisabled);
        PlaceListener();
    }

    protected override void Frame()
    {
        CleanupPanZoomLimitStack();
        var seconds = Runtime.Clock.FrameTime;
        var touches = Runtime.Input.Touches;
        if (touches is [] or [{ Phase: TouchPhase.Began }, ..])
            Release();
        UpdateBlock(touches);
        var count = inputBlockedWaitForReset ? 0 : touches.Length;
        var first = touches.Length > 0 ? touches[0] : default;
        var second = touches.Length > 1 ? touches[1] : default;
        switch (m_LastTouchCount, count)
        {
            case (0, 0):
                Glide(seconds);
                break;
            case (0, 1):
                Press(first.Position);
                break;
            case (1, 0):
                // Blocked under way.
                m_TapHoldStateMachine.OnMoveOrMultiTouch();
                break;
            case (1, 1):
                Drag(first, seconds);
                break;
            case (_, >= 2):
                m_TapHoldStateMachine.OnMoveOrMultiTouch();
                if ((m_LastTouchCount, count) == (2, 2) && second.Phase != TouchPhase.Began)
                    Pinch(first, second);
                break;
        }
        m_LastTouchCount = count;
        m_LastTouches = (ToWorld(first.Position), ToWorld(second.Position));
        m_TapHoldStateMachine.Update(seconds);
        PlaceListener();
        StepZoomAutoAdjust(seconds);
    }

    protected override void Disabled() => Runtime.Input.WheelPinches = false;

    protected override void Destroyed()
    {
        Runtime.Scenes.ActiveSceneChanged -= OnActiveSceneChanged;
        MapSceneManager.InstanceOrNull?.UnregisterMapInput(this);
        m_RequestInFlightHelper.Destroy();
    }

    private void SetDisabled(bool isDisabled)
    {
        if (isDisabled)
            PushDisable();
        else
            PopDisable();
    }

    private void OnActiveSceneChanged(Scene? before, Scene now)
    {
        var isTop = now == SceneObject.Scene || SceneNamesThatDontDisableMapInput.Contains(now.Name);
        if (isTop == MapIsTopScene)
            return;
        MapIsTopScene = isTop;
        SetDisabled(!isTop);
    }

    /// <summary>All fingers of the last frame are gone, also when the next ones are down already.</summary>
    private void Release()
    {
        inputBlockedWaitForReset = IsTownBusy;
        m_LastTouchCount = 0;
        m_TapHoldStateMachine.OnSingleTouchUp();
        m_TapHoldStateMachine.OnZeroTouchesDown();
    }

    private void UpdateBlock(ReadOnlySpan<Touch> touches)
    {
        foreach (var touch in touches[..Math.Min(touches.Length, 2)])
            inputBlockedWaitForReset |= touch.Phase == TouchPhase.Began && Runtime.Pointers.IsOverCanvas(touch.Finger);
        inputBlockedWaitForReset |= IsTownBusy;
    }

    private void Glide(float seconds)
    {
        Pan(m_PanMomentum * seconds, isTouchDown: false);
        m_PanMomentum *= 1 - Math.Min(GlideFriction * seconds, 1);
        if (m_PanMomentum.LengthSquared() < LeastSpeedSquared)
            m_PanMomentum = Vector2.Zero;
    }

    private void Press(Vector2 pixels)
    {
        m_TouchDownPixels = pixels;
        m_TapHoldStateMachine.OnSingleTouchDown(pixels);
        m_PanMomentum = Vector2.Zero;
    }

    private void Drag(Touch touch, float seconds)
    {
        if (!IsCameraLocked && m_TapHoldStateMachine.GetState() != Tap_TapHold_StateMachine.State.TapHoldDown)
        {
            var way = m_LastTouches.First - ToWorld(touch.Position);
            Pan(way, isTouchDown: true);
            if (seconds > 0)
                m_PanMomentum = Vector2.Lerp(m_PanMomentum, way / seconds, Math.Min(MomentumFollowRate * seconds, 1));
        }
        var (width, height) = Runtime.Display.Size;
        if (touch.Phase == TouchPhase.Cancelled
            || Vector2.Distance(touch.Position, m_TouchDownPixels) > (width + height) * TapCancelShare)
            m_TapHoldStateMachine.OnMoveOrMultiTouch();
    }

    /// <summary>What lies between the fingers stays between them.</summary>
    private void Pinch(Touch first, Touch second)
    {
        m_PanMomentum = Vector2.Zero;
        if (IsCameraLocked)
            return;
        var spanBefore = Vector2.Distance(m_LastTouches.First, m_LastTouches.Second);
        var span = Vector2.Distance(ToWorld(first.Position), ToWorld(second.Position));
        if (span > 0 && spanBefore > 0)
            m_MainCamera.HalfHeight = CurrentPanZoomLimits.Clamp(m_MainCamera.HalfHeight * spanBefore / span);
        var middleBefore = (m_LastTouches.First + m_LastTouches.Second) / 2;
        Pan(middleBefore - ToWorld((first.Position + second.Position) / 2), isTouchDown: !first.IsFromWheel);
    }

    private void Pan(Vector2 way, bool isTouchDown) =>
        SetClampedCameraPosition(Transform.Position + new Vector3(way, 0), isTouchDown);

    private Vector2 ToWorld(Vector2 pixels) => m_MainCamera.ScreenToWorld(new Vector3(pixels, 0)).AsVector2();

    private void PlaceListener()
    {
        if (audioListener == null)
            return;
        var depth = CurrentPanZoomLimits.ShareOf(m_MainCamera.HalfHeight) * FarthestListener;
        audioListener.Transform.Position = Transform.Position with { Z = depth };
    }
}
