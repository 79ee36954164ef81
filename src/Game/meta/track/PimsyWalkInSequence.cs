using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>The heroine walks from one place to another, and says something there.</summary>
public sealed class PimsyWalkInSequence
{
    private const float UnitsPerSecond = 600;

    public SkeletonGraphic? m_Pimsy;
    public AnimatedModal? m_SpeechBubble;
    public Label? m_LocalizedText;
    public Transform? m_StartPos;
    public Transform? m_EndPos;

    public void Play(string textId)
    {
        if (m_Pimsy == null || m_SpeechBubble == null || m_LocalizedText == null || m_StartPos == null || m_EndPos == null)
            return;
        SkeletonUtils.Play(m_Pimsy, "TravelingFastSide", isLooped: true, null);
        var place = m_Pimsy.Transform;
        place.LocalPosition = m_StartPos.LocalPosition;
        var end = m_EndPos.LocalPosition;
        var time = (end - place.LocalPosition).Length() / UnitsPerSecond;
        place.TweenLocalPosition(end, time).WithEase(Ease.Linear).BoundTo(m_Pimsy).OnEnd(() =>
        {
            SkeletonUtils.Play(m_Pimsy, "Idle1", isLooped: true, null);
            m_LocalizedText.Text = StringManager.Instance.GetString(textId);
            m_SpeechBubble.Show();
            AudioManager.Instance.PlaySound("event:/sfx/general_ui/modal_generic_invoke");
        });
    }
}
