namespace Marrowick.Game;

public sealed partial class MusicManager
{
    /// <summary>Temporary states, which do not replace the previous state.</summary>
    private static readonly MusicState[] s_PassingStates =
    [
        MusicState.VenuePaused, MusicState.VenueUnPaused,
        MusicState.MapBossaBeatON, MusicState.MapBossaBeatOFF, MusicState.MapBongosON, MusicState.MapBongosOFF,
    ];

    private static Level? SelectedLevel => LevelSelectionController.Instance.SelectedLevel;

    private static bool IsAlwaysWild => CookingUtils.IsInCookingLevel() || VIPUtils.IsVIPLevel(SelectedLevel);

    /// <summary>Returns the state whose music is used for a state.</summary>
    private MusicState Replace(MusicState state) => state switch
    {
        MusicState.VenueGameplay1 or MusicState.VenueGameplay2 when VIPUtils.IsVIPLevel(SelectedLevel) =>
            MusicState.VenueGameplay3,
        MusicState.Map or MusicState.MapNeighborhood2 or MusicState.MapNeighborhood3 or MusicState.MapNeighborhood4
            when MellowMode => MusicState.MapMellow,
        // The shops of a season keep its music, which would otherwise start anew after each visit.
        MusicState.MapMellow or MusicState.MapGlobalStore or MusicState.MapAvatarStore
            when m_Config.GetMusicStateInfo(MusicState.MapTag1)?.musicEventPath == CurrentMusicEventName =>
            MusicState.MapTag1,
        MusicState.MapLastKnown => LastKnownMapMusicState,
        _ => state,
    };

    private bool IsAllowed(MusicState state) => state switch
    {
        MusicState.VenueGameplay2 or MusicState.VenueGameplay3 => IsIntensityAllowed(),
        MusicState.VenueGameplay2x => Is2xTempoAllowed(),
        MusicState.VenueOutroWin or MusicState.VenueOutroLose => CurrentMusicState != MusicState.MapGlobalStore,
        MusicState.MapBossaBeatON or MusicState.MapBossaBeatOFF or MusicState.MapBongosON or MusicState.MapBongosOFF =>
            CurrentMusicState != MusicState.MapGoon,
        _ => true,
    };

    private static bool IsIntensityAllowed()
    {
        if (IsAlwaysWild)
            return true;
        var goals = WinConditionUtils.GetWinConditionsForLevel(SelectedLevel);
        return goals is [{ type: Level.WinConditionType.ProjectPoints }, ..] || goals.Length >= 2 && IsVenueParamAllowed();
    }

    private static bool Is2xTempoAllowed()
    {
        var selection = LevelSelectionController.Instance;
        return IsAlwaysWild
            || selection.SelectedChapter is { type: ChapterType.Episode }
            || selection.IsFiniteLevelUnlocked(2, 1) && IsVenueParamAllowed();
    }

    /// <summary>Keeps the music calm in short shifts and tutorials.</summary>
    private static bool IsVenueParamAllowed() => !TutorialManager.Instance.InTutorialMode && SelectedLevel switch
    {
        { endConditionType: Level.EndConditionType.customers, endConditionTarget: > 3 } => true,
        { endConditionType: Level.EndConditionType.seconds, endConditionTarget: >= 60 } => true,
        _ => false,
    };
}
