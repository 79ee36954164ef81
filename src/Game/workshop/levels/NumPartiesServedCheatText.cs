using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Number of guests served, read when it is shown.</summary>
public sealed class NumPartiesServedCheatText : Component
{
    [Authored] internal Label m_NumPartiesServedText;

    protected override void Enabled() =>
        m_NumPartiesServedText.Text = $"{LevelStatsUtils.GetNumPartiesServed(Contexts.sharedInstance.game)}";
}
