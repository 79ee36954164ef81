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

    public Memento? GetMemento() => StaticConfigController.Instance.GetMementoWithId(refId);

    public bool RequirementSatisfied() => type switch
    {
        // What nobody can earn any more locks nothing.
        MementoUnlockType.specificMemento =>
            GetMemento() is null || PlayerDataController.Instance.GetMementoProgressPercent(refId) >= 1,
        MementoUnlockType.anyMementoOfGrade => GetMementosCompleteOfGrade() >= quantity,
        _ => true,
    };

    /// <summary>It can be earned now, or soon.</summary>
    public bool MementoIsValid() =>
        type == MementoUnlockType.anyMementoOfGrade || GetMemento() is { } memento && memento.IsValid(true);

    public int GetMementosCompleteOfGrade()
    {
        if (type != MementoUnlockType.anyMementoOfGrade)
            return 0;
        var player = PlayerDataController.Instance;
        return StaticConfigController.Instance.GetMementos().Count(
            memento => memento.grade == refId && player.GetMementoProgressPercent(memento.id) >= 1);
    }
}
