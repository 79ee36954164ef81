using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>A number that leaves out what is still flying towards it.</summary>
public sealed class QuantityDeferrer : Component
{
    [Authored] internal Label? m_Text;

    /// <summary>Shows the number too.</summary>
    [Authored] internal DigitSpineScheduler? m_DigitSpineScheduler;

    private int m_DeferredQuantity;
    private int m_Total;

    /// <summary>Without a deferrer the first label shows it.</summary>
    public static void SetTotalInChild(SceneObject? deferrerOrTextObject, int total)
    {
        if (deferrerOrTextObject == null)
            return;
        if (deferrerOrTextObject.FindBelow<QuantityDeferrer>() is var deferrer && deferrer != null)
            deferrer.SetTotal(total);
        else
            Write(deferrerOrTextObject.FindBelow<Label>(), total);
    }

    public void SetTotal(int total)
    {
        m_Total = total;
        DisplayCurrentBalance();
    }

    /// <summary>Shows nothing new yet. When the flight is over, the same amount is taken off again.</summary>
    public void AddDeferredQuantity(int amountToAdd) => m_DeferredQuantity += amountToAdd;

    public void DisplayCurrentBalance()
    {
        var balance = m_Total - m_DeferredQuantity;
        Write(m_Text, balance);
        if (m_DigitSpineScheduler != null && m_DigitSpineScheduler.Initialized)
            m_DigitSpineScheduler.SetNextNumberToDisplay(balance);
    }

    private static void Write(Label? label, int number)
    {
        if (label != null)
            label.Text = number.ToString();
    }
}
