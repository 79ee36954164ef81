using System.Numerics;
using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Leaves one thing light while the rest of the screen is dark. Several share one darkness.</summary>
public sealed class TutorialHighlight : Component
{
    public const string TutorialHighlightPrefabName = "TutorialHighlight";
    public const string TutorialHighlightSlicePrefabName = "TutorialHighlightSlice";

    /// <summary>A rectangle is drawn so much larger, to keep its corners fine.</summary>
    internal const float ScaleOfRectangle = 0.125f;

    /// <summary>The darkness.</summary>
    [Authored] internal SceneObject? OverlayGameObject;

    /// <summary>Stands at the target.</summary>
    [Authored] internal SceneObject? SpotlightRootGameObject;

    /// <summary>The hole in the darkness.</summary>
    [Authored] internal SceneObject? SpotlightMaskGameObject;

    /// <summary>The edge of the light.</summary>
    [Authored] internal SceneObject? SpotlightFeatherGameObject;

    private SceneObject? m_spotlightEntity;
    private Vector2 m_spotlightScale = Vector2.One;
    private Vector2 m_positionOffset;
    private bool m_tracksEntity;
    private bool m_Sliced;

    /// <param name="highlightParams">As in a step: see <see cref="PlaceHighlightAtEntityTutorialStepSystem"/>.</param>
    /// <param name="onHighlightCreatedCallback">Always called, also when there is no light after all.</param>
    public static void CreateHighlight(Dictionary<string, string> highlightParams, Action? onHighlightCreatedCallback)
    {
        var isSliced = StepParams.Flag(highlightParams, PlaceHighlightAtEntityTutorialStepSystem.HighlightSliced) == true;
        TutorialPointers.Load(isSliced ? TutorialHighlightSlicePrefabName : TutorialHighlightPrefabName, made =>
        {
            if (made != null)
                OnHighlightCreated(made, highlightParams);
            onHighlightCreatedCallback?.Invoke();
        });
    }

    public static void OnHighlightCreated(
        SceneObject highlightObject, IReadOnlyDictionary<string, string> highlightParams)
    {
        var highlight = highlightObject.GetComponent<TutorialHighlight>();
        if (highlight == null)
            return;
        highlight.m_spotlightEntity = TutorialPointers.FindTarget(highlightParams);
        highlight.m_positionOffset = TutorialPointers.OffsetIn(
            highlightParams, PlaceHighlightAtEntityTutorialStepSystem.HighlightPositionOffset2Param);
        highlight.m_spotlightScale = StepParams.Pair(
            highlightParams, PlaceHighlightAtEntityTutorialStepSystem.HighlightSpotlightScaleParam, Vector2.One);
        highlight.m_Sliced =
            StepParams.Flag(highlightParams, PlaceHighlightAtEntityTutorialStepSystem.HighlightSliced) == true;
        highlight.m_tracksEntity =
            StepParams.Flag(highlightParams, PlaceHighlightAtEntityTutorialStepSystem.HighlightTrackingParam) ?? true;
        if (TutorialManager.Instance.ActiveTutorial is { } tutorial)
        {
            if (StepParams.Flag(
                highlightParams, PlaceHighlightAtEntityTutorialStepSystem.HighlightRemoveExistingParam) == true)
                tutorial.DestroyActiveHighlights();
            tutorial.AddActiveHighlight(highlight);
            if (tutorial.ActiveHighlightCount > 1 && highlight.OverlayGameObject != null)
                highlight.OverlayGameObject.IsActive = false;
        }
        AudioManager.Instance.PlaySound("event:/sfx/tutorials/tutorial_spotlight_pop");
    }

    protected override void Created() => KeepSize();

    protected override void Started()
    {
        GoToTarget();
        if (SpotlightRootGameObject != null)
        {
            SpotlightRootGameObject.Transform.LocalScale = m_Sliced
                ? new Vector3(ScaleOfRectangle, ScaleOfRectangle, 1)
                : new Vector3(m_spotlightScale, 1);
        }
        if (m_Sliced)
        {
            Stretch(SpotlightFeatherGameObject);
            Stretch(SpotlightMaskGameObject);
        }
        if (SpotlightMaskGameObject != null)
            SpotlightMaskGameObject.Transform.LocalPosition = new Vector3(m_positionOffset, 0);
        CoverScreen();
    }

    protected override void LateFrame()
    {
        if (m_tracksEntity && SpotlightRootGameObject != null && m_spotlightEntity != null)
        {
            GoToTarget();
            KeepSize();
        }
        CoverScreen();
    }

    private void Stretch(SceneObject? part)
    {
        var picture = part == null ? null : part.GetComponent<SpriteRenderer>();
        if (picture != null)
            picture.Size *= m_spotlightScale;
    }

    /// <summary>Wherever the camera is, and whatever size the window has by now.</summary>
    private void CoverScreen()
    {
        if (OverlayGameObject != null && OverlayGameObject.IsActive)
            SpriteUtils.SetSpriteToFullscreenSize(OverlayGameObject.GetComponent<SpriteRenderer>());
    }

    private void GoToTarget()
    {
        if (SpotlightRootGameObject != null && m_spotlightEntity != null)
            SpotlightRootGameObject.Transform.Position = TutorialPointers.PlaceOf(m_spotlightEntity);
    }

    private void KeepSize()
    {
        var canvas = TutorialManager.Instance.TutorialCanvas;
        if (canvas != null)
            canvas.ScaleElementForMainCameraOrthoSize(SceneObject);
    }
}
