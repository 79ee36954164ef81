using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Opens one wheel from the HUD on the left. Always hidden there.</summary>
public sealed class LeftHud_GGWButton : MapHudItemView
{
    [Authored] internal AssetRequirementSet[] m_AssetRequirements = [];
    [Authored] internal GGWType m_Type = GGWType.EpicWheel;

    public static bool ShouldShow(DateTime now) => false;

    public void OnTapped()
    {
        if (AssetRequirementSet.AllLoaded(m_AssetRequirements, emptyDefault: true))
            GGWheelUI.Open(m_Type);
    }
}
