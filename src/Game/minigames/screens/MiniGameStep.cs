using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>One of the wins that a mini-game's prize takes: a tick, or its number.</summary>
public sealed class MiniGameStep : Component
{
    [Authored] internal SceneObject m_Done = null!, m_Missing = null!, m_Tick = null!;
    [Authored] internal Label m_Number = null!;

    /// <summary>Shows the way to the prize of a game.</summary>
    internal static void ShowAll(MiniGameStep[] steps, int instanceId)
    {
        var (needed, wins) = (MiniGamesDataUtil.GetWinsRequired(instanceId), MiniGamesUtil.GetWinsForMiniGame(instanceId));
        foreach (var (i, step) in steps.Index())
        {
            step.SceneObject.IsActive = i < needed;
            step.Show(i + 1, isWon: i < wins);
        }
    }

    private void Show(int number, bool isWon)
    {
        m_Done.IsActive = m_Tick.IsActive = isWon;
        m_Missing.IsActive = m_Number.SceneObject.IsActive = !isWon;
        m_Number.Text = StringUtils.FormatNumber(number);
    }
}
