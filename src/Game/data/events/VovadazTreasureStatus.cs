namespace Marrowick.Game;

/// <summary>How near the next treasure is. Biscuits advance the dig, a finished dig has a chest.</summary>
public sealed class VovadazTreasureStatus(DictParser parser)
    : ObjectWithIntIdAssets(0, parser.GetParsedObjects("chestAssets", AssetInfo.Parse))
{
    public static readonly Func<DictParser, VovadazTreasureStatus> Parse = parser => new(parser);

    public readonly int biscuits = parser.GetInt("biscuits");
    public readonly int biscuitsTarget = parser.GetInt("biscuitsTarget");
    public readonly int dig = parser.GetInt("dig");
    public readonly int digTarget = parser.GetInt("digTarget");
    public readonly bool isReadyToClaim = parser.GetBool("isReadyToClaim");

    /// <summary>Where on the map it lies.</summary>
    public readonly int location = parser.GetInt("location");
    public readonly string meters = parser.GetString("meters");

    public bool IsValid() => biscuitsTarget != 0 && digTarget != 0;

    public AssetInfo? GetDigStateIcon() => GetAsset("icon", "radial_meter");
}
