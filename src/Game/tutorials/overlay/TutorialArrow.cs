/*
 * Shows an arrow beside the target of a tutorial step, keeps it there and hides it while a window
 * or story covers the town. CreateArrow loads the prefab, OnArrowCreated copies the step
 * parameters into fields, and the arrow is registered with the active tutorial. Started applies
 * offset, scale and angle once, so the fields must be filled before it runs. LateFrame then only
 * updates size, position and visibility.
 */
using System.Numerics;
using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Arrow that points at an object to tap and follows it.</summary>
public sealed class TutorialArrow : Component
{
    public const string TutorialArrowPrefabName = "TutorialArrow";

    /// <summary>Follows the target.</summary>
    [Authored] internal SceneObject ArrowRootGameObject;

    /// <summary>Holds the artwork.</summary>
    [Authored] internal SceneObject ArrowNodeGameObject;

    private SceneObject? m_ArrowEntity;
    /// <summary>
    /// Tells a target that was lost from one that was never found; in the second case HasLostTarget
    /// stays false.
    /// </summary>
    private bool m_HadTarget;
    /// <summary>
    /// Whether the target was covered in the last tracked frame, kept to notice the moment when the
    /// cover goes away.
    /// </summary>
    private bool m_WasCovered;
    private Vector2 m_PositionOffset;
    private Vector2 m_ArrowScale = Vector2.One;
    private Orientation m_ArrowOrientation = Orientation.Left;

    /// <summary>Degrees; null to derive it from the orientation.</summary>
    private float? m_ArrowAngle;

    private bool m_TracksEntity;

    /// <summary>Side of the target on which the arrow stands.</summary>
    public enum Orientation
    {
        Top = 0,
        Left = 1,
        Right = 2,
        Bottom = 3,
    }

    /// <summary>
    /// An explicit angle wins, even 0: with orientation Top the arrow turns by −90 degrees, but
    /// with "arrowAngle" 0 it is not turned. Left is the unrotated position of the artwork.
    /// </summary>
    private float Angle => m_ArrowAngle ?? m_ArrowOrientation switch
    {
        Orientation.Top => -90,
        Orientation.Right => 180,
        Orientation.Bottom => 90,
        _ => 0,
    };

    /// <summary>True when the object it pointed at has been destroyed.</summary>
    internal bool HasLostTarget => m_HadTarget && m_ArrowEntity == null;

    internal bool PointsAtTown => m_ArrowEntity != null && m_ArrowEntity.Scene?.Name == ScenePaths.kMap.name;

    /// <param name="arrowParams">Step parameters, as in <see cref="PlaceArrowAtEntityTutorialStepSystem"/>.</param>
    /// <param name="onArrowCreatedCallback">Receives null when no arrow was created.</param>
    public static void CreateArrow(
        Dictionary<string, string> arrowParams, Action<SceneObject?>? onArrowCreatedCallback) =>
        TutorialPointers.Load(TutorialArrowPrefabName, made =>
        {
            var arrow = made == null ? null : made.GetComponent<TutorialArrow>();
            if (arrow != null)
            {
                OnArrowCreated(arrow.SceneObject, arrowParams);
                if (TutorialManager.Instance.ActiveTutorial is { } tutorial)
                {
                    // Old arrows must go before the new one is added, or it would be destroyed
                    // with them. Without the parameter they stay.
                    if (StepParams.Flag(arrowParams, PlaceArrowAtEntityTutorialStepSystem.ArrowRemoveExistingParam) == true)
                        tutorial.DestroyActiveArrows();
                    tutorial.AddActiveArrow(arrow);
                }
            }
            onArrowCreatedCallback?.Invoke(made);
        });

    public static void CreateArrow(Dictionary<string, string> arrowParams, Action onArrowCreatedCallback) =>
        CreateArrow(arrowParams, _ => onArrowCreatedCallback());

