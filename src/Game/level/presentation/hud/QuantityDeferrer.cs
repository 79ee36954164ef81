using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Counter that leaves out the amount still flying towards it.</summary>
public sealed class QuantityDeferrer : Component
{
    [Authored] internal Label? m_Text;

    /// <summary>Alternative display of the number.</summary>
    [Authored] internal DigitSpineScheduler? m_DigitSpineScheduler;

    private int m_DeferredQuantity;
    private int m_Total;

    /// <summary>Sets the total on the deferrer below the object, or on the first label if there is none.</summary>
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

    /// <summary>Holds back an amount. Call again with the negative amount when the flight has ended.</summary>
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
            label.Text = StringUtils.FormatNumber(number);
    }
}
