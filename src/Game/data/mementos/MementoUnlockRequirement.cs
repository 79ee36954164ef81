namespace Marrowick.Game;

/// <summary>Mementos that the player needs before a look of the town can be had.</summary>
public sealed class MementoUnlockRequirement(int refId, int quantity, MementoUnlockType type)
{
    public static readonly Func<DictParser, MementoUnlockRequirement> Parse = ParseImpl;

    public readonly MementoUnlockType type = type;

    /// <summary>A memento or a grade, by <see cref="type"/>.</summary>
    public readonly int refId = refId;

    /// <summary>Of that grade.</summary>
    public readonly int quantity = quantity;

    private static MementoUnlockRequirement ParseImpl(DictParser parser)
    {
        var type = Enum.Parse<MementoUnlockType>(parser.GetString("type"), ignoreCase: true);
        return new MementoUnlockRequirement(parser.GetInt("refId"), parser.GetInt("quantity"), type);
    }
}
