namespace Marrowick.Game;

/// <summary>Prize wheel. The server draws the next prize before the wheel is spun.</summary>
public sealed class GGWheel : ObjectWithIntIdAssets
{
    public static readonly Func<DictParser, GGWheel> Parse = parser => new(parser);

    public readonly string wheelName;
    public readonly GGWType ggwType;
    public readonly GGWSlot[] ggwSlots;
    public readonly int costId;
    public readonly int shuffleCostId;
    public readonly int winnerSlotId;

    /// <summary>Position on the wheel, or 0 when it is not on it.</summary>
    public readonly int winnerSlotNum;

    // Set by the wheel manager, which looks costs up by id.
    public Cost? spinPurchaseCost;
    public Cost? manualShuffleCost;

    private GGWheel(DictParser parser) : base(parser.GetOptInt("id", 0), parser.GetAssets())
    {
        wheelName = parser.GetString("name");
        var typeName = string.Concat(wheelName.Where(character => !char.IsWhiteSpace(character)));
        ggwType = EnumUtils.Parse(typeName, GGWType.Unknown, true);
        ggwSlots = parser.GetParsedObjects("slots", GGWSlot.Parse);
        costId = parser.GetOptInt("costId", -1);
        shuffleCostId = parser.GetOptInt("shuffleCostId", -1);
        winnerSlotId = parser.GetOptInt("winnerSlotId", -1);
        winnerSlotNum = ggwSlots.LastOrDefault(slot => slot.id == winnerSlotId)?.slotNo ?? 0;
    }

    public GGWSlot? GetSlot(int slotNum) => ggwSlots.FirstOrDefault(slot => slot.slotNo == slotNum);
}
