using Marrowick.Entities;

namespace Marrowick.Game;

/// <summary>
/// Starts the music for the time before the shift when a level is loaded. The next change of level reverts it.
/// </summary>
public sealed class VenueMusicSystem(Contexts contexts) : ObservableReactiveSystem<GameEntity>(contexts.game)
{
    protected override Collector<GameEntity> GetTrigger(Context<GameEntity> context) =>
        new(context, GameMatcher.Level.Added());

    protected override bool Filter(GameEntity entity) => entity.hasLevel;

    protected override void Execute(List<GameEntity> entities)
    {
        base.Execute(entities);
        var intro = VIPUtils.IsVIPLevel(LevelSelectionController.Instance.SelectedLevel)
            ? MusicManager.MusicState.VenueGameplayIntroRad
            : MusicManager.MusicState.VenueGameplayIntro;
        foreach (var entity in entities)
        {
            if (entity.hasPlayMusic)
                entity.RemovePlayMusic();
            else
                entity.AddPlayMusic(intro);
        }
    }
}
