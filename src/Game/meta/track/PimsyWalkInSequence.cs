/*
 * Puts the figure at its start position and tweens it to the end at constant speed. The resting
 * animation, text, speech bubble, sound and onArrived wait for the end of the tween. If any of the
 * five references is missing, nothing plays and onArrived is not called.
 */
using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Moves Nell from one place to another, where she says something.</summary>
public sealed class PimsyWalkInSequence
{
    private const float UnitsPerSecond = 600;

    public SkeletonGraphic? m_Pimsy;
    public AnimatedModal? m_SpeechBubble;
    public Label? m_LocalizedText;
    public Transform? m_StartPos;
    public Transform? m_EndPos;

    /// <param name="running">Animation on the way.</param>
    /// <param name="resting">Animation after arriving.</param>
    public void Play(
        string textId, string running = "TravelingFastSide", string resting = "Idle1", Action? onArrived = null)
    {
        if (m_Pimsy == null || m_SpeechBubble == null || m_LocalizedText == null || m_StartPos == null || m_EndPos == null)
            return;
        SkeletonUtils.Play(m_Pimsy, running, isLooped: true, null);
        var place = m_Pimsy.Transform;
        place.LocalPosition = m_StartPos.LocalPosition;
        var end = m_EndPos.LocalPosition;
        // Measured from the start position set just above, so the duration follows the distance:
        // 900 units take 1.5 seconds.
        var time = (end - place.LocalPosition).Length() / UnitsPerSecond;
        place.TweenLocalPosition(end, time).WithEase(Ease.Linear).BoundTo(m_Pimsy).OnEnd(() =>
        {
            SkeletonUtils.Play(m_Pimsy, resting, isLooped: true, null);
            m_LocalizedText.Localize(textId);
            m_SpeechBubble.SceneObject.IsActive = true;
            m_SpeechBubble.Show();
            AudioManager.Instance.PlaySound("event:/sfx/general_ui/modal_generic_invoke");
            onArrived?.Invoke();
        });
    }
}
