namespace Marrowick.Game;

/// <summary>Cooking venues: the level ends by its own end condition only.</summary>
public sealed class TryToEndLevelSystem_Cooking(Contexts contexts) : ATryToEndLevelSystem(contexts)
{
    protected override bool IsPlayOver => LevelSelectionController.Instance.SelectedLevel?.endConditionType switch
    {
        Level.EndConditionType.seconds => HasLevelTimerEnded,
        Level.EndConditionType.customers => HaveAllComeAndGone,
        _ => false,
    };

    protected override void PostEnd(bool quitLevel) => CookingLevelEnded.Post(quitLevel);
}
