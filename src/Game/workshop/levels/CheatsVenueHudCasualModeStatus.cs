/*
 * Fills a label once at start with the level's dynamic difficulty settings and moves its tray
 * between two positions at each button press.
 */
using System.Numerics;
using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Shows on a sliding tray by how much the server has made the level easier.</summary>
public sealed class CheatsVenueHudCasualModeStatus : Component
{
    /// <summary>Distance down in canvas units.</summary>
    private const float Way = 4 * Canvas.UnitsPerWorldUnit;

    [Authored] internal Label m_DynamicDifficultyProperties;
    [Authored] internal CanvasTransform m_TrayBackground;

    private bool m_TrayOpen;
    private Vector3 m_TrayOriginalPosition;

    public void OnTrayButtonPressed()
    {
        // Calculated from the stored original position and not the current one, so repeated
        // presses cannot drift: opening gives y - Way, closing gives y again.
        m_TrayBackground.LocalPosition =
            m_TrayOriginalPosition - (m_TrayOpen ? Vector3.Zero : new Vector3(0, Way, 0));
        m_TrayOpen = !m_TrayOpen;
    }

    protected override void Started()
    {
        if (LevelConfigController.Instance.CurrentStartResponse is not { DynamicDifficultyProperties: { } properties })
            return;
        m_TrayOriginalPosition = m_TrayBackground.LocalPosition;
        m_DynamicDifficultyProperties.Text = properties.GetPropertiesAsFormattedString();
    }
}
