using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Sign above the town hall that opens it.</summary>
public sealed class TownHallButton : Component
{
    /// <summary>Visible while the reward for a complete set waits inside.</summary>
    [Authored] internal SceneObject m_Gift;

    /// <summary>Visible until the player has seen a new keepsake inside.</summary>
    [Authored] internal SceneObject m_NewMemento;

    public void OpenTownHall()
    {
        var input = MapSceneManager.Instance.mapInput;
        if (input != null && input.IsEnabled)
            SceneUtils.DisplayTownHall(0, -1);
    }

    protected override void Enabled()
    {
        PlayerDataController.Instance.OnUpdated += UpdateMarks;
        LocalSaveManager.Instance.MementoViewedCountChangedEvent += UpdateMarks;
        UpdateMarks();
    }

    protected override void Disabled()
    {
        if (PlayerDataController.InstanceOrNull is { } player)
            player.OnUpdated -= UpdateMarks;
        if (LocalSaveManager.InstanceOrNull is { } save)
            save.MementoViewedCountChangedEvent -= UpdateMarks;
    }

    private void UpdateMarks()
    {
        m_Gift.IsActive = TownHallSetsTab.HasAnyReward();
        m_NewMemento.IsActive = StaticConfigController.Instance.GetMementos().Exists(MementoDisplay.IsNew);
    }
}
