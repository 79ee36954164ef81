/*
 * Reacts when parties in a cooking level start to leave and chooses one of three gameplay music
 * states. The level is computed afresh from the totals in the level's stats, so this system keeps
 * no tally of its own, and several parties leaving in one batch cause a single change.
 */
using Marrowick.Entities;

namespace Marrowick.Game;

/// <summary>
/// Cooking venues: makes the music more energetic with each satisfied guest, and calmer with each lost one.
/// </summary>
public sealed class CookingMusicSystem(Contexts contexts) : ObservableReactiveSystem<GameEntity>(contexts.game)
{
    private const int MaxIntensity = 2;

    /// <summary>Number of guests per music step.</summary>
    private const int DelightedPerStep = 3, ServedPerStep = 7;

    private readonly Group<GameEntity> m_LevelStatsGroup = contexts.game.GetGroup(GameMatcher.LevelStats);

    protected override Collector<GameEntity> GetTrigger(Context<GameEntity> context) =>
        new(context, GameMatcher.CustomerState.Added());

    protected override bool Filter(GameEntity entity) =>
        CookingUtils.IsInCookingLevel()
        && entity is { hasCustomerState: true, customerState.state: CustomerState.Leaving }
        && m_LevelStatsGroup.Count > 0
        && CountMembers(entity) > 0;

    protected override void Execute(List<GameEntity> entities)
    {
        base.Execute(entities);
        if (m_LevelStatsGroup.GetSingleEntity() is { } level)
            ChangeMusic(level.levelStats);
    }

    private static int CountMembers(GameEntity customer) =>
        CustomerPartyUtils.GetPartyConfig(customer)?.members.Length ?? 0;

    private static void ChangeMusic(LevelStatsComponent stats)
    {
        // Both divisions drop the remainder: 4 delighted and 8 served guests give 4 / 3 + 8 / 7 =
        // 1 + 1 = 2.
        var intensity = stats.customersServedAtMaxHappiness / DelightedPerStep + stats.customersServed / ServedPerStep;
        // The clamp comes before the subtraction, so successes beyond the maximum do not offset
        // losses. An intensity of 5 with one lost guest gives 2 - 1 = 1, and two lost guests
        // always lead to the calmest music.
        MusicManager.Instance.PlayMusicState((Math.Clamp(intensity, 0, MaxIntensity) - stats.customersLost) switch
        {
            <= 0 => MusicManager.MusicState.VenueGameplay1,
            1 => MusicManager.MusicState.VenueGameplay2,
            _ => MusicManager.MusicState.VenueGameplay3,
        });
    }
}
