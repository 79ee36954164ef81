using System.Numerics;
using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Points out a table, a room or a station when the first shift begins in which it is open.</summary>
public sealed class NewPlaceSign : Component
{
    private const string Asset = "NewPlaceTextAnim";
    private const string Label = "new";

    /// <summary>Name by which layouts open the place. Empty for a station, which opens with its level.</summary>
    [Authored] internal string m_Name = "";

    private bool m_HasShown;

    protected override void Enabled() => GameEventManager.AddObserver<VenueLevelStarted>(OnStarted);

    protected override void Disabled() => GameEventManager.RemoveObserver<VenueLevelStarted>(OnStarted);

    internal static bool IsOpenIn(Level level, string name) =>
        StaticConfigController.Instance.GetLayoutById(level.venueLayoutId)?.elements.GetValueOrDefault(name)
            is { enabled: true };

    private void OnStarted(GameEvent gameEvent)
    {
        if (m_HasShown || !IsNew())
            return;
        MakeRoom();
        m_HasShown = true;
        var sign = FlashAnimPooler.Instance.WillPutWhenEnded(AssetInBundle.InGame(Asset), SceneObject);
        if (sign != null)
            sign.Play(Label, playLooped: false);
    }

    /// <summary>
    /// Moves below the signs of neighbours that open in the same shift, since the word may be wider than the place.
    /// </summary>
    private void MakeRoom()
    {
        const float width = 1.6f, height = 0.42f;
        while (Runtime.Scenes.FindAll<NewPlaceSign>().Exists(other => other.m_HasShown && Overlaps(other)))
            Transform.Position -= new Vector3(0, height, 0);

        bool Overlaps(NewPlaceSign other)
        {
            var distance = Vector3.Abs(other.Transform.Position - Transform.Position);
            return distance.X < width && distance.Y < height;
        }
    }

    /// <summary>In the first level of a venue everything is new, so nothing is pointed out.</summary>
    private bool IsNewStation(Level? level) =>
        level is not null && level.Path is not { chapterId: 1, levelId: 1 }
        && StationUtils.GetStation(GameEntityLink.GetLinkedEntity(SceneObject.Parent))?.GetFirstLevel() is { } first
        && (first.unlockChapterId, first.unlockLevelId) == (level.Path.chapterId, level.Path.levelId)
        && !PlayerDataController.Instance.WasLevelPassed(level.Path);

    private bool IsNew()
    {
        var selection = LevelSelectionController.Instance;
        if (m_Name.Length == 0)
            return IsNewStation(selection.SelectedLevel);
        return selection.SelectedLevel is { } level
            && selection.SelectedChapter?.levels.GetValueOrDefault(level.id - 1) is { } previous
            && IsOpenIn(level, m_Name) && !IsOpenIn(previous, m_Name)
            && !PlayerDataController.Instance.WasLevelPassed(level.Path);
    }
}
