/*
 * Links station states to station configurations by id and holds the scene object that marks where
 * the station appears.
 */
using Marrowick.Engine;
using Marrowick.Entities;

namespace Marrowick.Game;

[PlainView]
public sealed class StationSpawnerComponent : Cloneable, IComponent
{
    public StationLinkInfo[] linkedStations = [];
    public SceneObject? stationSpawnLocation;

    public override string ToString() => $"StationSpawner({DataUtils.ToString(linkedStations, ", ")})";

    public sealed class StationLinkInfo
    {
        public StationState stationState;
        public int stationConfigId;
        public bool spawnsPrefab;

        /// <summary>
        /// With Vacant, 7 and true this gives (Vacant,7,True).
        /// </summary>
        public override string ToString() => $"({stationState},{stationConfigId},{spawnsPrefab})";
    }
}
