/*
 * Tints the sprites by whether the venue is open on the map, once at start and then by polling
 * from Frame, so a restaurant that opens in between keeps its dark color for up to about five
 * seconds.
 */
using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Darkens a restaurant until it is open.</summary>
public sealed class VenueOpenCloseDim : Component
{
    private const double SecondsBetweenUpdates = 5;

    [Authored] internal int m_VenueId;
    [Authored] internal SpriteRenderer[] m_SpriteRenderers = [];
    [Authored] internal Colour m_OpenColor = Colour.White;
    [Authored] internal Colour m_ClosedColor = new(0.4f, 0.4f, 0.4f);

    /// <summary>
    /// Compared with the real time clock. It starts at 0, so the first frame after that updates
    /// without waiting.
    /// </summary>
    private double m_NextUpdateTime;

    public void UpdateState()
    {
        var isOpen = EpisodeLevelUtils.IsEpisodeVenueOpenOnMap(m_VenueId);
        foreach (var sprite in m_SpriteRenderers)
            sprite.Colour = isOpen ? m_OpenColor : m_ClosedColor;
    }

    protected override void Started() => UpdateState();

    protected override void Frame()
    {
        if (Runtime.Clock.RealTime <= m_NextUpdateTime)
            return;
        m_NextUpdateTime = Runtime.Clock.RealTime + SecondsBetweenUpdates;
        UpdateState();
    }
}
