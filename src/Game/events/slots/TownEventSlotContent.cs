namespace Marrowick.Game;

/// <summary>Running event that has a button in town and no home screen, as an entry of the event list.</summary>
/// <param name="open">Called in town, with all windows closed.</param>
public sealed class TownEventSlotContent(TownEventSlotContent.Kind kind, DateTime endDate, Action open)
    : IProgressModalSlotContent
{
    public enum Kind
    {
        Cooking,
        Episode,
    }

    public int SortGroupKey => 3;

    /// <summary>After the events with a home screen, whose keys are their ids.</summary>
    public int SortKey => 1000 + (int)kind;

    public DateTime EndDate => endDate;

    /// <summary>Returns null unless the player can take part in it.</summary>
    public static TownEventSlotContent? FindRunning(Kind kind, DateTime now)
    {
        if (kind == Kind.Episode)
            return LeftHud_EpisodeLevelsButton.ShouldShow(now)
                ? new(
                    kind, StaticConfigController.Instance.GetFirstActiveEpisodeConfig(now)!.endDate,
                    static () => EpisodeLevelUtils.OpenLevelIntro(null))
                : null;
        var instance = CookingUtils.IsFeatureUnlocked()
            ? LTEventManager.Instance.GetActiveEventOfType(LTEventType.cooking, now)
            : null;
        return instance?.IsUnlockLevelReached() == true
            ? new(kind, instance.endDate, () => CookingUtils.LoadLevelIntro(instance))
            : null;
    }

    public void Open() => open();

    public bool IsSameItemAs(IProgressModalSlotContent? other) =>
        other is TownEventSlotContent content && content.SortKey == SortKey;
}
