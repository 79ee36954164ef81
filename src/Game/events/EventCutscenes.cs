/*
 * Loads a cutscene asset, checks that nothing stands in its way, brings the player to the map and
 * plays it there. Play runs the checks and the navigation, PlayInTown wraps the playback in its
 * sound bank and optional bongos, and Refuse logs a reason and reports false. Each branch ends in
 * a single onDone call, with true only for a Success result.
 */
namespace Marrowick.Game;

/// <summary>Plays cutscenes in town between two screens of an event.</summary>
internal static class EventCutscenes
{
    private const string Bank = "SFX_Common_Cutscene";

    private static SceneManager Scenes => SceneManager.Instance;

    /// <summary>Closes all windows first.</summary>
    /// <param name="onDone">Always called, with whether the cutscene played to its end.</param>
    /// <param name="hasBongos">Whether bongos join the town's music.</param>
    public static void Play(AssetPath path, CutsceneFaults faults, Action<bool> onDone, bool hasBongos = false) =>
        DLCController.Instance.AssetLoader.LoadAsync<MapCutscene>(path, (_, cutscene) =>
        {
            // The null check comes first because the later branches read cutscene.Name. The checks
            // sit inside the load callback, so they judge the state of the scene after loading,
            // not at the time of the call.
            if (cutscene == null)
                Refuse(faults.NotLoaded, $"{path}", "", onDone);
            else if (Scenes.IsTransitioning)
                Refuse(faults.Busy, cutscene.Name, "", onDone);
            else if (MapSceneManager.Instance.GetCurrentCutscene() is var other && other != null)
                Refuse(faults.OtherPlays, cutscene.Name, other.Name, onDone);
            else
                DeepLinkHelper.NavigateToMapAndRemovePopups(isOnMap =>
                {
                    if (isOnMap)
                        PlayInTown(cutscene, faults, onDone, hasBongos);
                    else
                        Refuse(faults.NoWay, cutscene.Name, "", onDone);
                });
        });

    private static void PlayInTown(MapCutscene cutscene, CutsceneFaults faults, Action<bool> onDone, bool hasBongos)
    {
        if (hasBongos)
            MusicManager.Instance.PlayStateOfCurrentMusic(MusicManager.MusicState.MapBongosON);
        AudioBankUtils.Instance.LoadBank(Bank);
        MapSceneManager.Instance.PlayCutscene(cutscene, result =>
        {
            // Cleanup comes before onDone and for every result, so a listener that starts another
            // cutscene from onDone does not lose its bank or bongos to this one.
            AudioBankUtils.Instance.UnloadBank(Bank);
            if (hasBongos)
                MusicManager.Instance.PlayStateOfCurrentMusic(MusicManager.MusicState.MapBongosOFF);
            if (result == SuccessFailCancel.Success)
                onDone(true);
            else
                Refuse(faults.Explain(result), cutscene.Name, $"{result}", onDone);
        });
    }

    private static void Refuse(string fault, string cutscene, string detail, Action<bool> onDone)
    {
        // Replace, unlike string.Format, accepts texts that lack a placeholder: "{0} hit {1}" with
        // A and B gives "A hit B".
        DebugUtils.LogError(
            fault.Replace("{0}", cutscene, StringComparison.Ordinal).Replace("{1}", detail, StringComparison.Ordinal),
            maxRepetitions: 1);
        onDone(false);
    }
}
