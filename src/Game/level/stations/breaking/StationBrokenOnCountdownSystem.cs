using Marrowick.Entities;

namespace Marrowick.Game;

/// <summary>Marks the station as broken, without a colour, when the guest's outburst is over. The cook says how it is mended.</summary>
public sealed class StationBrokenOnCountdownSystem(Contexts contexts)
    : ObservableReactiveSystem<GameEntity>(contexts.game)
{
    internal const string Remark = "HelperTableBroken";

    protected override Collector<GameEntity> GetTrigger(Context<GameEntity> context) =>
        new(context, GameMatcher.CountdownEnded.Added());

    protected override bool Filter(GameEntity entity) =>
        entity.isCountdownEnded && StationUtils.IsInState(entity, StationState.CustomerBreaking);

    protected override void Execute(List<GameEntity> entities)
    {
        base.Execute(entities);
        foreach (var station in entities)
        {
            station.ReplaceStationState(StationState.CustomerBroken);
            ColorMatchUtils.TrySetNoColor(station);
            HelperUtils.AddSpeechBubble(contexts.game, Remark);
        }
    }
}
