namespace Marrowick.Game;

/// <summary>Mementos that the player needs to unlock a town design.</summary>
public sealed class MementoUnlockRequirement(int refId, int quantity, MementoUnlockType type)
{
    public static readonly Func<DictParser, MementoUnlockRequirement> Parse = ParseImpl;

    public readonly MementoUnlockType type = type;

    /// <summary>Id of a memento or grade, depending on <see cref="type"/>.</summary>
    public readonly int refId = refId;

    /// <summary>Number of mementos of the grade.</summary>
    public readonly int quantity = quantity;

    private static MementoUnlockRequirement ParseImpl(DictParser parser)
    {
        var type = Enum.Parse<MementoUnlockType>(parser.GetString("type"), ignoreCase: true);
        return new MementoUnlockRequirement(parser.GetInt("refId"), parser.GetInt("quantity"), type);
    }

    public Memento? GetMemento() => StaticConfigController.Instance.GetMementoWithId(refId);

    public bool RequirementSatisfied() => type switch
    {
        // Ignore mementos that can no longer be earned.
        MementoUnlockType.specificMemento =>
            GetMemento() is null || PlayerDataController.Instance.GetMementoProgressPercent(refId) >= 1,
        MementoUnlockType.anyMementoOfGrade => GetMementosCompleteOfGrade() >= quantity,
        _ => true,
    };

    /// <summary>Whether it can be earned now or soon.</summary>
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
