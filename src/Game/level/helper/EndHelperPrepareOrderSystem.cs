/*
 * Finishes the helper's work on an order when his timer loses its countdown: the loop stops, the
 * station's end sounds play, and PrepareWithStation is removed. Without that component there is
 * nothing to finish, and no sound is played.
 */
using Marrowick.Entities;

namespace Marrowick.Game;

/// <summary>Plays the helper's sound when an order is ready.</summary>
public sealed class EndHelperPrepareOrderSystem(Contexts contexts)
    : ObservableReactiveSystem<GameEntity>(contexts.game)
{
    private readonly GameContext m_Context = contexts.game;

    protected override Collector<GameEntity> GetTrigger(Context<GameEntity> context) =>
        new(context, GameMatcher.Countdown.Removed());

    /// <summary>
    /// A timer that has already received a new countdown is passed over.
    /// </summary>
    protected override bool Filter(GameEntity entity) => entity is { isHelperTimer: true, hasCountdown: false };

    protected override void Execute(List<GameEntity> entities)
    {
        base.Execute(entities);
        if (m_Context.venueHelperEntity is not { hasPrepareWithStation: true } helper)
            return;
        AudioUtils.StopLoop(helper, 0);
        var place = GameEntityLink.GetLinkedGameObject(helper);
        foreach (var audio in HelperUtils.GetAudio(helper, helper.prepareWithStation.station?.id ?? -1))
            AudioManager.Instance.PlaySound(audio.stationEnd, obj: place);
        // Comes last because the station id above is read from this component.
        helper.RemovePrepareWithStation();
    }
}
