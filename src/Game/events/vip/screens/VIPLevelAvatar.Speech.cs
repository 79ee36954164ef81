/*
 * Gives Nell a speech bubble that grows, stays readable and shrinks again. The two Show methods
 * pick a random numbered text through Say, which hands it to SetSpeechBubbleText. One stored
 * sequence drives the bubble, so a new text replaces the one on show.
 */
using System.Numerics;
using Marrowick.Engine;

namespace Marrowick.Game;

/// <remarks>Nell's comments after a win or a loss.</remarks>
public sealed partial class VIPLevelAvatar
{
    private const float SecondsToGrow = 0.5f, SecondsToRead = 5;

    [Authored] internal SceneObject m_SpeechBubble;
    [Authored] internal Label m_SpeechBubbleText;

    /// <summary>Prefix of the text ids, which end in a number.</summary>
    [Authored] internal string m_SpeechBubbleNegative = "VIPLevelIntro:PimsyNegative_";
    [Authored] internal string m_SpeechBubblePositive = "VIPLevelIntro:PimsyPositive_";

    private int m_SpeechBubbleNegativeCount;
    private int m_SpeechBubblePositiveCount;
    private Tween? m_SpeechBubbleSequence;

    /// <summary>Shows the text for some seconds. Null hides the bubble.</summary>
    public void SetSpeechBubbleText(string? text)
    {
        // An old sequence left running would shrink the bubble while the new text is being read.
        m_SpeechBubbleSequence?.Kill();
        m_SpeechBubble.IsActive = !string.IsNullOrEmpty(text);
        if (string.IsNullOrEmpty(text))
            return;
        m_SpeechBubbleText.Text = text;
        var place = m_SpeechBubble.Transform;
        place.LocalScale = new Vector3(0, 0, 1);
        // Both positions count from the start: the bubble is full size at 0.5 seconds, starts to
        // shrink at 5 and is gone at 5.5.
        var sequence = new Sequence()
            .Insert(0, place.TweenScale(1, SecondsToGrow).WithEase(Ease.OutBounce))
            .Insert(SecondsToRead, place.TweenScale(0, SecondsToGrow).WithEase(Ease.InSine));
        var group = m_SpeechBubble.GetComponent<CanvasGroup>();
        if (group != null)
        {
            group.Alpha = 0;
            sequence.Insert(0, group.TweenAlpha(1, SecondsToGrow).WithEase(Ease.InSine));
            sequence.Insert(SecondsToRead, group.TweenAlpha(0, SecondsToGrow).WithEase(Ease.InSine));
        }
        m_SpeechBubbleSequence = sequence.BoundTo(this);
    }

    public void ShowSpeechBubblePositive() => Say(m_SpeechBubblePositive, m_SpeechBubblePositiveCount);

    public void ShowSpeechBubbleNegative() => Say(m_SpeechBubbleNegative, m_SpeechBubbleNegativeCount);

    /// <summary>Counts texts numbered from 1.</summary>
    private static int CountLines(string prefix) =>
        Enumerable.Range(1, int.MaxValue - 1).TakeWhile(number => StringManager.Instance.HasString($"{prefix}{number}")).Count();

    /// <summary>
    /// Says nothing when the count is 0. With 3 texts the number is drawn from Range(1, 4), where 4
    /// is the excluded end. Texts must be numbered without gaps, because CountLines stops at the
    /// first missing one: 1, 2 and 4 count as 2.
    /// </summary>
    private void Say(string prefix, int count)
    {
        if (count >= 1)
            SetSpeechBubbleText(StringManager.Instance.GetString($"{prefix}{Runtime.Random.Range(1, count + 1)}"));
    }
}
