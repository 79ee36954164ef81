using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Shows its object only to players who have not won this game often.</summary>
public sealed class MGEnableObjectBasedOnWins : Component, IMiniGameParamsReceiver
{
    /// <summary>The most wins.</summary>
    [Authored] internal int m_WinsToEnable;

    public void ApplyMiniGameParams(IMiniGameParamsHelper? paramsHelper)
    {
        if (paramsHelper is not null)
            SceneObject.IsActive = m_WinsToEnable >= paramsHelper.GetWins;
    }

    protected override void Started() => SceneObject.IsActive = false;
}
