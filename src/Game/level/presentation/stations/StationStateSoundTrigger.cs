/*
 * Runs the authored sound actions for a station state: single sounds, loop starts and loop stops.
 * Show forwards the state to Play, which handles the matching entries in array order. To replace a
 * loop, the StopLoop entry therefore has to stand before the StartLoop entry of the same state.
 */
using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Plays a station's sounds. All entries for a state are applied in order.</summary>
public sealed class StationStateSoundTrigger : AStationStateListener
{
    [Authored] internal StationStateSoundEffectPair[] m_StateTriggers = [];

    public enum SoundActionType
    {
        Play,
        /// <summary>
        /// Tied to the station entity. This class ends the loop only through a StopLoop entry.
        /// </summary>
        StartLoop,
        StopLoop,
    }

    public void Play(StationState state, GameEntity stationEntity)
    {
        foreach (var trigger in m_StateTriggers.Where(trigger => trigger.State == state))
        {
            if (trigger.Action == SoundActionType.Play)
                AudioManager.Instance.PlaySound(trigger.EventName, obj: SceneObject);
            else if (trigger.Action == SoundActionType.StartLoop)
                AudioUtils.PlayLoop(stationEntity, trigger.EventName, SceneObject);
            else
                AudioUtils.StopLoop(stationEntity, 0);
        }
    }

    protected override void Show(StationState state, GameEntity station) => Play(state, station);

    public sealed class StationStateSoundEffectPair
    {
        public StationState State;
        /// <summary>
        /// Not read for StopLoop, which goes by the station entity.
        /// </summary>
        public string EventName = "";
        public SoundActionType Action;
    }
}
