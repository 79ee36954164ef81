/*
 * Opens the town hall at one of two tabs and keeps the marks on the sign current. While enabled,
 * it listens to player data and to the count of viewed mementos, and either event recomputes all
 * marks in UpdateMarks.
 */
using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Sign above the town hall that opens it.</summary>
public sealed class TownHallButton : Component
{
    /// <summary>Visible while rewards for complete sets wait inside.</summary>
    [Authored] internal SceneObject m_Gift;

    [Authored] internal WorldLabel m_GiftCount;

    /// <summary>Visible until the player has seen a new keepsake inside.</summary>
    [Authored] internal SceneObject m_NewMemento;

    public void OpenTownHall() => Open(tab: 0);

    public void OpenSets() => Open(tab: 2);

    protected override void Enabled()
    {
        PlayerDataController.Instance.OnUpdated += UpdateMarks;
        LocalSaveManager.Instance.MementoViewedCountChangedEvent += UpdateMarks;
        // Events raised while the sign was disabled did not reach it, so the marks may be out of
        // date.
        UpdateMarks();
    }

    protected override void Disabled()
    {
        // Either controller may already be gone at this point, and then there is nothing to
        // unsubscribe from.
        if (PlayerDataController.InstanceOrNull is { } player)
            player.OnUpdated -= UpdateMarks;
        if (LocalSaveManager.InstanceOrNull is { } save)
            save.MementoViewedCountChangedEvent -= UpdateMarks;
    }

    private static void Open(int tab)
    {
        var input = MapSceneManager.Instance.mapInput;
        // Clicks have no effect while map input is missing or disabled.
        if (input != null && input.IsEnabled)
            SceneUtils.DisplayTownHall(tab, -1);
    }

    private void UpdateMarks()
    {
        var gifts = TownHallSetsTab.CountRewards();
        m_Gift.IsActive = gifts > 0;
        m_GiftCount.Text = StringUtils.FormatNumber(gifts);
        m_NewMemento.IsActive = StaticConfigController.Instance.GetMementos().Exists(MementoDisplay.IsNew);
    }
}
