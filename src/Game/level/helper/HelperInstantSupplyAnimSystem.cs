/*
 * Plays a flash at a supply station's animation location when its container receives something.
 * Normally the container must hold a supply marked isHelperInstant, and the mark is cleared
 * afterwards. While frenzy is enabled the mark does not matter, and the whole batch gets a single
 * flash with a different asset.
 */
using Marrowick.Entities;

namespace Marrowick.Game;

/// <summary>Shows a flash when a dish made with the kitchen bell appears on the counter.</summary>
public sealed class HelperInstantSupplyAnimSystem(Contexts contexts)
    : ObservableReactiveSystem<GameEntity>(contexts.game)
{
    private const string Bundle = "bundle_in_game_ui";
    private const string Label = "outro";

    private readonly GameContext m_Context = contexts.game;

    public static bool HasInstantSupply(GameEntity entity) => entity is { hasSupply: true, isHelperInstant: true };

    public static bool IsSupplyStationAnim(GameEntity entity) =>
        GameEntityTagUtils.HasTag(entity, GameEntityTag.SupplySpawnAnimLocation);

    protected override Collector<GameEntity> GetTrigger(Context<GameEntity> context) =>
        new(context, GameMatcher.Container.Added());

    /// <summary>
    /// Emptying a container also sets the component, so the occupant is checked. Stations without
    /// an animation location are dropped here, which leaves Play a node to find.
    /// </summary>
    protected override bool Filter(GameEntity entity) =>
        entity is { hasSupplyStation: true, hasContainer: true, container.occupantId: not ContainerUtils.kEmpty }
        && GameNodeUtils.FoundAny(entity, m_Context, IsSupplyStationAnim);

    protected override void Execute(List<GameEntity> entities)
    {
        base.Execute(entities);
        if (BriskoModeUtils.IsFrenzyEnabled)
        {
            // One flash stands for the batch: if three containers fill together, only the first
            // shows it.
            Play(entities[0], "SupplySpawnAnimBrisko");
            return;
        }
        foreach (var container in entities)
        {
            if (GameNodeUtils.FindFirst(container, m_Context, HasInstantSupply) is not { } supply)
                continue;
            Play(container, "SupplySpawnAnim");
            // Without this, the same supply would flash again at the next change of its container.
            supply.isHelperInstant = false;
        }
    }

    private void Play(GameEntity container, string asset)
    {
        var place = GameEntityLink.GetLinkedGameObject(
            GameNodeUtils.FindFirst(container, m_Context, IsSupplyStationAnim));
        // Without a place or a flash the effect is skipped, and the supply still loses its mark.
        var flash = place == null ? null : FlashAnimPooler.Instance.WillPutWhenEnded(Bundle, asset, place);
        if (flash != null)
            flash.Play(Label, playLooped: false);
    }
}
