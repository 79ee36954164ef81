/*
 * Holds one speaker's figure and switches it between a talking and a listening look. SetSpeaker
 * puts the figure under this object and collects its animation controllers and skeleton renderers,
 * including inactive ones, into two lists. PlayAnimList and SetSpeaking then work only on those
 * lists. The scale is set on the slot itself, so it carries over to a new figure, while the colour
 * is set on each renderer and reaches a new figure only at the next SetSpeaking.
 */
using System.Numerics;
using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Slot for one speaker. The one who is talking is larger, in full colour and in front.</summary>
public sealed class ConversationSpeakerSlot : Component
{
    private const string kTintShader = "Spine/Skeleton Tint";

    public static readonly Colour kSpeakerHighlighted_Color = Colour.White;
    public static readonly Colour kSpeakerNotHighlighted_Color = new(127 / 255f, 127 / 255f, 127 / 255f);

    /// <summary>
    /// With these defaults the speaker is drawn 0.125 / 0.1 = 1.25 times as large as the others.
    /// </summary>
    [Authored] internal float m_SpeakerHighlightedScale = 0.125f;
    [Authored] internal float m_SpeakerNotHighlightedScale = 0.1f;

    /// <summary>Mirrors the figure.</summary>
    [Authored] internal bool m_FlipSpeakerAnim;

    /// <summary>Mirrors the text box while this speaker is talking.</summary>
    [Authored] internal bool m_FlipConversationUIDialogBG;

    [Authored] internal int m_SpeakingSortOrderOffset;
    [Authored] internal CanvasSortOrderRef m_SortOrderSpecifier;

    /// <summary>Shown behind the current speaker.</summary>
    [Authored] internal SceneObject m_Glow;

    private List<ConversationAnimController> m_SpeakerAnimControllers = [];
    private List<SkeletonRenderer> m_SpeakerSkeletonAnims = [];
    private int m_NonSpeakingSortOrderOffset;

    public bool FlipSpeakerAnim => m_FlipSpeakerAnim;

    public bool FlipConversationUIDialogBG => m_FlipConversationUIDialogBG;

    public int SpeakingSortOrderOffset => m_SpeakingSortOrderOffset;

    /// <summary>Figure in this slot, or null.</summary>
    public SceneObject? Speaker => SceneObject.Children is [var speaker, ..] ? speaker : null;

    /// <param name="speaker">Null empties the slot.</param>
    public void SetSpeaker(SceneObject? speaker)
    {
        // A figure that is already here is kept, so its running animation and its copied materials
        // survive repeated calls.
        if (speaker != null && speaker.Parent == SceneObject)
            return;
        (m_SpeakerAnimControllers, m_SpeakerSkeletonAnims) = ([], []);
        SceneObject.DetachAndDestroyChildren();
        if (speaker == null)
            return;
        // The figure takes on the slot's scale, because its local transform is kept rather than
        // its place in the world.
        speaker.SetParent(SceneObject, keepWorld: false);
        m_SpeakerAnimControllers = speaker.FindAllBelow<ConversationAnimController>(withInactive: true);
        m_SpeakerSkeletonAnims = speaker.FindAllBelow<SkeletonRenderer>(withInactive: true);
        m_SpeakerAnimControllers.ForEach(controller => controller.SetHorizontallyFlipped(m_FlipSpeakerAnim));
        m_SpeakerSkeletonAnims.ForEach(LetBeTinted);
    }

    public void PlayAnimList(ConversationAnimList animList) =>
        m_SpeakerAnimControllers.ForEach(controller => controller.PlayAnimList(animList));

    public void SetSpeaking(bool speaking)
    {
        var scale = speaking ? m_SpeakerHighlightedScale : m_SpeakerNotHighlightedScale;
        Transform.LocalScale = new Vector3(scale, scale, 1);
        m_SortOrderSpecifier.SortOrderOffset = speaking ? m_SpeakingSortOrderOffset : m_NonSpeakingSortOrderOffset;
        foreach (var figure in m_SpeakerSkeletonAnims)
        {
            // A renderer without skeleton data is left alone, here as in LetBeTinted.
            if (figure.Data != null)
                figure.Colour = speaking ? kSpeakerHighlighted_Color : kSpeakerNotHighlighted_Color;
        }
        GameObjectUtils.LazySetActive(m_Glow, speaking);
    }

    /// <summary>
    /// Keeps the authored offset before SetSpeaking overwrites it; this is the value a speaker
    /// returns to when it stops talking.
    /// </summary>
    protected override void Created() => m_NonSpeakingSortOrderOffset = m_SortOrderSpecifier.SortOrderOffset;

    private static void LetBeTinted(SkeletonRenderer figure)
    {
        if (figure.Data == null || Shader.Find(kTintShader) is not { } shader)
            return;
        foreach (var material in figure.Data.Materials)
        {
            // The copy is registered as an override on this renderer only, so the material listed
            // in the skeleton data keeps its own shader.
            var tinted = material.Copy();
            tinted.Shader = shader;
            figure.MaterialOverrides[material] = tinted;
        }
    }
}
