namespace Marrowick.Game;

/// <summary>Collectable object that has appeared in town.</summary>
public sealed class MapSpawnObject(DictParser parser) : ObjectWithIntId(parser.GetInt("id"))
{
    public static readonly Func<DictParser, MapSpawnObject> Parse = parser => new(parser);

    public readonly int configId = parser.GetInt("configId");

    /// <summary>Time from which it is visible.</summary>
    public readonly DateTime timestamp = parser.GetOptDateTimeFromUnixTimeMs("timestamp", DateTime.UnixEpoch);

    public bool CanSpawn() => ServerTimeController.Instance.GetServerDateTime() > timestamp;
}
