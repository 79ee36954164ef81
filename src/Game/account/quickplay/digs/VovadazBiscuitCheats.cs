/*
 * Connects a number field and two buttons to a biscuit request for developers. Adding needs a text
 * of digits and a known status, limits the amount to the room left in the meter and writes it back
 * to the field. Removing sends the negated number without those checks. Started hides the object
 * outside a Vovadaz level and then attaches no handlers.
 */
using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Shows developers how many more biscuits the meter can take.</summary>
public sealed class VovadazBiscuitCheats : Component
{
    [Authored] internal Button m_AddBiscuitsButton;
    [Authored] internal Button m_RemoveBiscuitsButton;
    [Authored] internal OrbanitInputField m_OrbanitInputField;

    /// <summary>True for an empty text too.</summary>
    public static bool IsNumeric(string text) => text.All(char.IsAsciiDigit);

    public void OnAddBiscuitsButtonPressed()
    {
        if (!IsNumeric(m_OrbanitInputField.Text) || VovadazTreasureManager.Instance.Status is not { } status)
            return;
        // With 15 of 20 biscuits, an entry of 9 becomes 5. Math.Max keeps the upper bound at 0
        // when the meter is over its target, since Math.Clamp throws if the maximum is below the
        // minimum.
        var amount = Math.Clamp(
            Parse(m_OrbanitInputField.Text), 0, Math.Max(status.biscuitsTarget - status.biscuits, 0));
        m_OrbanitInputField.Text = $"{amount}";
        IssueBiscuitCheatRequest(amount);
    }

    public void OnRemoveBiscuitsButtonPressed() => IssueBiscuitCheatRequest(-Parse(m_OrbanitInputField.Text));

    /// <summary>Does nothing, because the server has no such request.</summary>
    public static void IssueBiscuitCheatRequest(int amount) { }

    protected override void Started()
    {
        if (SceneObject.IsActive && !VovadazTreasureManager.Instance.IsInVovadazLevel())
        {
            SceneObject.IsActive = false;
            return;
        }
        m_AddBiscuitsButton.Clicked.Add(OnAddBiscuitsButtonPressed);
        m_RemoveBiscuitsButton.Clicked.Add(OnRemoveBiscuitsButtonPressed);
    }

    protected override void Destroyed()
    {
        m_AddBiscuitsButton.Clicked.Remove(OnAddBiscuitsButtonPressed);
        m_RemoveBiscuitsButton.Clicked.Remove(OnRemoveBiscuitsButtonPressed);
    }

    /// <summary>
    /// Empty text and digits beyond the int range do not parse and count as 0.
    /// </summary>
    private static int Parse(string text) => int.TryParse(text, out var amount) ? amount : 0;
}
