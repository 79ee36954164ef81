using Marrowick.Entities;

namespace Marrowick.Game;

/// <summary>
/// Highlights the parties that can receive a boost during the selection, and restores the view afterwards.
/// </summary>
public sealed class CustomerSelectionModeSystem(Contexts contexts)
    : ObservableReactiveSystem<GameEntity>(contexts.game)
{
    private readonly GameContext m_Context = contexts.game;
    private readonly Group<GameEntity> m_Parties = contexts.game.GetGroup(GameMatcher.CustomerState);
    private int m_ShaderEntityId = -1;

    protected override Collector<GameEntity> GetTrigger(Context<GameEntity> context) =>
        new(context, GameMatcher.CustomerSelectionMode.AddedOrRemoved());

    protected override bool Filter(GameEntity entity) => true;

    protected override void Execute(List<GameEntity> entities)
    {
        base.Execute(entities);
        var parties = m_Parties.GetEntities();
        var shaderEntity = AddIdListener.GetOrCreateEntity(m_Context, ref m_ShaderEntityId);
        var selecting = m_Context.hasCustomerSelectionMode;
        if (selecting)
        {
            // They would cover the prompt until the end of the selection, since time stands still.
            InGameNotificationUtils.EndAll();
            var count = CustomerSelectionUtils.AddColliders(
                parties, m_Context, m_Context.customerSelectionMode.sourceId,
                showOverlay: !TutorialManager.Instance.InTutorialMode);
            if (m_Context.hasCustomerSelectionOverlay)
                SceneNodeView.SetActive(m_Context.customerSelectionOverlay.customerPrompt, count > 0);
        }
        else
        {
            CustomerSelectionUtils.RemoveColliders(parties, m_Context);
        }
        CustomerSelectionUtils.SetReplacementShader(selecting, m_Context, parties, shaderEntity);
    }
}
