/*
 * Keeps the marker at a destination in step with its CheckedCountInQueue, where a removed
 * component counts as 0. Execute looks up the place for markers, then Show reuses the marker with
 * the right asset or creates one, dismisses the others and plays the state for the count.
 */
using Marrowick.Entities;

namespace Marrowick.Game;

/// <summary>Shows above a destination how often the heroine will go there.</summary>
public sealed class DestinationQueueUISystem : ObservableReactiveSystem<GameEntity>
{
    /// <summary>Animator state in which a marker disappears.</summary>
    internal const string DoneState = "tap_queue_done";

    internal const float DoneSeconds = 0.2f;

    private readonly GameContext m_Context;
    /// <summary>
    /// Scratch list for Show, which empties it at the end so that the next destination does not see
    /// these markers.
    /// </summary>
    private readonly List<GameEntity> m_Marks = [];

    public DestinationQueueUISystem(Contexts contexts) : base(contexts.game)
    {
        m_Context = contexts.game;
    }

    internal static string StateOf(int count) => $"tap_queue_state_{count}";

    /// <summary>Returns the state in which the markers shake, because another click adds no visit.</summary>
    internal static string FullStateOf(int count) => $"tap_queue_full_{count}";

    protected override Collector<GameEntity> GetTrigger(Context<GameEntity> context) =>
        new(context, GameMatcher.CheckedCountInQueue.AddedOrRemoved());

    /// <summary>
    /// A change on a disabled entity is not shown, and enabling it later does not trigger this
    /// system.
    /// </summary>
    protected override bool Filter(GameEntity entity) => entity.isEnabled;

    protected override void Execute(List<GameEntity> entities)
    {
        base.Execute(entities);
        foreach (var entity in entities)
        {
            if (GameNodeUtils.FindFirst(entity, m_Context, DestinationUtils.IsChecksUILocation) is { } location)
                Show(entity, location, entity.hasCheckedCountInQueue ? entity.checkedCountInQueue.checkedCountInQueue : 0);
        }
    }

    private static void Dismiss(GameEntity mark)
    {
        mark.RemoveCheckedCountInQueueUI();
        EntityAnimatorUtils.Animate(mark, DoneState);
        mark.ReplaceDelayedDestroy(DoneSeconds);
    }

    private void Show(GameEntity destination, GameEntity location, int count)
    {
        GameNodeUtils.Find(location, m_Context, DestinationUtils.HasDestinationCheck, m_Marks);
        // The cleaner comes without the heroine, which a check mark does not say.
        var asset = EarlyTapUtils.IsForCleaning(destination, m_Context)
            ? DestinationUtils.CleaningMarkAsset
            : DestinationUtils.CheckMarkAsset;
        // With a count of 0 nothing is current, so the loop dismisses all markers found. A marker
        // with the other asset goes the same way when the kind of visit has changed.
        var current = count > 0 ? m_Marks.Find(mark => mark.asset.assetName == asset) : null;
        foreach (var mark in m_Marks)
        {
            if (mark != current)
                Dismiss(mark);
        }
        if (count > 0)
        {
            var mark = current ?? CreateMark(location, asset);
            // Must be read before the count is replaced, or it would be true each time. Going from
            // 1 to 2 plays tap_queue_state_2; getting 2 again plays tap_queue_full_2.
            var isFull = mark.hasCheckedCountInQueueUI && mark.checkedCountInQueueUI.checkedCountInQueue == count;
            mark.ReplaceCheckedCountInQueueUI(count);
            EntityAnimatorUtils.Animate(mark, isFull ? FullStateOf(count) : StateOf(count));
        }
        m_Marks.Clear();
    }

    private GameEntity CreateMark(GameEntity location, string asset)
    {
        var mark = m_Context.CreateEntity();
        EntityAssetPoolerUtils.View(mark, AssetInBundle.InGame(asset));
        EntityGameObjectUtils.AddChild(location, mark, m_Context, isResetPosition: true);
        // Heard only for a new marker; a higher count on an existing one makes no sound here.
        AudioManager.Instance.PlaySound("event:/sfx/general_gameplay/tap_effect_positive");
        return mark;
    }
}
