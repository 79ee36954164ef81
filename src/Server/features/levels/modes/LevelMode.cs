namespace Marrowick.Server;

/// <summary>
/// Rules by which the current player plays a level: as part of the story, of an event … Features with rules of their
/// own answer the <see cref="ModeQuestion"/>.
/// </summary>
internal abstract class LevelMode(Turn turn, LevelPath level)
{
    public LevelPath Level => level;

    /// <summary>Kind of energy that it costs.</summary>
    public virtual EnergyKind Energy => EnergyKind.Standard;

    public virtual WinCondition[] Goals => Rules?.WinConditions ?? [];

    /// <summary>Type of the score, as in a <see cref="WinCondition"/>.</summary>
    public virtual string? ScoreType => Goals.FirstOrDefault()?.Type;

    /// <summary>Guests and pace.</summary>
    public virtual DeckRules Deck => Rules!.Deck;

    public abstract LevelStanding Standing { get; }

    /// <summary>Whether its goals are stars or count like them.</summary>
    public virtual bool HasStars => true;

    protected Turn Turn => turn;

    /// <summary>Null when the level no longer exists.</summary>
    protected LevelRules? Rules { get; } = turn.Rules.Get<LevelTable>().FindLevel(level);

    /// <exception cref="RefusedException">The player cannot play the level now.</exception>
    public abstract void CheckStart();

    /// <summary>Charges costs of the start besides energy and boosts.</summary>
    /// <exception cref="RefusedException">The player has too little.</exception>
    public virtual void PayStart() { }

    /// <summary>Undoes <see cref="PayStart"/> when the game has not received the answer.</summary>
    public virtual void ReturnStart() { }

    /// <summary>Modifies the parties before the shift.</summary>
    public virtual Party[] Prepare(Party[] parties) => parties;

    /// <summary>Counts an attempt, however it has ended.</summary>
    public abstract void CountAttempt();

    /// <summary>Called when the player gives up or cannot continue.</summary>
    public virtual void Quit() { }

    /// <summary>Adds the scores that this mode uses.</summary>
    public virtual LevelResult Rate(LevelResult result) => result;

    /// <summary>Saves improved results and unlocks what follows.</summary>
    /// <returns>Items that the shift pays besides its coins.</returns>
    public abstract IEnumerable<ItemQuantity> Keep(LevelResult result, WinCondition[] newGoals);

    /// <summary>Adds members to the answer before the shift.</summary>
    public virtual InitAnswer Complete(InitAnswer answer) => answer;

    /// <summary>Adds members to the answer after the shift.</summary>
    public virtual EndAnswer Complete(EndAnswer answer) => answer;
}
