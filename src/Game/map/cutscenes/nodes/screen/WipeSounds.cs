/*
 * Plays the sounds around a covered screen: a one-shot stinger, a longer activity sound and an
 * optional music state. HandleMusicTween dips the music under the stinger when called with true
 * and raises it again when called with false. PlayAtEnd starts the sounds and stores the activity
 * sound in the cutscene's bindings. Blank or unset parameters leave out their part.
 */
namespace Marrowick.Game;

/// <summary>Sounds and music while the screen is covered.</summary>
/// <param name="delay">Seconds before the activity sound starts.</param>
internal sealed class WipeSounds(
    NodeParam stinger, NodeParam musicState, NodeParam activity, float delay, string activityName, bool restoresMusic)
{
    private const float DippedVolume = 0.2f, DipTime = 1.5f, RestoreTime = 3;

    /// <summary>
    /// Set by the first PlayAtEnd that has an activity path, so that a second call does not start
    /// the sound again.
    /// </summary>
    private AudioEventInstance? m_Activity;

    /// <summary>Returns the text for the covered screen. The parameter is a text id or the text itself.</summary>
    public static string ReadText(RuntimeMapCutscene run, NodeParam param)
    {
        var id = run.ReadOrNull(param)?.stringValue ?? "";
        return string.IsNullOrWhiteSpace(id) ? ""
            : StringManager.Instance.HasString(id) ? StringManager.Instance.GetString(id)
            : id;
    }

    /// <summary>Lowers the music during the stinger, unless the music changes anyway.</summary>
    public void HandleMusicTween(RuntimeMapCutscene run, bool isOn)
    {
        var music = MusicManager.Instance;
        if (music.CurrentMusicEvent is not { } playing)
            return;
        if (isOn)
        {
            // The dip needs a stinger to make room for and no new music state, since PlayAtEnd
            // would replace the music in that case.
            if (MusicIn(run) == MusicManager.MusicState.NONE && !string.IsNullOrWhiteSpace(PathOf(run, stinger)))
                music.TweenMusicVolume(DippedVolume, DipTime);
        }
        else if (restoresMusic && playing.Volume < 1)
        {
            music.TweenMusicVolume(1, RestoreTime);
        }
    }

    public void PlayAtEnd(RuntimeMapCutscene run)
    {
        if (PathOf(run, stinger) is { Length: > 0 } once)
            AudioManager.Instance.PlaySound(once);
        if (m_Activity is null && PathOf(run, activity) is { Length: > 0 } longer)
        {
            // A delay of 0 or less starts the sound at once; with 2 it starts two seconds later.
            m_Activity = AudioManager.Instance.PlaySound(longer, startImmediately: delay <= 0, startDelay: delay);
            run.SetRuntimeBinding(activityName, new BindingValue(m_Activity));
        }
        if (MusicIn(run) is var state && state != MusicManager.MusicState.NONE)
            MusicManager.Instance.PlayMusicState(state);
    }

    private static string PathOf(RuntimeMapCutscene run, NodeParam param) =>
        run.ReadOrNull(param)?.fmodEventRefValue ?? "";

    private MusicManager.MusicState MusicIn(RuntimeMapCutscene run) =>
        run.ReadOrNull(musicState)?.musicStateValue ?? MusicManager.MusicState.NONE;
}
