/*
 * Moves the panel out of the slot for a spin and puts it back afterwards. PrepareStage records the
 * panel's place and must run before SetUpStage, which detaches the panel, creates a camera for it
 * and shows the camera's texture in m_ReelEffectTargetImage. ShowSpin then updates blur and offset
 * from the current values, and TakeDownStage undoes the move. A non-null m_ReelFxCamera marks that
 * the panel is away; without it ShowSpin and TakeDownStage do nothing.
 */
using System.Numerics;
using Marrowick.Engine;

namespace Marrowick.Game;

/// <remarks>
/// While the panel spins, it is rendered far off-screen by a separate camera, and the texture scrolls in its place.
/// </remarks>
public sealed partial class DailyGoalsSlotInfoReel
{
    private const float kReelFxMaxBlurVelocity = 10;
    private const float kReelFxBlurUVOffset = 0.05f;

    /// <summary>Number of texture lines at full blur.</summary>
    private const float kReelFxBlurDownscaleHeight = 30;

    private static readonly Colour s_ClearColour = new(0.996f, 0.925f, 0.737f, 0);
    private static readonly Vector3 s_FarAway = new(1000, 1000, 1000);
    private static readonly ShaderValue s_Offset = "_UVAndBlurOffset";
    private static readonly ShaderValue s_Strength = "_BlurStrength";

    [Authored] internal UIRaycaster? m_UIRaycaster;
    [Authored] internal Canvas m_Canvas = null!;
    [Authored] internal RawImage m_ReelEffectTargetImage = null!;

    private SceneObject m_OrigParent = null!;
    private int m_OrigSiblingIndex;
    private Vector3 m_OrigLocalPosition;
    private Texture? m_ReelFxRenderTexture;
    private Camera? m_ReelFxCamera;
    private Material m_ReelFxMaterial = null!;

    /// <summary>Scale of the panel while off-screen.</summary>
    private Vector3 m_StageScale;

    /// <summary>Texture width without blur, in pixels; 0 without a texture.</summary>
    private int m_ReelFxOrigRenderTargetWidth;
    private int m_ReelFxOrigRenderTargetHeight;

    private void PrepareStage()
    {
        m_OrigParent = SceneObject.Parent!;
        (m_OrigSiblingIndex, m_OrigLocalPosition) = (SceneObject.SiblingIndex, Transform.LocalPosition);
        // A copy, so that the values set during a spin stay out of the material the image had
        // before.
        m_ReelEffectTargetImage.Material = m_ReelFxMaterial = m_ReelEffectTargetImage.Material!.Copy();
        m_ReelEffectTargetImage.SceneObject.IsActive = false;
    }

    private void SetUpStage()
    {
        var place = (CanvasTransform)m_ReelEffectTargetImage.Transform;
        var pixels = place.Rect.Size * m_OrigParent.FindAbove<Canvas>()!.Root.ScaleFactor;
        var (width, height) = ((int)MathF.Ceiling(pixels.X), (int)MathF.Ceiling(pixels.Y));
        // Leaves before anything is moved, so the camera stays null and the spin goes without the
        // effect.
        if (width < 1 || height < 1)
        {
            DebugUtils.LogError(
                "DailyGoalInfoReel: Can't do reel effect, render texture would be less than 1x1!", maxRepetitions: 1);
            return;
        }
        (m_ReelFxOrigRenderTargetWidth, m_ReelFxOrigRenderTargetHeight) = (width, height);
        var scene = SceneObject.Scene!;
        SceneObject.SetParent(null);
        Runtime.Scenes.Move(SceneObject, scene);
        (Transform.Position, m_StageScale) = (s_FarAway, Transform.LocalScale);
        SetHearing(false);
        RenderLayers.SetLayerRecursively(SceneObject, RenderLayers.Instance.OrbanitAuxilaryCamera1.index);

        var box = m_Canvas.Bounds;
        var holder = SceneObject.Create("Daily Goal Slot - Render To Texture Camera");
        Runtime.Scenes.Move(holder, scene);
        m_ReelFxCamera = holder.AddComponent<Camera>();
        // Half the height of the canvas, so that the canvas fills the texture from top to bottom.
        m_ReelFxCamera.HalfHeight = (box.Max.Y - box.Min.Y) / 2;
        (m_ReelFxCamera.Depth, m_ReelFxCamera.Background) = (-1, s_ClearColour);
        m_ReelFxCamera.Layers = new LayerMask((uint)RenderLayers.Instance.OrbanitAuxilaryCamera1.mask);
        m_Canvas.Camera = m_ReelFxCamera;
        UseTexture(height);
        m_ReelEffectTargetImage.SceneObject.IsActive = true;
        ShowSpin();
    }

