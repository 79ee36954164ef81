/*
 * Lets a user compare the same pictures in four sizes while scaling and moving them. The public
 * methods change one setting each and call RefreshElements, which brings labels, visibility and
 * master scale in line with the fields. Frame works separately: it passes each group's Modes to
 * its Motion objects, so a changed motion takes effect with the next frame. The enums and the
 * arithmetic are in the other parts of the class.
 */
using System.Numerics;
using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Shows pictures made for several resolutions, at any scale and in motion.</summary>
public sealed partial class TestAssetResolutions : Component
{
    /// <summary>
    /// Speeds are cycles per second in all five groups: 0.25 takes 4 seconds for a round. The
    /// radius is in local units of the node's parent, and the partial range is in degrees to either
    /// side.
    /// </summary>
    private const float UI_IMAGES_MOVE_SPEED = 0.25f;
    private const float UI_IMAGES_MOVE_RADIUS = 100;
    private const float UI_IMAGES_ROTATE_SPEED = 0.2f;
    private const float UI_IMAGES_ROTATE_PARTIAL_RANGE = 20;
    private const float UI_IMAGES_SCALE_SPEED = 0.15f;
    private const float UI_IMAGES_SCALE_MIN = 0.75f;
    private const float UI_IMAGES_SCALE_MAX = 1.25f;

    /// <summary>
    /// Speeds and scales equal those of the UI images, but the radius is far smaller, as it applies
    /// to sprites in the units of their own parent.
    /// </summary>
    private const float BACKGROUNDS_MOVE_SPEED = 0.25f;
    private const float BACKGROUNDS_MOVE_RADIUS = 0.5f;
    private const float BACKGROUNDS_ROTATE_SPEED = 0.2f;
    private const float BACKGROUNDS_ROTATE_PARTIAL_RANGE = 20;
    private const float BACKGROUNDS_SCALE_SPEED = 0.15f;
    private const float BACKGROUNDS_SCALE_MIN = 0.75f;
    private const float BACKGROUNDS_SCALE_MAX = 1.25f;

    /// <summary>
    /// On the square path a radius of 25 moves the images 12.5 units to each side.
    /// </summary>
    private const float HUD_IMAGES_MOVE_SPEED = 0.25f;
    private const float HUD_IMAGES_MOVE_RADIUS = 25;
    private const float HUD_IMAGES_ROTATE_SPEED = 0.1f;
    private const float HUD_IMAGES_ROTATE_PARTIAL_RANGE = 10;
    private const float HUD_IMAGES_SCALE_SPEED = 0.15f;
    private const float HUD_IMAGES_SCALE_MIN = 0.85f;
    private const float HUD_IMAGES_SCALE_MAX = 1.15f;

    /// <summary>
    /// A move speed of 0.5 completes a round in 2 seconds, and partial rotation swings between -40
    /// and 40 degrees.
    /// </summary>
    private const float SPRITE1_MOVE_SPEED = 0.5f;
    private const float SPRITE1_MOVE_RADIUS = 2.5f;
    private const float SPRITE1_ROTATE_SPEED = 0.1f;
    private const float SPRITE1_ROTATE_PARTIAL_RANGE = 40;
    private const float SPRITE1_SCALE_SPEED = 0.15f;
    private const float SPRITE1_SCALE_MIN = 0.85f;
    private const float SPRITE1_SCALE_MAX = 1.15f;

    /// <summary>
    /// Differs from the first sprite in every speed, so the two drift out of step although they
    /// share their modes. The scale runs from 0.55 to 1.45.
    /// </summary>
    private const float SPRITE2_MOVE_SPEED = 0.25f;
    private const float SPRITE2_MOVE_RADIUS = 1.5f;
    private const float SPRITE2_ROTATE_SPEED = 0.3f;
    private const float SPRITE2_ROTATE_PARTIAL_RANGE = 20;
    private const float SPRITE2_SCALE_SPEED = 0.35f;
    private const float SPRITE2_SCALE_MIN = 0.55f;
    private const float SPRITE2_SCALE_MAX = 1.45f;

