/*
 * Captures the state of a treasure hunt in read-only fields, so progress is shown by replacing the
 * whole object. One constructor reads a status from the parser, and the other builds an empty one
 * from two targets.
 */
namespace Marrowick.Game;

/// <summary>Progress towards the next treasure. Biscuits advance a dig; a completed dig yields a chest.</summary>
public sealed class VovadazTreasureStatus : ObjectWithIntIdAssets
{
    public static readonly Func<DictParser, VovadazTreasureStatus> Parse = parser => new(parser);

    public readonly int biscuits;
    public readonly int biscuitsTarget;
    public readonly int dig;
    public readonly int digTarget;
    public readonly bool isReadyToClaim;

    public readonly int location;
    /// <summary>
    /// The initial value keeps this non-null in the constructor without a parser, which does not
    /// set it.
    /// </summary>
    public readonly string meters = "";

    public VovadazTreasureStatus(DictParser parser) : base(0, parser.GetParsedObjects("chestAssets", AssetInfo.Parse))
    {
        biscuits = parser.GetInt("biscuits");
        biscuitsTarget = parser.GetInt("biscuitsTarget");
        dig = parser.GetInt("dig");
        digTarget = parser.GetInt("digTarget");
        isReadyToClaim = parser.GetBool("isReadyToClaim");
        location = parser.GetInt("location");
        meters = parser.GetString("meters");
    }

    /// <summary>Creates a status without progress.</summary>
    public VovadazTreasureStatus(int biscuitsTarget, int digTarget) : base(0, []) =>
        (this.biscuitsTarget, this.digTarget) = (biscuitsTarget, digTarget);

    /// <summary>
    /// Both targets must be non-zero: targets of 5 and 3 are valid, 0 and 3 are not.
    /// </summary>
    public bool IsValid() => biscuitsTarget != 0 && digTarget != 0;

    public AssetInfo? GetDigStateIcon() => GetAsset("icon", "radial_meter");
}
