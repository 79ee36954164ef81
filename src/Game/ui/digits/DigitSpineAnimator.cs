/*
 * Copies the state of a linked AnimatedDigit to a label and a skeleton. The owner sets
 * AnimatedDigit once and then calls UpdateDigitText after each change, which writes only what
 * differs from the last call.
 */
using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Displays one digit of a number, and animates it when it changes.</summary>
public sealed class DigitSpineAnimator : Component
{
    [Authored] internal SkeletonGraphic m_SkeletonAnimation;
    [Authored] internal Label m_Text;

    /// <summary>Separator of thousands behind this digit, if any.</summary>
    [Authored] internal Label? m_Separator;

    /// <summary>
    /// Name last taken over, kept so that a looping animation is not restarted on each update.
    /// </summary>
    private string m_AnimationName = "";

    public AnimatedDigit? AnimatedDigit { get; set; }

    public void UpdateDigitText()
    {
        if (AnimatedDigit is null)
            return;
        SetChar(AnimatedDigit.Char);
        if (m_AnimationName == AnimatedDigit.AnimationName)
            return;
        m_AnimationName = AnimatedDigit.AnimationName;
        // An empty name leaves the current animation running.
        if (m_AnimationName.Length > 0)
            m_SkeletonAnimation.State?.SetAnimation(0, m_AnimationName, loop: true);
    }

    public void SetChar(char charToDisplay)
    {
        if (m_Text.Text.Length != 1 || m_Text.Text[0] != charToDisplay)
            m_Text.Text = charToDisplay.ToString();
        // Cuts the separator out of a formatted 1000: "1,000" without its first and last three
        // characters leaves ",". A blank digit hides it.
        if (m_Separator != null)
            m_Separator.Text = char.IsDigit(charToDisplay) ? StringUtils.FormatNumber(1000)[1..^3] : "";
    }
}