    /// <summary>
    /// Both master scale nodes get the same factor, so game and UI pictures stay comparable.
    /// </summary>
    [Authored] internal Transform m_gameMasterScaleNode = null!;
    [Authored] internal Transform m_uiMasterScaleNode = null!;
    [Authored] internal SceneObject m_settingsNode = null!;
    [Authored] internal SceneObject m_spritesNode = null!;
    /// <summary>
    /// Also decides about m_hudImagesNode, which is active exactly when this node is not, after
    /// each refresh.
    /// </summary>
    [Authored] internal SceneObject m_uiImagesNode = null!;
    [Authored] internal SceneObject m_backgroundsNode = null!;
    [Authored] internal SceneObject m_hudImagesNode = null!;
    /// <summary>
    /// Each sprite has a node and a Motion of its own, while m_Sprites sets the modes of both.
    /// </summary>
    [Authored] internal SceneObject m_sprite1Node = null!;
    [Authored] internal SceneObject m_sprite2Node = null!;

    [Authored] internal Label m_settingsToggleText = null!;
    [Authored] internal Label m_resolutionText = null!;
    [Authored] internal Label m_masterScaleText = null!;
    [Authored] internal Label m_uiToggleText = null!;
    [Authored] internal Label m_spritesToggleText = null!;
    /// <summary>
    /// One set of labels per group of modes; the two sprites share the last one.
    /// </summary>
    [Authored] internal ModeTexts m_uiImagesTexts = null!;
    [Authored] internal ModeTexts m_backgroundsTexts = null!;
    [Authored] internal ModeTexts m_hudImagesTexts = null!;
    [Authored] internal ModeTexts m_spritesTexts = null!;

    /// <summary>
    /// From here on come sets of four, one picture per resolution. Enable leaves one picture of
    /// each set enabled.
    /// </summary>
    [Authored] internal Image m_uiImage_1136x640 = null!;
    [Authored] internal Image m_uiImage_1334x750 = null!;
    [Authored] internal Image m_uiImage_1920x1080 = null!;
    [Authored] internal Image m_uiImage_2436x1125 = null!;
    [Authored] internal SpriteRenderer m_background_1136x640 = null!;
    [Authored] internal SpriteRenderer m_background_1334x750 = null!;
    [Authored] internal SpriteRenderer m_background_1920x1080 = null!;
    [Authored] internal SpriteRenderer m_background_2436x1125 = null!;
    [Authored] internal Image m_hudImage_1136x640 = null!;
    [Authored] internal Image m_hudImage_1334x750 = null!;
    [Authored] internal Image m_hudImage_1920x1080 = null!;
    [Authored] internal Image m_hudImage_2436x1125 = null!;
    [Authored] internal SpriteRenderer m_sprite1_1136x640 = null!;
    [Authored] internal SpriteRenderer m_sprite1_1334x750 = null!;
    [Authored] internal SpriteRenderer m_sprite1_1920x1080 = null!;
    [Authored] internal SpriteRenderer m_sprite1_2436x1125 = null!;
    [Authored] internal SpriteRenderer m_sprite2_1136x640 = null!;
    [Authored] internal SpriteRenderer m_sprite2_1334x750 = null!;
    [Authored] internal SpriteRenderer m_sprite2_1920x1080 = null!;
    [Authored] internal SpriteRenderer m_sprite2_2436x1125 = null!;

    /// <summary>
    /// A Motion holds the phases of a single node. Sharing one between nodes would advance its
    /// phases several times a frame.
    /// </summary>
    private readonly Motion m_UIImagesMotion = new(
        UI_IMAGES_MOVE_SPEED, UI_IMAGES_MOVE_RADIUS, UI_IMAGES_ROTATE_SPEED, UI_IMAGES_ROTATE_PARTIAL_RANGE,
        UI_IMAGES_SCALE_SPEED, UI_IMAGES_SCALE_MIN, UI_IMAGES_SCALE_MAX);
    private readonly Motion m_BackgroundsMotion = new(
        BACKGROUNDS_MOVE_SPEED, BACKGROUNDS_MOVE_RADIUS, BACKGROUNDS_ROTATE_SPEED, BACKGROUNDS_ROTATE_PARTIAL_RANGE,
        BACKGROUNDS_SCALE_SPEED, BACKGROUNDS_SCALE_MIN, BACKGROUNDS_SCALE_MAX);
    private readonly Motion m_HudImagesMotion = new(
        HUD_IMAGES_MOVE_SPEED, HUD_IMAGES_MOVE_RADIUS, HUD_IMAGES_ROTATE_SPEED, HUD_IMAGES_ROTATE_PARTIAL_RANGE,
        HUD_IMAGES_SCALE_SPEED, HUD_IMAGES_SCALE_MIN, HUD_IMAGES_SCALE_MAX);
    private readonly Motion m_Sprite1Motion = new(
        SPRITE1_MOVE_SPEED, SPRITE1_MOVE_RADIUS, SPRITE1_ROTATE_SPEED, SPRITE1_ROTATE_PARTIAL_RANGE,
        SPRITE1_SCALE_SPEED, SPRITE1_SCALE_MIN, SPRITE1_SCALE_MAX);
    private readonly Motion m_Sprite2Motion = new(
        SPRITE2_MOVE_SPEED, SPRITE2_MOVE_RADIUS, SPRITE2_ROTATE_SPEED, SPRITE2_ROTATE_PARTIAL_RANGE,
        SPRITE2_SCALE_SPEED, SPRITE2_SCALE_MIN, SPRITE2_SCALE_MAX);

