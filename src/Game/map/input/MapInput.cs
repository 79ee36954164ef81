using System.Numerics;
using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>
/// Touch input in town: one finger drags the camera, which keeps gliding, two fingers zoom, and a short touch is a tap.
/// Belongs on the main camera.
/// </summary>
public sealed partial class MapInput : Component
{
    /// <summary>Movement that cancels a tap, as a share of the screen's width plus height.</summary>
    private const float TapCancelShare = 0.02f;

    /// <summary>Per second, like the next two.</summary>
    private const float MomentumFollowRate = 10;

    private const float GlideFriction = 8;
    private const float SpringRate = 8;
    private const float MinSpeedSquared = 0.1f;

    /// <summary>Longest distance that counts as the same position.</summary>
    private const float SamePlace = 0.05f;

    /// <summary>Position of the audio listener at the widest view.</summary>
    private const float FarthestListener = -10;

    [Authored] internal MapPanZoomLimits defaultPanZoomLimit;

    /// <summary>
    /// Windows during which the player can still move the camera and tap objects, within the current limits.
    /// </summary>
    [Authored] internal string[] SceneNamesThatDontDisableMapInput = [];

    [Authored] internal SceneObject? audioListener;

    private readonly Tap_TapHold_StateMachine m_TapHoldStateMachine = new();
    private readonly RequestInFlightHelper m_RequestInFlightHelper = new();
    private Camera m_MainCamera = null!;
    private int m_DisabledCount;
    private int m_LastTouchCount;

    /// <summary>World positions of the touches, for the camera position of the last frame.</summary>
    private (Vector2 First, Vector2 Second) m_LastTouches;

    private Vector2 m_TouchDownPixels;

    /// <summary>Where the game found the camera; null when the player has moved it since.</summary>
    private Vector2? m_PlaceBeforeGame;

    /// <summary>World units per second.</summary>
    private Vector2 m_PanMomentum;

    /// <summary>Blocks touches until all fingers have been lifted.</summary>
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

    /// <summary>Half the height of the view in which the town opens.</summary>
    public float FirstViewSize { get; private set; }

    /// <summary>Centre of that view, which shows the restaurants.</summary>
    public Vector3 FirstViewPlace { get; private set; }

    /// <summary>Whether the game has moved the camera since the player last did, and has not returned it.</summary>
    internal bool IsMovedByGame =>
        m_PlaceBeforeGame is { } place && Vector2.Distance(place, Transform.Position.AsVector2()) > SamePlace;

    /// <summary>True also while a window is open that allows input in town.</summary>
    public bool MapIsTopScene { get; set; }

    /// <summary>Whether the town takes no input only because the server is answering, which ends in a moment.</summary>
    internal bool IsAwaitingServer => m_RequestInFlightHelper.IsRequestInFlight && m_DisabledCount == 1;

    private static bool IsCameraLocked =>
        TutorialManager.Instance is { InTutorialMode: true, AllowsAllTaps: false }
        && TutorialState.GetStateVariableValue<bool>(TutorialState.MapCameraLocked);

    private static bool IsTownBusy =>
        SceneManager.Instance.StoryInProgress
        || VeskaAdsManager.Instance.AdIsShowing
        || SceneManager.Instance.IsTransitioning
        || SceneManager.Instance.IsSceneInStack(ScenePaths.kMapGroupSelect);

    /// <summary>Disables input until <see cref="PopDisable"/> has been called the same number of times.</summary>
    public void PushDisable()
    {
        IsEnabled = ++m_DisabledCount < 1;
        if (IsEnabled)
            return;
        inputBlockedWaitForReset = true;
        // Otherwise the current touch would count as a tap when input is enabled again.
        m_TapHoldStateMachine.OnMoveOrMultiTouch();
    }

    public void PopDisable() => IsEnabled = --m_DisabledCount < 1;

    /// <summary>Called before the game moves the camera.</summary>
    internal void RememberPlace() => m_PlaceBeforeGame ??= Transform.Position.AsVector2();

    /// <summary>Lets a touch count although it began while input was disabled.</summary>
    internal void TakeCurrentTouch()
    {
        inputBlockedWaitForReset = false;
        UpdateBlock(Runtime.Input.Touches);
    }

    protected override void Created()
    {
        MapSceneManager.Instance.RegisterMapInput(this);
        m_MainCamera = GetComponent<Camera>()!;
        (FirstViewSize, FirstViewPlace) = (m_MainCamera.HalfHeight, Transform.Position);
        // Set here because Started is delayed while the component is disabled.
        MapIsTopScene = true;
        m_PanZoomLimitStack.Add(defaultPanZoomLimit);
        Runtime.Scenes.ActiveSceneChanged += OnActiveSceneChanged;
    }

    protected override void Enabled() => Runtime.Input.WheelPinches = true;

    protected override void Started()
    {
        if (MusicManager.Instance.CurrentMusicState == MusicManager.MusicState.NONE)
            MusicManager.Instance.PlayMusicState(MusicManager.MusicState.Map);
        m_RequestInFlightHelper.Init(OnRequestInFlight);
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
                // Input was blocked during the touch.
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

    /// <summary>The player notices nothing of most requests, so a click that one interrupts still counts.</summary>
    private void OnRequestInFlight(bool isInFlight)
    {
        var interruptsTap = isInFlight && IsEnabled && m_TapHoldStateMachine.IsTap;
        SetDisabled(isInFlight);
        if (interruptsTap)
            KeptClick.KeepForTown();
    }

    private void OnActiveSceneChanged(Scene? before, Scene now)
    {
        var isTop = now == SceneObject.Scene || SceneNamesThatDontDisableMapInput.Contains(now.Name);
        if (isTop == MapIsTopScene)
            return;
        MapIsTopScene = isTop;
        SetDisabled(!isTop);
    }

    /// <summary>Ends the last frame's touches, even if new ones have already started.</summary>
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
            inputBlockedWaitForReset |= touch.Phase == TouchPhase.Began
                && (SceneManager.Instance.IsTopSceneUnnoticed
                    || Runtime.Pointers.IsOverCanvas(touch.Finger)
                    || SceneObject.Scene!.FindAll<UIRaycaster>().Exists(static canvas => canvas.IsBlockingTouch));
        inputBlockedWaitForReset |= IsTownBusy;
    }

    private void Glide(float seconds)
    {
        Pan(m_PanMomentum * seconds, isTouchDown: false);
        m_PanMomentum *= 1 - Math.Min(GlideFriction * seconds, 1);
        if (m_PanMomentum.LengthSquared() < MinSpeedSquared)
            m_PanMomentum = Vector2.Zero;
    }

    private void Press(Vector2 pixels)
    {
        m_TouchDownPixels = pixels;
        KeptClick.ForgetForTown();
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
        var hasMoved = Vector2.Distance(touch.Position, m_TouchDownPixels) > (width + height) * TapCancelShare;
        if (hasMoved && !IsCameraLocked)
            m_PlaceBeforeGame = null;
        if (hasMoved || touch.Phase == TouchPhase.Cancelled)
            m_TapHoldStateMachine.OnMoveOrMultiTouch();
    }

    /// <summary>Zooms and moves the camera so that the same point of the town stays between the fingers.</summary>
    private void Pinch(Touch first, Touch second)
    {
        m_PanMomentum = Vector2.Zero;
        if (IsCameraLocked)
            return;
        m_PlaceBeforeGame = null;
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
