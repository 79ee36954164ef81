/*
 * Supplies the count and the refill when the window sells daily plays, which the rest of the class
 * marks with EnergyType.Undefined. ReadPlays and RefreshPlays both start from the event that
 * FindCookingEvent returns.
 */
namespace Marrowick.Game;

/// <summary>Daily plays of a fish van event, which replace its energy.</summary>
public sealed partial class OutOfEnergyModal
{
    /// <summary>
    /// A known event of another type counts like null: the active cooking event takes its place.
    /// </summary>
    private static LTEventInstance? FindCookingEvent(LTEventInstance? known) =>
        known is { ltEvent.type: LTEventType.cooking }
            ? known
            : LTEventManager.Instance.GetActiveEventOfType(LTEventType.cooking);

    private EnergyReading? ReadPlays()
    {
        if (FindCookingEvent(m_EventInstance) is not { } instance || instance.GetState() is not { } state)
            return null;
        // Becomes whole seconds, rounded up and never negative: 90.2 seconds give 91, and an
        // expiry in the past gives 0.
        var left = state.playsExpireAt - ServerTimeController.Instance.GetServerDateTime();
        return new EnergyReading(
            instance.GetNumPlaysRemaining(), instance.numPlaysPerDay, (int)Math.Ceiling(Math.Max(left.TotalSeconds, 0)));
    }

    private void RefreshPlays() => LTEventManager.Instance.RefreshEventPlays(
        FindCookingEvent(m_EventInstance)?.instanceId ?? 0, (succeeded, _) =>
        {
            SetRefilling(false);
            AudioManager.Instance.PlaySound(
                succeeded ? "event:/sfx/store/store_purchase_success" : Sounds + "tap_generic_negative_1");
        });
}