    public static void OnArrowCreated(SceneObject arrowObject, IReadOnlyDictionary<string, string> arrowParams)
    {
        var arrow = arrowObject.GetComponent<TutorialArrow>();
        if (arrow == null)
            return;
        arrow.m_ArrowEntity = TutorialPointers.FindTarget(arrowParams);
        arrow.m_HadTarget = arrow.m_ArrowEntity != null;
        arrow.m_PositionOffset = TutorialPointers.OffsetIn(
            arrowParams, PlaceArrowAtEntityTutorialStepSystem.ArrowPositionOffset2Param);
        arrow.m_ArrowScale = StepParams.Pair(
            arrowParams, PlaceArrowAtEntityTutorialStepSystem.ArrowScaleParam, Vector2.One);
        arrow.m_ArrowOrientation = EnumNames.Find(
            StepParams.Text(arrowParams, PlaceArrowAtEntityTutorialStepSystem.ArrowOrientationParam) ?? "",
            Orientation.Left);
        // float.MaxValue marks a missing angle, so that 0 and negative values remain usable.
        var angle = StepParams.Number(
            arrowParams, PlaceArrowAtEntityTutorialStepSystem.ArrowAngleParam, float.MaxValue);
        arrow.m_ArrowAngle = angle < float.MaxValue ? angle : null;
        // Tracks the target unless the parameter turns it off.
        arrow.m_TracksEntity =
            StepParams.Flag(arrowParams, PlaceArrowAtEntityTutorialStepSystem.ArrowTrackingParam) ?? true;
    }

    /// <summary>
    /// Limits hiding and the detour report to steps of type Action whose target lies in the map
    /// scene.
    /// </summary>
    private bool IsWaitingInTown =>
        TutorialManager.Instance.CurrentStepConfig?.stepType == TutorialStepType.Action && PointsAtTown;

    /// <summary>
    /// True while the player does something else in a window that covers the town with the target, or watches a film there.
    /// </summary>
    private bool IsTargetCovered =>
        IsWaitingInTown
        && (!SceneManager.Instance.IsTopLoadedScene(ScenePaths.kMap) || SceneManager.Instance.StoryInProgress);

    protected override void Created() => KeepSize();

    /// <summary>
    /// Shows the speech bubble and skip corner again, which would stay hidden if the arrow were
    /// destroyed while its target is covered.
    /// </summary>
    protected override void Destroyed() => SetCanvasVisible(true);

    protected override void Started()
    {
        GoToTarget();
        var node = ArrowNodeGameObject.Transform;
        // The offset goes on the inner node, because tracking overwrites the position of the root
        // in each frame.
        node.LocalPosition = new Vector3(m_PositionOffset, 0);
        node.LocalScale = new Vector3(m_ArrowScale, 1);
        node.LocalAngles = new Vector3(0, 0, Angle);
    }

    protected override void LateFrame()
    {
        // Without tracking, or once the target is gone, the arrow stays where it was last placed.
        if (!m_TracksEntity || m_ArrowEntity == null)
            return;
        // The size first: it would move the arrow while the camera zooms.
        KeepSize();
        GoToTarget();
        var (isCovered, wasCovered) = (IsTargetCovered, m_WasCovered);
        m_WasCovered = isCovered;
        SceneNodeView.SetActive(ArrowNodeGameObject, !isCovered);
        SetCanvasVisible(!isCovered);
        // Reports a detour once, in the frame when the cover ends. The last condition is needed
        // because IsTargetCovered also turns false when the step changes, which is no return to
        // the town.
        if (wasCovered && !isCovered && IsWaitingInTown)
            TutorialManager.Instance.OnDetour();
    }

    private static void SetCanvasVisible(bool isVisible)
    {
        // Uses InstanceOrNull because Destroyed also comes here, possibly when the manager no
        // longer exists.
        var canvas = TutorialManager.InstanceOrNull?.TutorialCanvas;
        if (canvas != null)
            canvas.SpeechBubble.SceneObject.IsActive = canvas.m_SkipCorner.SceneObject.IsActive = isVisible;
    }

    private void GoToTarget()
    {
        // Without a target the root keeps its position.
        if (m_ArrowEntity != null)
            ArrowRootGameObject.Transform.Position = TutorialPointers.PlaceOf(m_ArrowEntity);
    }

    private void KeepSize()
    {
        var canvas = TutorialManager.Instance.TutorialCanvas;
        if (canvas != null)
            canvas.ScaleElementForMainCameraOrthoSize(SceneObject);
    }
}
