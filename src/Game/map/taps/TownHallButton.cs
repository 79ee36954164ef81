using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Sign above the town hall that opens it.</summary>
public sealed class TownHallButton : Component
{
    /// <summary>Visible while the reward for a complete set waits inside.</summary>
    [Authored] internal SceneObject m_Gift;

    public void OpenTownHall()
    {
        var input = MapSceneManager.Instance.mapInput;
        if (input != null && input.IsEnabled)
            SceneUtils.DisplayTownHall(0, -1);
    }

    protected override void Enabled()
    {
        PlayerDataController.Instance.OnUpdated += UpdateGift;
        UpdateGift();
    }

    protected override void Disabled()
    {
        if (PlayerDataController.InstanceOrNull is { } player)
            player.OnUpdated -= UpdateGift;
    }

    private void UpdateGift() => m_Gift.IsActive = TownHallSetsTab.HasAnyReward();
}
