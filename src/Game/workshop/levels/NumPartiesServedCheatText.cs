using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>How many guests have been served when it comes up.</summary>
public sealed class NumPartiesServedCheatText : Component
{
    [Authored] internal Label? m_NumPartiesServedText;

    protected override void Enabled()
    {
        if (m_NumPartiesServedText != null)
            m_NumPartiesServedText.Text = $"{LevelStatsUtils.GetNumPartiesServed(Contexts.sharedInstance.game)}";
    }
}
