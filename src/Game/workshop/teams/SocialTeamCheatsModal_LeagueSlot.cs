/*
 * Displays one event and its league as a row. The modal creates the row, calls Populate and uses
 * GetSize to place the next one below it.
 */
using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Event with the league of the player's team.</summary>
public sealed class SocialTeamCheatsModal_LeagueSlot : Component
{
    [Authored] internal CanvasTransform m_RootRect = null!;
    [Authored] internal Image m_SlotBgImage = null!;
    [Authored] internal InputField m_EventIdTxt = null!;
    [Authored] internal InputField m_LeagueIdTxt = null!;

    public System.Numerics.Vector2 GetSize() => m_RootRect.Size;

    public void Populate(string eventId, string leagueId, int slotIndex)
    {
        // Alternating greys set neighbours apart: slots 0 and 2 get 0.7, slot 1 gets 0.6.
        var grey = slotIndex % 2 == 0 ? 0.7f : 0.6f;
        m_SlotBgImage.Colour = new Colour(grey, grey, grey);
        m_EventIdTxt.Text = eventId;
        m_LeagueIdTxt.Text = leagueId;
    }
}
