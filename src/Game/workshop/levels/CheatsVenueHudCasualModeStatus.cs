using System.Numerics;
using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Tells by how much the server has made the level easier, on a tray that slides out.</summary>
public sealed class CheatsVenueHudCasualModeStatus : Component
{
    /// <summary>Down, on its canvas.</summary>
    private const float Way = 4 * Canvas.UnitsPerWorldUnit;

    [Authored] internal Label? m_DynamicDifficultyProperties;
    [Authored] internal CanvasTransform? m_TrayBackground;

    private bool m_trayOpen;
    private Vector3 m_trayOriginalPosition;

    public void OnTrayButtonPressed()
    {
        if (m_TrayBackground != null)
        {
            m_TrayBackground.LocalPosition =
                m_trayOriginalPosition - (m_trayOpen ? Vector3.Zero : new Vector3(0, Way, 0));
        }
        m_trayOpen = !m_trayOpen;
    }

    protected override void Started()
    {
        if (LevelConfigController.Instance.CurrentStartResponse is not { DynamicDifficultyProperties: { } properties })
            return;
        if (m_TrayBackground != null)
            m_trayOriginalPosition = m_TrayBackground.LocalPosition;
        if (m_DynamicDifficultyProperties != null)
            m_DynamicDifficultyProperties.Text = properties.GetPropertiesAsFormattedString();
    }
}
