using System.Numerics;
using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Tells by how much the server has made the level easier, on a tray that slides out.</summary>
public sealed class CheatsVenueHudCasualModeStatus : Component
{
    private const float Way = 4;

    [Authored] internal Label? m_DynamicDifficultyProperties;
    [Authored] internal CanvasTransform? m_TrayBackground;

    private bool m_trayOpen;
    private Vector3 m_trayOriginalPosition;

    public void OnTrayButtonPressed()
    {
        if (m_TrayBackground != null)
        {
            m_TrayBackground.Position = m_trayOpen
                ? m_trayOriginalPosition
                : m_trayOriginalPosition - Way * m_TrayBackground.DirectionToWorld(Vector3.UnitY);
        }
        m_trayOpen = !m_trayOpen;
    }

    protected override void Started()
    {
        if (LevelConfigController.Instance.CurrentStartResponse is not { DynamicDifficultyProperties: { } properties })
            return;
        if (m_TrayBackground != null)
            m_trayOriginalPosition = m_TrayBackground.Position;
        if (m_DynamicDifficultyProperties != null)
            m_DynamicDifficultyProperties.Text = properties.GetPropertiesAsFormattedString();
    }
}
