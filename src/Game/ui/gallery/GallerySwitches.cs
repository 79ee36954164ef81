using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Connects gallery buttons with animations that are started by code.</summary>
public sealed class GallerySwitches : Component
{
    [Authored] internal QuantityDeferrer m_Counter;
    [Authored] internal ChildIndexTweener m_Ranking;
    [Authored] internal ScreenTransitionAnimator m_Postcard;
    private int m_Total;

    public void Count()
    {
        m_Total += 137;
        m_Counter.SetTotal(m_Total);
    }

    /// <summary>Moves the last item to the second place.</summary>
    public void Overtake() => m_Ranking.SwapChildIndexes(4, 1);

    /// <summary>Moves a card out to the left and back in from the right.</summary>
    public void SendPostcard() =>
        m_Postcard.DoPerformOutro(ScreenTransitionAnimator.SequenceType.SlideLeft, ReceivePostcard);

    private void ReceivePostcard() => m_Postcard.DoPerformIntro(ScreenTransitionAnimator.SequenceType.SlideLeft, null);
}
