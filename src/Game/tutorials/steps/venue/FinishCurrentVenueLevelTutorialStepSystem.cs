namespace Marrowick.Game;

/// <summary>The shift is over, whatever its clock says.</summary>
public sealed class FinishCurrentVenueLevelTutorialStepSystem(Contexts contexts)
    : TutorialStepSystem<FinishCurrentVenueLevelTutorialStepComponent>(contexts)
{
    protected override void Do(TutorialEntity entity, FinishCurrentVenueLevelTutorialStepComponent step)
    {
        var game = Contexts.sharedInstance.game;
        LevelConfigController.Instance.FinishCurrentLevel(game, null);
        game.CreateEntity().isLevelEnded = true;
        Finish(entity, step);
    }
}
