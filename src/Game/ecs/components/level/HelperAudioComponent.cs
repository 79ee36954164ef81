/*
 * Lists the helper's sounds by station, so a reader finds an entry by comparing stationId rather
 * than by array position.
 */
using Marrowick.Entities;

namespace Marrowick.Game;

[Unique, PlainView]
public sealed class HelperAudioComponent : Cloneable, IComponent
{
    public AudioComponents[] StationAudio = [];

    public sealed class AudioComponents
    {
        /// <summary>
        /// Defaults to 0 rather than -1, so an entry left unset looks like one for station 0.
        /// </summary>
        public int stationId;
        public string stationLoop = "";
        public string stationEnd = "";
    }
}
