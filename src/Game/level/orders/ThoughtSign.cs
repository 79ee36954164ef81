using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>
/// Thought of a guest: dots before an order, also during the previous course. After the last course, guests at a table
/// think of nothing, and a moon without a bubble rises over those in a room, because they will sleep and go. Who will take
/// things from the dispensers has no thought either. The dots wait for guests on their way, whose faces they would cover.
/// </summary>
public sealed class ThoughtSign : Component
{
    [Authored] internal SpriteRenderer m_Cloud = null!;
    [Authored] internal SceneObject[] m_Dots = [];
    [Authored] internal SceneObject m_Moon;

    private CustomerFigureMotion[] m_Guests = [];

    protected override void Enabled()
    {
        var place = GameNodeUtils.FindLinkedSceneParent(
            SceneObject, static entity => entity.isRoomStyleStation || entity.hasCustomerStation);
        var party = GameNodeUtils.FindFirst(place, Contexts.sharedInstance.game, CustomerPartyUtils.HasCustomerParty);
        var isTired = place is { isRoomStyleStation: true } && party is not null && IsTired(party);
        var isDone = place is { isRoomStyleStation: false } && party is not null
            && (CustomerUtils.IsFinishingLastRequest(party) || WillHelpItself(party));
        m_Cloud.IsEnabled = !isDone && !isTired;
        m_Moon.IsActive = isTired;
        var hasDots = !isTired && !isDone;
        m_Guests = hasDots ? CustomerFigureMotion.FindAt(place) : [];
        ShowDots(hasDots);
    }

    protected override void LateFrame()
    {
        if (m_Guests.Length > 0)
            m_Cloud.IsEnabled = ShowDots(Array.TrueForAll(m_Guests, static guest => guest.HasArrived));
    }

    private bool ShowDots(bool isVisible)
    {
        foreach (var dot in m_Dots)
            dot.IsActive = isVisible;
        return isVisible;
    }

    /// <summary>Returns whether a party that is thinking or enjoying something will sleep next.</summary>
    internal static bool IsTired(GameEntity party) =>
        FindNextOrder(party) is { customerState: CustomerState.Sleeping };

    /// <summary>Returns whether such a party will take what it wants from the dispensers.</summary>
    internal static bool WillHelpItself(GameEntity party) =>
        FindNextOrder(party)?.supplies.Contains(SupplyUtils.kDispenserDrain) == true;

    private static PartyOrder? FindNextOrder(GameEntity party) =>
        CustomerUtils.HasCustomerState(party, CustomerState.ThinkingAboutRequest)
            ? CustomerStationUtils.GetPartyOrder(party)
            : CustomerStationUtils.GetNextPartyOrder(party);
}