    private void ShowSpin()
    {
        if (m_ReelFxCamera == null)
            return;
        var blur = Math.Clamp(m_ReelFxVelocity / kReelFxMaxBlurVelocity, 0, 1);
        // Falls with the square of the blur: at velocity 5 and a full height of 200, blur is 0.5
        // and the height 200 - 0.25 * 170 = 157.5, rounded up to 158. From velocity 10 on it is
        // 30.
        var height = blur * blur * (kReelFxBlurDownscaleHeight - m_ReelFxOrigRenderTargetHeight)
            + m_ReelFxOrigRenderTargetHeight;
        UseTexture(Math.Max(1, (int)MathF.Ceiling(height)));
        m_ReelFxMaterial.Set(s_Offset, new Vector4(0, m_ReelFxCurOffset, 0, kReelFxBlurUVOffset * blur));
        m_ReelFxMaterial.Set(s_Strength, blur);
    }

    /// <summary>All textures have the same width; lower ones are stretched vertically.</summary>
    private void UseTexture(int height)
    {
        // Reached at each ShowSpin, so a texture that already has the right height is kept.
        if (m_ReelFxRenderTexture != null && m_ReelFxRenderTexture.Height == height)
            return;
        DropTexture();
        // Repeating lets the picture scroll past one edge and come in again at the other.
        m_ReelFxRenderTexture = new Texture(m_ReelFxOrigRenderTargetWidth, height) { IsRepeating = true };
        m_ReelFxCamera!.Target = m_ReelEffectTargetImage.Texture = m_ReelFxRenderTexture;
        // A lower texture has a wider aspect, and the camera, whose height is fixed, sees more to
        // the sides. Half the height doubles the visible width, so the panel is made twice as wide
        // to fill it.
        Transform.LocalScale = m_StageScale with { X = m_StageScale.X * m_ReelFxOrigRenderTargetHeight / height };
        // Bounds are read after scaling, which can move the centre if the pivot is elsewhere.
        m_ReelFxCamera.Transform.Position = m_Canvas.Bounds.Centre with { Z = s_FarAway.Z - 1 };
    }

    private void TakeDownStage()
    {
        if (m_ReelFxCamera == null)
            return;
        Transform.LocalScale = m_StageScale;
        RenderLayers.SetLayerRecursively(SceneObject, RenderLayers.Instance.UI.index);
        m_Canvas.Camera = null;
        m_ReelFxCamera.SceneObject.Destroy();
        m_ReelFxCamera = null;
        m_ReelEffectTargetImage.SceneObject.IsActive = false;
        // Cleared before DropTexture destroys the texture it refers to.
        m_ReelEffectTargetImage.Texture = null;
        DropTexture();
        (m_ReelFxOrigRenderTargetWidth, m_ReelFxOrigRenderTargetHeight) = (0, 0);
        // The parent comes first, as sibling index and local position are relative to it.
        SceneObject.SetParent(m_OrigParent);
        (SceneObject.SiblingIndex, Transform.LocalPosition) = (m_OrigSiblingIndex, m_OrigLocalPosition);
        SetHearing(true);
    }

    private void SetHearing(bool hears)
    {
        if (m_UIRaycaster != null)
            m_UIRaycaster.IsEnabled = hears;
    }

    /// <summary>
    /// The camera sits on an object of its own outside the panel, so it does not go away with the
    /// panel and is destroyed here along with the texture. The panel is not put back.
    /// </summary>
    private void DropStage()
    {
        DropTexture();
        if (m_ReelFxCamera != null)
            m_ReelFxCamera.SceneObject.Destroy();
    }

    private void DropTexture()
    {
        if (m_ReelFxRenderTexture != null)
            m_ReelFxRenderTexture.Destroy();
        m_ReelFxRenderTexture = null;
    }
}
