using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Activates its object only for players with few wins in this game.</summary>
public sealed class MGEnableObjectBasedOnWins : Component, IMiniGameParamsReceiver
{
    /// <summary>Maximum number of wins.</summary>
    [Authored] internal int m_WinsToEnable;

    public void ApplyMiniGameParams(IMiniGameParamsHelper? paramsHelper)
    {
        if (paramsHelper is not null)
            SceneObject.IsActive = m_WinsToEnable >= paramsHelper.GetWins;
    }

    protected override void Started() => SceneObject.IsActive = false;
}
