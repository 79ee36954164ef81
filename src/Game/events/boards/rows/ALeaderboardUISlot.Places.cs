/*
 * Picks the badge for a place, hides the others and writes the number. The choice depends on
 * IsPlayer, so that must be set before SetLeaderboardPlace is called. A sliced badge is also
 * resized by Widen, which borrows the shared place label for measuring.
 */
using Marrowick.Engine;

namespace Marrowick.Game;

/// <remarks>Badge with the place.</remarks>
public abstract partial class ALeaderboardUISlot
{
    /// <summary>
    /// Smallest number with two digits, and also the divisor that drops the last digit.
    /// </summary>
    private const int TwoDigits = 10;

    [Authored] internal SceneObject m_LeaderboardPlace1;
    [Authored] internal SceneObject m_LeaderboardPlace2;
    [Authored] internal SceneObject m_LeaderboardPlace3;

    /// <summary>Used for the fourth place and below.</summary>
    [Authored] internal SceneObject m_LeaderboardPlace4;
    [Authored] internal SceneObject m_LeaderboardPlace4_player;

    /// <summary>Label of the place. A stretchable badge grows by the width of all digits but the last.</summary>
    [Authored] internal Label? m_LeaderboardPlaceLabel;

    /// <summary>Authored widths.</summary>
    private readonly Dictionary<SceneObject, float> m_BadgeWidths = [];

    public void SetLeaderboardPlace(int playerRank)
    {
        // A place below 1 gets no badge, but the shared label still shows the number.
        var badge = playerRank switch
        {
            1 => m_LeaderboardPlace1,
            2 => m_LeaderboardPlace2,
            3 => m_LeaderboardPlace3,
            > 3 => IsPlayer ? m_LeaderboardPlace4_player : m_LeaderboardPlace4,
            _ => null,
        };
        foreach (var other in new[]
        {
            m_LeaderboardPlace1, m_LeaderboardPlace2, m_LeaderboardPlace3, m_LeaderboardPlace4, m_LeaderboardPlace4_player,
        })
            GameObjectUtils.LazySetActive(other, other == badge);
        if (badge != null)
        {
            // Has to come before the shared label gets its final text, because measuring
            // overwrites it.
            Widen(badge, playerRank);
            var label = badge.FindBelow<Label>(withInactive: true);
            if (label != null)
                label.Text = StringUtils.FormatNumber(playerRank);
        }
        if (m_LeaderboardPlaceLabel != null)
            m_LeaderboardPlaceLabel.Text = StringUtils.FormatNumber(playerRank);
    }

    private void Widen(SceneObject badge, int rank)
    {
        var image = badge.GetComponent<Image>();
        if (m_LeaderboardPlaceLabel == null || image == null || image.Mode != ImageMode.Sliced)
            return;
        // The width is read only before the first change, so a reused row does not grow further
        // each time.
        if (!m_BadgeWidths.TryGetValue(badge, out var width))
            m_BadgeWidths.Add(badge, width = image.Transform.Rect.Width);
        if (rank >= TwoDigits)
        {
            // For place 123 the label is measured with 12, and that width is added; place 7 keeps
            // the authored width.
            m_LeaderboardPlaceLabel.Text = StringUtils.FormatNumber(rank / TwoDigits);
            width += m_LeaderboardPlaceLabel.GetLayoutSize(Axis.Horizontal).Preferred;
        }
        image.Transform.SetSize(Axis.Horizontal, width);
    }
}
