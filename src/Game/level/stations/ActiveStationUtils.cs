namespace Marrowick.Game;

public static class ActiveStationUtils
{
    /// <summary>Stations of the running level by configuration id.</summary>
    public static Dictionary<int, GameEntity> ActiveStations => GameState.Of<Table>().Stations;

    public static void Initialize() => ActiveStations.Clear();

    private sealed class Table
    {
        public readonly Dictionary<int, GameEntity> Stations = [];
    }
}
