using Marrowick.Entities;

namespace Marrowick.Game;

/// <summary>
/// Combines everything that pauses a level (start, player, continue offer, end) into one pause of both contexts. To
/// pause a running level, set the game context's flag.
/// </summary>
public sealed partial class PauseLevelSystem(Contexts contexts) : ObservableReactiveSystem<GameEntity>(contexts.game)
{
    /// <summary>
    /// Not raised for a continue offer or the end of the level, during which the venue stays animated.
    /// </summary>
    [PerGame]
    public static partial event Action<bool> OnLevelPaused;

    [PerGame]
    public static partial event Action OnLevelStarted;

    /// <summary>True while the level can be paused and resumed from outside.</summary>
    public bool IsLevelPlaying { get; private set; }

    protected override Collector<GameEntity> GetTrigger(Context<GameEntity> context) => new(
        context,
        GameMatcher.Level.Added(),
        GameMatcher.LevelStarted.Added(),
        GameMatcher.LevelEnded.Added(),
        GameMatcher.UnPaused.Added(),
        GameMatcher.PayToContinue.Added(),
        GameMatcher.Paused.AddedOrRemoved());

    protected override bool Filter(GameEntity entity) => true;

    protected override void Execute(List<GameEntity> entities)
    {
        base.Execute(entities);
        foreach (var entity in entities)
            UpdatePause(entity);
    }

    private void UpdatePause(GameEntity entity)
    {
        var selected = LevelSelectionController.Instance.SelectedLevel;
        switch (entity)
        {
            case { isUnPaused: true }:
                Set(isPlaying: true, paused: false);
                entity.isUnPaused = false;
                break;
            case { isLevelEnded: true } when IsLevelPlaying:
                Set(isPlaying: false, paused: true, quiet: true);
                break;
            case { isLevelStarted: true } when !IsLevelPlaying:
                Set(isPlaying: true, paused: false);
                InvokeUtils.ProtectedInvoke(OnLevelStartedListeners);
                break;
            case { hasLevel: true } when entity.level.level != selected:
                // The scene's level entity is empty at first, so every level starts here.
                entity.ReplaceLevel(selected);
                Set(isPlaying: false, paused: true);
                break;
            case { isLevelEnded: true } or { isLevelStarted: true } or { hasLevel: true }:
                break;
            case { hasPayToContinue: true }:
                FollowOffer(entity.payToContinue.state);
                break;
            default:
                if (IsLevelPlaying)
                    Set(isPlaying: true, contexts.game.isPaused);
                break;
        }
    }

    private void FollowOffer(PayToContinueState state)
    {
        if (state == PayToContinueState.Started)
            Set(isPlaying: false, paused: true, quiet: true);
        else if (state == PayToContinueState.ModalDismissedResume)
            Set(isPlaying: true, paused: false, quiet: true);
        else if (state == PayToContinueState.ModalDismissedPause)
            Set(isPlaying: true, paused: true);
    }

    private void Set(bool isPlaying, bool paused, bool quiet = false)
    {
        var input = contexts.input;
        IsLevelPlaying = isPlaying;
        contexts.game.isCountingIn = false;
        input.isPaused = paused;
        contexts.game.isPaused = paused;
        if (!quiet)
            InvokeUtils.ProtectedInvoke(OnLevelPausedListeners, paused);
        if (paused && input.hasDeltaTime && input.deltaTime.value != 0)
            input.ReplaceDeltaTime(0);
    }
}