    /// <summary>
    /// Modes is a class, so the cycle methods and Frame work on the same object. All motions begin
    /// as None.
    /// </summary>
    private readonly Modes m_UIImages = new();
    private readonly Modes m_Backgrounds = new();
    private readonly Modes m_HudImages = new();
    private readonly Modes m_Sprites = new();
    /// <summary>
    /// Starts at the first value, Size_1136x640.
    /// </summary>
    private Resolution m_Resolution;
    /// <summary>
    /// Set explicitly, since the default of the enum is the smallest scale.
    /// </summary>
    private MasterScale m_MasterScale = MasterScale.Percent_100;

    public void ToggleShowSettings() => Toggle(m_settingsNode);

    public void ToggleShowSprites() => Toggle(m_spritesNode);

    /// <summary>
    /// Hiding the UI images brings up the HUD images, and the other way round, through
    /// RefreshElements.
    /// </summary>
    public void ToggleShowHideUI() => Toggle(m_uiImagesNode);

    public void CycleResolution()
    {
        m_Resolution = GetNextResolution(m_Resolution);
        RefreshElements();
    }

    /// <summary>
    /// Steps up from 100 to 105 percent and so on; after 200 it goes on at 25.
    /// </summary>
    public void CycleMasterScale()
    {
        m_MasterScale = GetNextMasterScale(m_MasterScale);
        RefreshElements();
    }

    public void CycleUIImagesMoveMode() => CycleMove(m_UIImages);

    public void CycleUIImagesRotateMode() => CycleRotate(m_UIImages);

    public void CycleUIImagesScaleMode() => CycleScale(m_UIImages);

    public void CycleBackgroundsMoveMode() => CycleMove(m_Backgrounds);

    public void CycleBackgroundsRotateMode() => CycleRotate(m_Backgrounds);

    public void CycleBackgroundsScaleMode() => CycleScale(m_Backgrounds);

    public void CycleHudImagesMoveMode() => CycleMove(m_HudImages);

    public void CycleHudImagesRotateMode() => CycleRotate(m_HudImages);

    public void CycleHudImagesScaleMode() => CycleScale(m_HudImages);

    /// <summary>
    /// Changes both sprites at once.
    /// </summary>
    public void CycleSpritesMoveMode() => CycleMove(m_Sprites);

    public void CycleSpritesRotateMode() => CycleRotate(m_Sprites);

    public void CycleSpritesScaleMode() => CycleScale(m_Sprites);

