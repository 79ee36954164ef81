using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Leads to one wheel from the strip on the left. It never shows there.</summary>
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
