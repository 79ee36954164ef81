using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Points out a table or room when the first shift begins in which it is open.</summary>
public sealed class NewPlaceSign : Component
{
    private const string Asset = "NewPlaceTextAnim";
    private const string Label = "new";

    /// <summary>Name by which layouts open the place.</summary>
    [Authored] internal string m_Name = "";

    private bool m_HasShown;

    protected override void Enabled() => GameEventManager.AddObserver<VenueLevelStarted>(OnStarted);

    protected override void Disabled() => GameEventManager.RemoveObserver<VenueLevelStarted>(OnStarted);

    private static bool IsOpenIn(Level level, string name) =>
        StaticConfigController.Instance.GetLayoutById(level.venueLayoutId)?.elements.GetValueOrDefault(name)
            is { enabled: true };

    private void OnStarted(GameEvent gameEvent)
    {
        if (m_HasShown || !IsNew())
            return;
        m_HasShown = true;
        var sign = FlashAnimPooler.Instance.WillPutWhenEnded(AssetInBundle.InGame(Asset), SceneObject);
        if (sign != null)
            sign.Play(Label, playLooped: false);
    }

    private bool IsNew()
    {
        var selection = LevelSelectionController.Instance;
        return selection.SelectedLevel is { } level
            && selection.SelectedChapter?.levels.GetValueOrDefault(level.id - 1) is { } previous
            && IsOpenIn(level, m_Name) && !IsOpenIn(previous, m_Name)
            && !PlayerDataController.Instance.WasLevelPassed(level.Path);
    }
}