    /// <summary>
    /// Derives everything shown from the fields and node states, so it can be repeated without
    /// harm. Any new setting needs a call to it after the change, or the labels and pictures keep
    /// the old state.
    /// </summary>
    public void RefreshElements()
    {
        m_settingsToggleText.Text = m_settingsNode.IsActive ? "->" : "<-";
        m_resolutionText.Text = GetResolutionText(m_Resolution);
        m_masterScaleText.Text = GetMasterScaleText(m_MasterScale);
        m_uiToggleText.Text = m_uiImagesNode.IsActive ? "Show" : "Hide";
        m_spritesToggleText.Text = m_spritesNode.IsActive ? "Show" : "Hide";
        m_uiImagesTexts.Show(m_UIImages.Move, m_UIImages.Rotate, m_UIImages.Scale);
        m_backgroundsTexts.Show(m_Backgrounds.Move, m_Backgrounds.Rotate, m_Backgrounds.Scale);
        m_hudImagesTexts.Show(m_HudImages.Move, m_HudImages.Rotate, m_HudImages.Scale);
        m_spritesTexts.Show(m_Sprites.Move, m_Sprites.Rotate, m_Sprites.Scale);

        var scale = GetMasterScaleMultiplier(m_MasterScale);
        // Depth keeps its scale of 1. The groups' own scaling applies on top of this for nodes
        // placed below these two.
        m_gameMasterScaleNode.LocalScale = m_uiMasterScaleNode.LocalScale = new Vector3(scale, scale, 1);
        // Depends on the current state of m_uiImagesNode, so Toggle must flip that node before it
        // refreshes.
        m_hudImagesNode.IsActive = !m_uiImagesNode.IsActive;
        // The pictures must be passed in the order of the Resolution enum, here and in the four
        // calls below. Swapped arguments would show a picture under the wrong size without any
        // error.
        Enable(m_uiImage_1136x640, m_uiImage_1334x750, m_uiImage_1920x1080, m_uiImage_2436x1125);
        Enable(m_background_1136x640, m_background_1334x750, m_background_1920x1080, m_background_2436x1125);
        Enable(m_hudImage_1136x640, m_hudImage_1334x750, m_hudImage_1920x1080, m_hudImage_2436x1125);
        Enable(m_sprite1_1136x640, m_sprite1_1334x750, m_sprite1_1920x1080, m_sprite1_2436x1125);
        Enable(m_sprite2_1136x640, m_sprite2_1334x750, m_sprite2_1920x1080, m_sprite2_2436x1125);
    }

    /// <summary>
    /// Replaces the authored texts, scale and visibility, so that the scene starts in line with the
    /// fields.
    /// </summary>
    protected override void Created() => RefreshElements();

    /// <summary>
    /// Advances by the time of the frame, so the speed of the motions does not depend on the frame
    /// rate.
    /// </summary>
    protected override void Frame()
    {
        var time = Runtime.Clock.FrameTime;
        // Hidden nodes are advanced too; a group shown again continues as if it had been visible.
        m_UIImagesMotion.Advance(m_uiImagesNode.Transform, m_UIImages, time);
        m_BackgroundsMotion.Advance(m_backgroundsNode.Transform, m_Backgrounds, time);
        m_HudImagesMotion.Advance(m_hudImagesNode.Transform, m_HudImages, time);
        // Both sprites read the same modes but add to separate phases.
        m_Sprite1Motion.Advance(m_sprite1Node.Transform, m_Sprites, time);
        m_Sprite2Motion.Advance(m_sprite2Node.Transform, m_Sprites, time);
    }

    /// <param name="bySize">In the order of the resolutions.</param>
    private void Enable(params ReadOnlySpan<Component> bySize)
    {
        // With Size_1920x1080, whose value is 2, the third picture is enabled and the other three
        // are disabled.
        for (var i = 0; i < bySize.Length; i++)
            bySize[i].IsEnabled = i == (int)m_Resolution;
    }

    private void Toggle(SceneObject node)
    {
        // The state is kept in the node itself, with no separate field that could disagree with
        // it.
        node.IsActive = !node.IsActive;
        RefreshElements();
    }

    private void CycleMove(Modes modes)
    {
        // Changes the object that the caller passed in, which Frame reads as well; the phase of
        // the motion is left alone.
        modes.Move = GetNextMoveMode(modes.Move);
        RefreshElements();
    }

    private void CycleRotate(Modes modes)
    {
        modes.Rotate = GetNextRotateMode(modes.Rotate);
        RefreshElements();
    }

    private void CycleScale(Modes modes)
    {
        modes.Scale = GetNextScaleMode(modes.Scale);
        RefreshElements();
    }

    /// <summary>Labels of the buttons that change the motions of a group.</summary>
    public sealed class ModeTexts
    {
        [Authored] internal Label m_MoveText = null!;
        [Authored] internal Label m_RotateText = null!;
        [Authored] internal Label m_ScaleText = null!;

        /// <summary>
        /// Stores nothing and depends on RefreshElements to be called again after each change of
        /// mode.
        /// </summary>
        public void Show(MoveMode move, RotateMode rotate, ScaleMode scale)
        {
            m_MoveText.Text = GetMoveModeText(move);
            m_RotateText.Text = GetRoatateModeText(rotate);
            m_ScaleText.Text = GetScaleModeText(scale);
        }
    }
}
