using Marrowick.Entities;

namespace Marrowick.Game;

/// <summary>Ends what the cook says about a refused supply as soon as a station would accept it.</summary>
public sealed class EndRefusalSystem(Contexts contexts) : IInitializeSystem, IExecuteSystem
{
    private readonly GameContext m_Context = contexts.game;

    /// <param name="reactionId">What the cook says about it.</param>
    public static void Expect(int supplyId, string reactionId) => GameState.Of<Refusal>().Last = (supplyId, reactionId);

    public void Initialize() => GameState.Of<Refusal>().Last = null;

    public void Execute()
    {
        if (GameState.Of<Refusal>().Last is not var (supplyId, reactionId)
            || ModStationUtils.FindInputStationForSupplyId(m_Context, supplyId) is null)
            return;
        HelperUtils.HideSpeechBubble(m_Context, reactionId);
        GameState.Of<Refusal>().Last = null;
    }

    private sealed class Refusal
    {
        public (int SupplyId, string ReactionId)? Last { get; set; }
    }
}
