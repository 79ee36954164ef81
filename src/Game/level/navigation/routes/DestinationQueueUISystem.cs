using Marrowick.Entities;

namespace Marrowick.Game;

/// <summary>Shows above a destination how often the heroine will go there.</summary>
public sealed class DestinationQueueUISystem : ObservableReactiveSystem<GameEntity>
{
    /// <summary>Animator state in which a marker disappears.</summary>
    internal const string DoneState = "tap_queue_done";

    internal const float DoneSeconds = 0.2f;

    private readonly GameContext m_Context;
    private readonly List<GameEntity> m_Marks = [];

    public DestinationQueueUISystem(Contexts contexts) : base(contexts.game)
    {
        m_Context = contexts.game;
    }

    internal static string StateOf(int count) => $"tap_queue_state_{count}";

    protected override Collector<GameEntity> GetTrigger(Context<GameEntity> context) =>
        new(context, GameMatcher.CheckedCountInQueue.AddedOrRemoved());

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
        for (var i = count > 0 ? 1 : 0; i < m_Marks.Count; i++)
            Dismiss(m_Marks[i]);
        if (count > 0)
        {
            var mark = m_Marks.Count > 0 ? m_Marks[0] : CreateMark(destination, location);
            mark.ReplaceCheckedCountInQueueUI(count);
            EntityAnimatorUtils.Animate(mark, StateOf(count));
        }
        m_Marks.Clear();
    }

    private GameEntity CreateMark(GameEntity destination, GameEntity location)
    {
        // She will only go there when the guests have left, which a check mark does not say.
        var isForLater = destination.isRoomStyleStation
            && GameNodeUtils.FindFirst(destination, m_Context, CustomerPartyUtils.HasCustomerParty) is { } party
            && CustomerUtils.HasCustomerState(party, CustomerState.Sleeping);
        var mark = m_Context.CreateEntity();
        EntityAssetPoolerUtils.View(mark, AssetInBundle.InGame(
            isForLater ? DestinationUtils.CleaningMarkAsset : DestinationUtils.CheckMarkAsset));
        EntityGameObjectUtils.AddChild(location, mark, m_Context, isResetPosition: true);
        AudioManager.Instance.PlaySound("event:/sfx/general_gameplay/tap_effect_positive");
        return mark;
    }
}
