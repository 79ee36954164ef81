using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Keeps the music of the town playing. The town is one zone so far.</summary>
[Unbuilt("town")]
public sealed class MapZoneMusicTransition : Component
{
    private const string MapBank = "SFX_Common_Map";

    /// <summary>After so long in town the tune is left out, the next time that music is asked for.</summary>
    [Authored] internal int m_TimeTillMellowModeInSeconds;

    private double m_TimeEntered;

    protected override void Started()
    {
        m_TimeEntered = Runtime.Clock.RealTime;
        AudioBankUtils.Instance.LoadBank(MapBank);
        MusicManager.Instance.PlayMusicState(MusicManager.MusicState.MapLastKnown);
    }

    protected override void Frame()
    {
        var music = MusicManager.Instance;
        music.MellowMode |= Runtime.Clock.RealTime - m_TimeEntered > m_TimeTillMellowModeInSeconds;
        if (music.CurrentMusicEvent?.IsPlaying() != true && !SceneManager.Instance.IsTransitioning)
            music.PlayMusicState(MusicManager.MusicState.MapLastKnown);
    }
}
