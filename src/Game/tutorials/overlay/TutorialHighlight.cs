/*
 * Loads a spotlight prefab for a tutorial step, puts it on the step's target and keeps it there
 * while the camera moves or zooms. CreateHighlight picks the prefab and passes the loaded object
 * to OnHighlightCreated, which copies the step's parameters into fields and registers the
 * highlight with the active tutorial. Started reads those fields, so they must be filled before it
 * runs. From then on LateFrame follows a tracked target and refits the dark layer. Targets and
 * their positions come from TutorialPointers, the zoom factor from TutorialCanvas.
 */
using System.Numerics;
using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Darkens the screen except for one spot. Several highlights share one dark layer.</summary>
public sealed class TutorialHighlight : Component
{
    public const string TutorialHighlightPrefabName = "TutorialHighlight";
    public const string TutorialHighlightSlicePrefabName = "TutorialHighlightSlice";

    /// <summary>Scale of the rectangle's sprite, which is drawn larger to keep its corners sharp.</summary>
    internal const float ScaleOfRectangle = 0.125f;

    /// <summary>Dark layer.</summary>
    [Authored] internal SceneObject OverlayGameObject;

    /// <summary>Follows the target.</summary>
    [Authored] internal SceneObject SpotlightRootGameObject;

    /// <summary>Hole in the dark layer.</summary>
    [Authored] internal SceneObject SpotlightMaskGameObject;

    /// <summary>Dashed ring around the hole, as around everything that can be tapped.</summary>
    [Authored] internal SceneObject SpotlightFeatherGameObject;

    private SceneObject? m_SpotlightEntity;
    private Vector2 m_SpotlightScale = Vector2.One;
    private Vector2 m_PositionOffset;
    private bool m_TracksEntity;
    private bool m_Sliced;

    /// <param name="highlightParams">Step parameters, as in
    /// <see cref="PlaceHighlightAtEntityTutorialStepSystem"/>.</param>
    /// <param name="onHighlightCreatedCallback">Always called, even when no highlight was created.</param>
    public static void CreateHighlight(Dictionary<string, string> highlightParams, Action? onHighlightCreatedCallback)
    {
        // Chooses the prefab here and, read again in OnHighlightCreated, the way the scale is
        // applied. Both readings must agree, as the two prefabs are sized differently.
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
        // The target is named by the arrow's entity parameter. The arrow's offset, if given, also
        // wins over the highlight's own, so a step that places both needs to state it only once.
        highlight.m_SpotlightEntity = TutorialPointers.FindTarget(highlightParams);
        highlight.m_PositionOffset = TutorialPointers.OffsetIn(
            highlightParams, PlaceHighlightAtEntityTutorialStepSystem.HighlightPositionOffset2Param);
        highlight.m_SpotlightScale = StepParams.Pair(
            highlightParams, PlaceHighlightAtEntityTutorialStepSystem.HighlightSpotlightScaleParam, Vector2.One);
        highlight.m_Sliced =
            StepParams.Flag(highlightParams, PlaceHighlightAtEntityTutorialStepSystem.HighlightSliced) == true;
        // A missing flag means true: only an explicit false leaves the spot where Started put it.
        highlight.m_TracksEntity =
            StepParams.Flag(highlightParams, PlaceHighlightAtEntityTutorialStepSystem.HighlightTrackingParam) ?? true;
        if (StepParams.Flag(highlightParams, PlaceHighlightAtEntityTutorialStepSystem.HighlightRing) == false)
            SceneNodeView.SetActive(highlight.SpotlightFeatherGameObject, false);
        if (TutorialManager.Instance.ActiveTutorial is { } tutorial)
        {
            // Removal comes before adding, or the new highlight would be among those removed.
            if (StepParams.Flag(
                highlightParams, PlaceHighlightAtEntityTutorialStepSystem.HighlightRemoveExistingParam) == true)
                tutorial.DestroyActiveHighlights();
            tutorial.AddActiveHighlight(highlight);
            // If one highlight was there before, the count is now 2 and the newcomer drops its own
            // layer, since two layers would darken the screen twice.
            if (tutorial.ActiveHighlightCount > 1)
                highlight.OverlayGameObject.IsActive = false;
        }
        AudioManager.Instance.PlaySound("event:/sfx/tutorials/tutorial_spotlight_pop");
    }

    protected override void Created() => KeepSize();

    protected override void Started()
    {
        GoToTarget();
        // A sliced spot gets a fixed root scale, and its size goes into the sprites instead, so
        // the corners are not distorted. With a scale of (2, 1) the sprites become twice as wide
        // while the root stays at 0.125.
        SpotlightRootGameObject.Transform.LocalScale = m_Sliced
            ? new Vector3(ScaleOfRectangle, ScaleOfRectangle, 1)
            : new Vector3(m_SpotlightScale, 1);
        if (m_Sliced)
        {
            Stretch(SpotlightFeatherGameObject);
            Stretch(SpotlightMaskGameObject);
        }
        SpotlightMaskGameObject.Transform.LocalPosition = new Vector3(m_PositionOffset, 0);
        CoverScreen();
    }

    protected override void LateFrame()
    {
        // Once the target is gone, the spot keeps its last place and size.
        if (m_TracksEntity && m_SpotlightEntity != null)
        {
            // The size first: it would move the spot while the camera zooms.
            KeepSize();
            GoToTarget();
        }
        CoverScreen();
    }

    private void Stretch(SceneObject part)
    {
        var picture = part.GetComponent<SpriteRenderer>();
        // Multiplies the prefab's size, so a second call on the same part would enlarge it again.
        if (picture != null)
            picture.Size *= m_SpotlightScale;
    }

    /// <summary>Fits the dark layer to the current camera and window size.</summary>
    private void CoverScreen()
    {
        if (OverlayGameObject.IsActive)
            SpriteUtils.SetSpriteToFullscreenSize(OverlayGameObject.GetComponent<SpriteRenderer>());
    }

    private void GoToTarget()
    {
        if (m_SpotlightEntity != null)
            SpotlightRootGameObject.Transform.Position = TutorialPointers.PlaceOf(m_SpotlightEntity);
    }

    private void KeepSize()
    {
        // The scale grows with the camera's view: at a half height of 7.5 instead of 3.75 it is 2,
        // which looks the same size on the screen.
        var canvas = TutorialManager.Instance.TutorialCanvas;
        if (canvas != null)
            canvas.ScaleElementForMainCameraOrthoSize(SceneObject);
    }
}
