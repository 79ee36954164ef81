/*
 * Started plays the first label, and each final end event of the controller moves the index on and
 * plays the next, until the list is used up.
 */
using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Plays a list of labels on its object's controller.</summary>
public sealed class FlashAnimSequencer : Component
{
    public List<string> labels = [];
    public bool loopLastLabel;

    private FlashAnimController? m_Controller;
    private int m_LabelIdx;

    public void PlayNext()
    {
        // Only the last label can loop: of three, the one at index 2. An index past the end plays
        // nothing.
        if (m_Controller != null && m_LabelIdx < labels.Count)
            m_Controller.Play(labels[m_LabelIdx], loopLastLabel && m_LabelIdx == labels.Count - 1);
    }

    protected override void Started()
    {
        m_Controller = SceneObject.GetComponent<FlashAnimController>();
        if (m_Controller == null)
            return;
        m_Controller.OnFinalLabelEndedEvent += (_, _) =>
        {
            m_LabelIdx++;
            PlayNext();
        };
        PlayNext();
    }
}
