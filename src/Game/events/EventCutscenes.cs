namespace Marrowick.Game;

/// <summary>Scenes that are played in town on the way from one screen of an event to the next.</summary>
internal static class EventCutscenes
{
    private const string Bank = "SFX_Common_Cutscene";

    private static SceneManager Scenes => SceneManager.Instance;

    /// <summary>All windows close for it.</summary>
    /// <param name="onDone">In any case; whether it was played to its end.</param>
    public static void Play(AssetPath path, Action<bool> onDone) =>
        DLCController.Instance.AssetLoader.LoadAsync<MapCutscene>(path, (_, cutscene) =>
        {
            if (cutscene == null)
                Refuse(path, "it could not be loaded", onDone);
            else if (Scenes.IsTransitioning)
                Refuse(path, "the scene manager is busy", onDone);
            else if (MapSceneManager.Instance.GetCurrentCutscene() is var other && other != null)
                Refuse(path, $"'{other.Name}' is playing", onDone);
            else
                DeepLinkHelper.NavigateToMapAndRemovePopups(isOnMap =>
                {
                    if (isOnMap)
                        PlayInTown(cutscene, path, onDone);
                    else
                        Refuse(path, "the way to the map is blocked", onDone);
                });
        });

    private static void PlayInTown(MapCutscene cutscene, AssetPath path, Action<bool> onDone)
    {
        AudioBankUtils.Instance.LoadBank(Bank);
        MapSceneManager.Instance.PlayCutscene(cutscene, result =>
        {
            AudioBankUtils.Instance.UnloadBank(Bank);
            if (result == SuccessFailCancel.Success)
                onDone(true);
            else
                Refuse(path, $"{result}", onDone);
        });
    }

    private static void Refuse(AssetPath path, string reason, Action<bool> onDone)
    {
        DebugUtils.LogError($"Can't play the cutscene '{path}' of an event: {reason}!");
        onDone(false);
    }
}
