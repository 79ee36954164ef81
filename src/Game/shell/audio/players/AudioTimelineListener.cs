using System.Globalization;
using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Base class for effects in time with the music.</summary>
public class AudioTimelineListener : Component
{
    [Authored] internal bool m_TimelineBeatListener;

    /// <summary>Beats of the bar, from 1. Empty for every beat.</summary>
    [Authored] internal int[] m_BeatTriggers = [];

    /// <summary>Probability from 0 to 1.</summary>
    [Authored] internal float m_ChanceToFire = 1;

    /// <summary>
    /// Loudness range in which the probability grows from 0 to its full value. If both are 0, loudness is ignored.
    /// </summary>
    [Authored] internal float m_RMSRangeMin;
    [Authored] internal float m_RMSRangeMax;
    [Authored] internal bool m_TimelineMarkerListener;

    /// <summary>Markers to react to. Empty for none.</summary>
    [Authored] internal string[] m_MarkerTriggers = [];

    /// <summary>Parses the last label as seconds. Returns 1 if it is not a number from 0 to 4.</summary>
    public static float GetDurationFromMiddlewareLabel(string[] labels) =>
        labels.Length > 0
        && float.TryParse(labels[^1], NumberStyles.Float, CultureInfo.InvariantCulture, out var seconds)
        && seconds is > 0 and < 4
            ? seconds
            : 1;

    public void AddBeatObserver() => GameEventManager.AddObserver<MusicTimelineBeatEvent>(OnTimelineBeat);

    public void RemoveBeatObserver() => GameEventManager.RemoveObserver<MusicTimelineBeatEvent>(OnTimelineBeat);

    public void AddMarkerObserver() => GameEventManager.AddObserver<MusicTimelineMarkerEvent>(OnTimelineMarker);

    public void RemoveMarkerObserver() => GameEventManager.RemoveObserver<MusicTimelineMarkerEvent>(OnTimelineMarker);

    public void OnTimelineBeat(GameEvent e)
    {
        if (e is not MusicTimelineBeatEvent { beat: var beat } || !CheckWillFire())
            return;
        for (var i = m_BeatTriggers.Length == 0 ? 1 : m_BeatTriggers.Count(trigger => trigger == beat); i > 0; i--)
            OnTimelineBeatMatch();
    }

    /// <summary>A marker may have several names separated by commas.</summary>
    public void OnTimelineMarker(GameEvent e)
    {
        if (m_MarkerTriggers.Length == 0 || e is not MusicTimelineMarkerEvent { musicMarker: var marker }
            || !CheckWillFire())
            return;
        var names = marker.Split(',');
        for (var i = m_MarkerTriggers.Sum(trigger => names.Count(name => name == trigger)); i > 0; i--)
            OnTimelineMarkerMatch();
    }

    public bool CheckWillFire()
    {
        var factor = 1f;
        if ((m_RMSRangeMin > 0 || m_RMSRangeMax > 0)
            && MusicManager.Instance.CurrentMusicEvent is { } music && music.IsPlaying())
        {
            music.EnableOutputMetering();
            var range = m_RMSRangeMax - m_RMSRangeMin;
            factor = range == 0 ? 0 : Math.Clamp((music.GetOutputMeteringRMS() - m_RMSRangeMin) / range, 0, 1);
        }
        return AudioUtils.Chance.Value <= factor * m_ChanceToFire;
    }

    protected virtual void OnTimelineBeatMatch() { }

    protected virtual void OnTimelineMarkerMatch() { }

    protected override void Enabled()
    {
        if (m_TimelineBeatListener)
            AddBeatObserver();
        if (m_TimelineMarkerListener)
            AddMarkerObserver();
    }

    protected override void Disabled()
    {
        if (m_TimelineBeatListener)
            RemoveBeatObserver();
        if (m_TimelineMarkerListener)
            RemoveMarkerObserver();
    }
}
